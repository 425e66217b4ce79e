/*
 * Plays one attack after a drag on the bar, then three choices: one rerolled and skipped, one
 * taken, one taken by a swap. The steps build on each other, since the crystals and the owned
 * blessings are checked as running totals.
 */
namespace Game;

/// <summary>What the player's own taps set off: a drag changes the damage, a skip and a reroll pay, an overfull bar swaps.</summary>
public sealed class BlessingTapsScene : GodScene
{
    protected override void Build()
    {
        FightWith(nameof(ArcaneFlow), nameof(MistNumberImplement), nameof(ChaosReclaim), nameof(EconomicWarfare));
        Step("drag the second above the first", () =>
        {
            // Worked out once before the drag, so the target stays put while the slots change
            // places.
            Vector2 top = Bar.Slots[0].Object.ToScreen(new Vector2(0, 50));
            Finger.Drag(Bar.Slots[1].Object, () => top);
        });
        Until("they have changed places", () => EffectOf(nameof(MistNumberImplement)).OwnerBuff!.RuntimeOrder == 0);
        Slot(2);
        EndTurn();
        Hear("+2");
        Hear("刻印数值永久+6");
        AwaitTurn();
        // The fight starts at 10 power and the mark adds its 2. Had it grown by 6 first, the power
        // would be 18.
        Check("the mark fed the attack before it grew", () => Player.attackPower == 12);

        Step("have an orb", () => DungeonShopManager.RestoreShopOrbInventoryCount(1));
        Offer(nameof(BreakStrike));
        // Offer left BreakStrike alone in its pool, so the reroll needs a second candidate.
        Step("let there be another", () =>
            BattleArena.OfferOnly(BlessingDefinitions.OidOf(nameof(BreakStrike)), BlessingDefinitions.OidOf(nameof(ChaosProliferation))));
        Step("reroll", () => Tap(RunningChooseBuffPanelUICtrl.RerollName));
        Hear("奇物水晶+50", "rerolled");
        Until("the next card is in", () => Choice is { IsWaitingForPlayer: true, Offer.RerollCount: 1 });
        Step("pass it by", () => Tap(RunningChooseBuffPanelUICtrl.AbandonName));
        Hear("奇物水晶+100", "skipped");
        AwaitChoiceEnd();
        // 50 for the reroll and 100 for the skip, on top of what the panel itself pays for
        // skipping.
        Check("all is paid", () => Run.CrystalCount == 150 + RunningChooseBuffPanelUICtrl.AbandonCrystals);

        // BreakStrike joins as the fifth without a swap; EmberMark then replaces the first, so
        // five remain.
        Choose(nameof(BreakStrike));
        AwaitChoiceEnd();
        Choose(nameof(EmberMark));
        Step("give up the first for it", () => Tap(Bar.Slots[0].swapButton));
        AwaitChoiceEnd();
        Check("five share the four slots", () =>
            Run.MaxGraceBuffNum == 4 && Run.OwnedBuffs.Count() == 5 && Bar.Slots[0].LinkedBuff?.rogueLogic is EmberMark);
    }
}
