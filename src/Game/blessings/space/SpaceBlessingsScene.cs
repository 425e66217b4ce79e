namespace Game;

/// <summary>A grace is tagged twice by one prayer, and the attack shows it; a prayer opens the door to another.</summary>
public sealed class SpaceBlessingsScene : GodScene
{
    protected override void Build()
    {
        FightWith(nameof(ThunderAdd));
        Pray(nameof(FlowFull));
        Pray(nameof(DimensionForge));
        Check("both have acted", () => Player.attackPower == 310 && Player.attackMultiplier == 1.5f);
        Read(0, "充盈");
        Slot(5);
        EndTurn();
        Hear("+25", "attack");
        AwaitTurn();
        Pray(nameof(TwinDimension));
        Until("a choice opens", () => Choice is { IsWaitingForPlayer: true });
        Check("it is among the god's prayers", () => Choice!.Cards.All(card => card.buffChoose.rogueType == BuffType.SPACE));
        Picture("choice");
    }
}
