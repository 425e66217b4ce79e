/*
 * Plays one fight with four blessings at once and checks their effects in order: raised marks, a
 * charged mark, a choice that opens during the attack, and the damage once it is passed by.
 */
namespace Game;

/// <summary>Marks grow and are charged, and the twentieth mark calls a choice into the middle of the attack.</summary>
public sealed class ThunderBlessingsScene : GodScene
{
    protected override void Build()
    {
        FightWith(nameof(ThunderBase), nameof(ThunderChainTrigger), nameof(ThunderGiven), nameof(ThunderAdd));
        // The 1 on top of the uid is the raise from ThunderBase.
        Check("the hand is raised", () => BattleArena.Hand.TrueForAll(mark => mark.RuntimeValue == mark.uid + 1));
        // One short of the threshold of 20, so a single mark in the coming attack fills it.
        Step("nineteen marks later", () => EffectOf(nameof(ThunderGiven)).SetParam("yellowCounter", 19));
        Slot(2, 1);
        EndTurn();
        Hear("赋予电磁", "charged");
        Until("a choice opens", () => Choice is { IsWaitingForPlayer: true });
        Check("it is the thunder god's", () => Choice!.Cards.All(card => card.buffChoose.rogueType == BuffType.THUNDER));
        Picture("choice");
        Step("pass it by", () => Tap(RunningChooseBuffPanelUICtrl.AbandonName));
        Hear("+25", "damage");
        AwaitTurn();
        Read(0, "58");
    }
}
