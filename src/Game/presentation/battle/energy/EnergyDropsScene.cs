/*
 * Plays a settlement of energy step by step against BattleEffectController and checks the drops
 * after each phase. The steps share the pool: the burst phase fills it, the delete phase marks
 * entries as removed, and the collect phase takes the objects away, so their order matters. A
 * second burst then replaces the pool and ends in a loss.
 */
namespace Game;

/// <summary>Two marks burst into six drops; two of them are spent, and four fly into the bar.</summary>
public sealed class EnergyDropsScene : RunningScene
{
    /// <summary>
    /// The numbers must agree with each other: 3 + 6 - 2 = 7 for the final value, and 6 - 2 = 4
    /// drops left to collect.
    /// </summary>
    private static readonly EnergySettlementVisualState State =
        new(currentValue: 3, recoveryValue: 6, totalSpendValue: 2, finalValue: 7, collectValue: 4);

    private List<EnergyDropRuntime> pool = [];

    private static BattleEffectController Presenter => BattleEffectController.Instance;

    protected override void Build()
    {
        StartFight(new BattlePlan { Marks = BattleArena.Marks(1, 2, 3, 4, 5) });
        Step("burst marks worth 3.5 and 2.5", async () =>
        {
            BattleArena.Hand[0].finalValue = 3.5f;
            BattleArena.Hand[1].finalValue = 2.5f;
            List<SceneObject> marks = [BattleArena.Hand[0].Object, BattleArena.Hand[1].Object];
            pool = await Presenter.ExecuteEnergyDropPhaseAsync(marks, State, ObjectFlyAnimator.Instance);
        });
        // 3.5 and 2.5 both go to their even neighbour, 4 and 2, which adds up to the recovery of
        // 6; rounding halves up would give 4 and 3, one drop too many.
        Check("halves go to the even number", () => pool.CountBy(drop => drop.sourceMark).Select(one => one.Value).SequenceEqual([4, 2]));
        Picture("energy drops");
        Step("spend two", () => Presenter.ExecuteEnergyDeletePhaseAsync(pool, State));
        Check("the newest go", () => pool.Where(drop => drop.removed).Select(drop => drop.spawnOrder).SequenceEqual([4, 5]));
        Step("collect the rest", () => Presenter.ExecuteEnergyCollectOrFeedbackPhaseAsync(pool, State, Screen, ObjectFlyAnimator.Instance));
        Until("no drop is left", () => pool.TrueForAll(drop => drop.dropObj == null), 2);
        Step("burst one more, and end in a loss", async () =>
        {
            List<SceneObject> marks = [BattleArena.Hand[2].Object];
            await BattleEffectController.PlaySequentialFlashAsync(marks, 0.2f);
            pool = await Presenter.ExecuteEnergyDropPhaseAsync(marks, State, ObjectFlyAnimator.Instance);
            // A negative collectValue selects the loss; 3 - 2 = 1 keeps the final value in line
            // with it.
            await Presenter.ExecuteEnergyCollectOrFeedbackPhaseAsync(
                pool, State with { collectValue = -2, finalValue = 1 }, Screen, ObjectFlyAnimator.Instance);
        });
        // The count is tested too, because TrueForAll also holds for an empty pool.
        Check("its drops are gone unflown", () => pool.Count > 0 && pool.TrueForAll(drop => drop.dropObj == null));
        Step("close the settlement", () => Screen.RefreshEnergyPreviewAfterSettlement());
    }
}
