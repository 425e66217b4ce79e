/*
 * Pays out the visible side of currency gains: icons fly to the counters, and each gain is
 * completed once its flight is over. PrepareKillCurrencyGainPresentation stores a kill's held-back
 * gains in pendingKillCurrencyPresentations under the enemy's InstanceId, and
 * TakeKillCurrencyGainPresentation removes them and passes them to whoever presents the death.
 * What nobody takes is completed by CompleteLeftoverKillGains. The kill drop and the single gains
 * both fly through FlyAsync, and both still complete their gains when there is no screen or
 * animator to fly with.
 */
namespace Game;

/// <summary>A kill is paid at once; the counters catch up when its icons have flown into them.</summary>
public sealed partial class BattleController
{
    public const int CurrencyGainFlyIconCount = 1;

    /// <summary>The gains of one kill that the counters still hold back.</summary>
    public sealed class KillCurrencyGainPresentation(int crystalAmount, int goldAmount)
    {
        /// <summary>
        /// A negative amount counts as none: -5 becomes 0.
        /// </summary>
        public int CrystalAmount { get; } = Math.Max(0, crystalAmount);
        public int GoldAmount { get; } = Math.Max(0, goldAmount);
        /// <summary>
        /// An initializer cannot read CrystalAmount, so the parameter is clamped a second time.
        /// Both clamps must stay alike, or Capture would be given another amount than Begin.
        /// </summary>
        public CurrencyGainPresentation Crystal { get; } =
            CurrencyGainPresentation.Begin(Currencies.CrystalOid, Math.Max(0, crystalAmount));
        public CurrencyGainPresentation Gold { get; } = CurrencyGainPresentation.Begin(Currencies.GoldOid, Math.Max(0, goldAmount));

        public void Capture()
        {
            Crystal.Capture(CrystalAmount);
            Gold.Capture(GoldAmount);
        }

        public void Seal()
        {
            Crystal.Seal();
            Gold.Seal();
        }

        public void Complete()
        {
            Crystal.Complete();
            Gold.Complete();
        }
    }

    private readonly record struct KillDropFlyReward(int ItemOid, int Amount, CurrencyGainPresentation Presentation);

    /// <summary>What flies the icons, when there is also a counter to fly to.</summary>
    private static ObjectFlyAnimator? CurrencyFlier => BattleViews.Screen == null ? null : ObjectFlyAnimator.InstanceOrNull;

    public KillCurrencyGainPresentation? PrepareKillCurrencyGainPresentation(EnemyBasicData? enemy, int crystalAmount, int goldAmount)
    {
        if (enemy == null)
            return null;
        // Overwriting the entry would lose an earlier gain of the same enemy with nothing left to
        // complete it, so that one is taken out and completed first.
        TakeKillCurrencyGainPresentation(enemy)?.Complete();
        return pendingKillCurrencyPresentations[enemy.InstanceId] = new KillCurrencyGainPresentation(crystalAmount, goldAmount);
    }

    /// <summary>
    /// Reading also removes, so a second call for the same enemy gives null. The caller who
    /// receives the gains has to complete them.
    /// </summary>
    public KillCurrencyGainPresentation? TakeKillCurrencyGainPresentation(EnemyBasicData? enemy) =>
        enemy != null && pendingKillCurrencyPresentations.Remove(enemy.InstanceId, out KillCurrencyGainPresentation? gains) ? gains : null;

    /// <summary>A gain that no death has presented would keep its counter too low for the rest of the run.</summary>
    private void CompleteLeftoverKillGains()
    {
        foreach (KillCurrencyGainPresentation pending in pendingKillCurrencyPresentations.Values)
            pending.Complete();
        pendingKillCurrencyPresentations.Clear();
    }

    /// <summary>
    /// One icon for each currency bursts out of the enemy into a row and flies on. The gains are completed however that ends.
    /// </summary>
    public async Task PlayCommonKillDropAsync(
        Vector3 deathPosition, int crystalCount, int goldCount, KillCurrencyGainPresentation? presentation,
        int bonusCrystalCount, CurrencyGainPresentation bonusCrystalPresentation)
    {
        // The order here is the order of the icons in the row: crystals, bonus crystals, gold.
        List<KillDropFlyReward> flights =
        [
            new(Currencies.CrystalOid, crystalCount, presentation?.Crystal ?? default),
            new(Currencies.CrystalOid, bonusCrystalCount, bonusCrystalPresentation),
            new(Currencies.GoldOid, goldCount, presentation?.Gold ?? default),
        ];
        // Done before the row is measured, so the row has no gaps: 3 crystals, 0 bonus and 5 gold
        // leave two flights, placed at row[0] and row[1].
        flights.RemoveAll(flight => flight.Amount < 1);
        try
        {
            if (flights.Count == 0 || CurrencyFlier is not { } animator)
                return;
            List<Vector3> row = ObjectFlyAnimator.CalculateDropRowPositions(animator.enemyFlyToBag.BurstCenter, flights.Count);
            // All icons fly at the same time, and the sound waits for the last of them.
            await Task.WhenAll(flights.Select((flight, index) => FlyAsync(animator, flight, deathPosition, row[index])));
            AudioManager.PlayBeat("SFX_Reward_Get", volumeScale: 0.5f);
        }
        finally
        {
            // Reached after the early return and after a failed flight too, so no counter stays
            // behind its true amount.
            presentation?.Complete();
            bonusCrystalPresentation.Complete();
        }
    }

    public Task PlayGoldGainFeedbackAsync(int goldAmount, Vector3? spawnPosition, CurrencyGainPresentation presentation) =>
        PlayCurrencyGainFlyAsync(Currencies.GoldOid, goldAmount, spawnPosition, presentation);

    public Task PlayCurrencyGainFeedbackAsync(int amount, int itemOid, Vector3? spawnPosition, CurrencyGainPresentation presentation) =>
        amount < 1 ? Task.CompletedTask : PlayCurrencyGainFlyAsync(itemOid, amount, spawnPosition, presentation);

    private async Task PlayCurrencyGainFlyAsync(
        int itemOid, int displayAmount, Vector3? spawnPosition, CurrencyGainPresentation presentation)
    {
        if (CurrencyFlier is { } animator)
        {
            // A given position wins, then the current enemy's, then the animator's own spawn
            // position.
            Vector3 start = spawnPosition ?? GetCurrentEnemyPositionOrDefault(ObjectFlyAnimator.SpawnPosition);
            // Guarded so that a failed flight still gets to the Complete below.
            await Guard.RunAsync(() => FlyAsync(animator, new KillDropFlyReward(itemOid, displayAmount, presentation), start, burst: null));
        }
        presentation.Complete();
    }

    private Vector3 GetCurrentEnemyPositionOrDefault(Vector3 fallback) => currentEnemy == null ? fallback : currentEnemy.Object.Position;

    /// <summary>
    /// One icon stands for the whole amount: 25 gold is a single icon with a displayAmount of 25.
    /// The burst is a place in the row for kill drops and null for single gains.
    /// </summary>
    private static Task FlyAsync(ObjectFlyAnimator animator, KillDropFlyReward flight, Vector3 start, Vector3? burst) =>
        animator.PlayDropAnimationWithConfigAsync(
            animator.enemyFlyToBag, flight.ItemOid, start, burst, overrideCount: CurrencyGainFlyIconCount,
            displayAmount: flight.Amount, notifyCurrencyArrival: true, currencyPresentation: flight.Presentation,
            renderTier: flight.ItemOid == Currencies.CrystalOid ? FlyRenderTier.RewardFx : FlyRenderTier.Gameplay);
}
