/*
 * Scripts one fight that leads several chaos blessings through their effects on each other. The
 * steps depend on their order: each relies on the slots and blessings that the earlier ones left
 * behind.
 */
namespace Game;

/// <summary>Slots go, one blessing drags another in, all are swapped; at last the numbers run away.</summary>
public sealed class ChaosBlessingsScene : GodScene
{
    protected override void Build()
    {
        FightWith(nameof(BreakStrike), nameof(CraveBet));
        Check("a slot has gone", () => Bar.Slots.Count == 4);
        Step("gain one", () => RogueManager.Instance.AddRogueBuff(Fresh(nameof(EmberMark))).Forget());
        Hear("获得额外祝福", "craving");
        // The two from the start, the EmberMark and the one that CraveBet brought along make four.
        Until("both are in", () => Run.OwnedBuffs.Count() == 4);
        Pause(1.5f);
        Step("lose what it has brought", () => RogueManager.Instance.removeRogueBuff(Run.OwnedBuffs.Last()));
        Step("pick one for the last slot", () => RogueManager.Instance.AddRogueBuff(Fresh(nameof(BurnCatalyst))).Forget());
        // The picked blessing takes the last slot, so the extra one that CraveBet draws for it
        // finds no room.
        Hear("已满", "last slot");
        Until("the picked one has it", () => Run.OwnedBuffs.Last().rogueLogic is BurnCatalyst);
        Pause(1.5f);
        Step("give up the craving", () => RogueManager.Instance.removeRogueBuff(EffectOf(nameof(CraveBet)).OwnerBuff));
        Pray(nameof(TyrantRule));
        Until("one is left beside the legend", () => Bar.Slots.Count(slot => !slot.IsEmpty) == 2);
        Step("let the numbers run away", () =>
        {
            // 123456 times 1234 is about 152 million, which already has nine digits before other
            // bonuses.
            Player.ModifyAttackPower(123456);
            Player.ModifyAttackMultiplier(1234);
            return RogueManager.Instance.AddRogueBuff(Fresh(nameof(OblivionManifesto)));
        });
        Slot(5);
        EndTurn();
        // OblivionManifesto's bonus of 3 is announced as 1 + 3.
        Hear("×4", "runaway");
        // The parse rules out labels that mix many digits with other text.
        Until("the blow has nine digits or more", () => App.Current.Scenes.FindAll<Label>().Any(label => label.Text.Count(char.IsDigit) >= 9
            && long.TryParse(label.Text, out _)));
        Pause(0.6f);
        Picture("blow");
    }
}
