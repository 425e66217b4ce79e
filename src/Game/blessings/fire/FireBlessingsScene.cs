/*
 * Scripts a fight with five fire blessings: first an overloaded attack, then a deadly blow and a
 * revival, last a choice earned by wounds.
 */
namespace Game;

/// <summary>A fire cast multiplies, a death is called off, and the fifteenth wound brings a choice.</summary>
public sealed class FireBlessingsScene : GodScene
{
    protected override void Build()
    {
        FightWith(nameof(InfernoFission), nameof(BlazingAugury), nameof(FlamePower), nameof(LumiPyreReso), nameof(VulcanBlessing));
        Read(1, "覆盖了原有效果");
        Slot(1, 4, 2);
        Overload(0, 1);
        EndTurn();
        Hear("×2");
        Hear("附加燃烧", "alight");
        Hear("×1.4");
        Hear("弱化-0.01", "fading");
        AwaitTurn();
        Step("take a deadly blow", () => Player.ModifyHealthPoints(-999).Forget());
        Hear("生命值+100", "revived");
        // The counter is set by hand to 14, so that the next loss of a single hit point is the
        // fifteenth.
        Step("fourteen wounds later", () => EffectOf(nameof(VulcanBlessing)).SetParam("deductionCounter", 14));
        Step("take one more", () => Player.ModifyHealthPoints(-1).Forget());
        Until("a choice opens", () => Choice is { IsWaitingForPlayer: true });
        // A choice alone would not prove enough; its cards must all belong to the fire god.
        Check("it is the fire god's", () => Choice!.Cards.All(card => card.buffChoose.rogueType == BuffType.FIRE));
        Picture("choice");
    }
}
