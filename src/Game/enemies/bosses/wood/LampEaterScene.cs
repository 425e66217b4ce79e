/*
 * Plays through the fight with boss 830001: a full moon, the night, the purification and the burn.
 * The order matters, because a lamp burns the boss only after three others have started the
 * purification.
 */
namespace Game;

/// <summary>吞灯兽: moonlight, nightfall, three lamps and the burning sun.</summary>
public sealed class LampEaterScene : GuardianScene
{
    protected override void Build()
    {
        const int Lamp = 220001;
        Enter(830001, EnemyLocation.Shadow, "暗影 1/3");
        SlotFirstMark(0);
        PlayTurns(4);
        ReadCard("月光蓄力");
        Attack();
        Until("the moon is full", () => Shows("月光蓄力 5/5"));
        // The charge status is removed as the release begins, so its absence shows that the moon
        // has struck.
        Until("it drinks the light", () => !Boss.CurrentStatusDict.ContainsKey(EnemyStatusType.ChargeUp));
        Pause(1.8f);
        Picture("moonlight");
        AwaitTurn();
        Attack();
        See("夜晚已经降临", "night");
        AwaitTurn();
        Until("the player's aim suffers", () => Player.accurate < 1, 3);
        // Decoys and real blows must look alike.
        Check("no number gives the true blow away", () =>
            Slots.All(slot => slot.attackDisplay!.row.Children.Count == 1 && slot.attackDisplay.row.FindDeep("Value") == null));
        Inspect("暗影警示");
        for (int lamps = 1; lamps <= 3; lamps++)
            Use(Lamp);
        See("太阳净化", "purified");
        Use(Lamp);
        See("太阳灼烧", "sun burn");
        Pause(2);
        Finish();
    }
}
