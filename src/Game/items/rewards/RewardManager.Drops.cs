/*
 * Carries out rewards once they are tapped. Gold, crystals, ball selection and healing are paid
 * through HandleDropItemClick, while blessings and marks go through OfferChoiceAsync, which opens
 * a panel and leaves the claim open for it. Both sides share pendingRewardClaim with the rest of
 * the class, and failedChoices counts the panels that did not open in a row.
 */
namespace KelmoroScript.Reward;

// What each kind of reward gives.
public sealed partial class RewardManager
{
    /// <summary>The gold or the crystals of one drop.</summary>
    public const int CurrencyAmount = 50;

    /// <summary>Of the greatest health.</summary>
    public const float HealShare = 0.3f;

    /// <summary>
    /// The failure that reaches this count gives the reward up: the first two hand the claim back,
    /// the third completes it.
    /// </summary>
    private const int MostFailedChoices = 3;
    private const int AfterOpeningLessonMilliseconds = 500;
    private const int AfterHealMilliseconds = 1000;

    /// <summary>Heals by <see cref="HealShare"/> and says so.</summary>
    public static async Task HealAsync(PlayerStatusController player)
    {
        // With a greatest health of 200 this is 60. The toast shows this share, rounded, and not a
        // figure read back from the player.
        float amount = HealShare * player.maxHealthPoints;
        await player.ModifyHealthPoints(amount);
        Toast($"恢复生命 {MathF.Round(amount)}");
    }

    /// <summary>Pays a drop that is no choice of a blessing.</summary>
    public static Task HandleDropItemClick(DropType type, Vector3 spawnPos) => type switch
    {
        DropType.GOLD => PayGoldAsync(spawnPos),
        DropType.CRYSTAL => PayCrystalsAsync(spawnPos),
        DropType.MARK_ADJUST => ChooseBallAsync(),
        DropType.HEAL => PayHealAsync(),
        _ => Task.CompletedTask,
    };

    /// <summary>For the last room, where the run ends before anything can be picked up.</summary>
    public void PayUnclaimedGold()
    {
        // The gold leaves the list here, so a second call finds none and pays nothing.
        int drops = Room.DropItems.RemoveAll(drop => drop.Type == DropType.GOLD);
        // A drop that was just tapped is paid already, though it is still listed.
        if (pendingRewardClaim is { Active: true, IsMarkReward: false, DropType: DropType.GOLD })
            drops--;
        // Two listed gold drops, one of them just tapped, leave 1 and pay 50. The count can fall
        // to 0 or below, which pays nothing.
        if (drops > 0)
            DungeonInventoryManager.Instance.obtainGold(drops * CurrencyAmount);
    }

    private static void Toast(string text) => UiPresentTool.showRewardToast(text, 1).Forget();

    private static void ToastSigilOf(BuffType god) => Toast($"打开{RunningPanelCtrl.GetBuffTypeName(god)}祝福符印");

    private async Task OpenFirstRewardAsync(BuffType god)
    {
        if (TutorialManager.InstanceOrNull is { } tutorial)
        {
            // A failing lesson must not cost the player the first blessing, so it runs guarded and
            // the selection still opens.
            await Guard.RunAsync(tutorial.NotifyOpeningRewardDropClickedAsync);
            await Time.After(AfterOpeningLessonMilliseconds);
        }
        // The run may have ended during the lesson or the pause after it.
        if (IsRunOver)
            return;
        GameManager.Instance.OpenInitialBuffSelection(god);
        ToastSigilOf(god);
    }

    /// <summary>The choice's panel completes the claim. Without a panel the claim is given back.</summary>
    private async Task<bool> OfferChoiceAsync(PendingRewardClaim claim)
    {
        // Stays false when opening throws, so an exception under the guard counts as a panel that
        // was not shown.
        bool wasShown = false;
        await Guard.RunAsync(async () => wasShown = await (claim.IsMarkReward ? OfferMarksAsync() : OfferBlessingsAsync(claim)));
        // Claims compare by value. If the open claim is no longer this one, it was completed or
        // replaced during the wait, and must be neither cleared nor completed here.
        if (wasShown || pendingRewardClaim != claim)
        {
            failedChoices = 0;
            return true;
        }
        if (++failedChoices < MostFailedChoices)
        {
            // Clearing the claim leaves the drop in the room, so it can be tapped again; false
            // tells the caller so.
            pendingRewardClaim = default;
            return false;
        }
        Log.Warning("[RewardManager] A reward's choice does not open; the reward is given up, so that the room can end.");
        // Completing takes the reward off the room's list although nothing was chosen. Otherwise
        // AreAllRewardsClaimed would stay false and the room could not go on.
        await CompletePendingRewardClaimAsync();
        return true;
    }

    private static async Task<bool> OfferMarksAsync()
    {
        Toast("打开刻印奖励");
        return await GlobalUIManager.Instance.OpenOrFocusPanelWithCameraCanvas(ForestMainUIPanels.runningChooseMarkPanel) != null;
    }

    private static async Task<bool> OfferBlessingsAsync(PendingRewardClaim claim)
    {
        bool isPrayer = claim.DropType == DropType.PRAYER_BUFF;
        // The request is queued first and awaited last, so that the toast appears while the choice
        // is still pending.
        Task<BuffSelectionOutcome> choice = GameManager.Instance.EnqueueBuffSelection(
            claim.BuffType, isPrayer ? BuffLogicType.PrayerBuff : BuffLogicType.NoPrayerBuff, BuffSelectionOrigin.CombatReward);
        if (isPrayer)
            Toast("打开祈愿祝福符印");
        else
            ToastSigilOf(claim.BuffType);
        // Any outcome but FailedToOpen counts as shown.
        return await choice != BuffSelectionOutcome.FailedToOpen;
    }

    private static async Task PayGoldAsync(Vector3 from)
    {
        using var gain = CurrencyGainPresentation.Begin(Currencies.GoldOid, CurrencyAmount);
        // The gold is obtained before the flight starts, so the animation decides nothing about
        // the payment. The using ends the gain even if the flight fails.
        DungeonInventoryManager.Instance.obtainGold(CurrencyAmount, gain.Capture);
        gain.Seal();
        await FlyToCounterAsync(Currencies.GoldOid, gain, CurrencyAmount, from, FlyRenderTier.Gameplay);
    }

    private static Task PayCrystalsAsync(Vector3 from) => CrystalGainPresenter.GainWithPresentationAsync(
        CurrencyAmount, isExtra: false, new CrystalGainContext(CrystalGainSourceKind.RoomReward),
        (gain, _) => FlyToCounterAsync(Currencies.CrystalOid, gain, CurrencyAmount, from, FlyRenderTier.RewardFx));

    /// <summary>
    /// Without an animator this finishes at once and shows no flight.
    /// </summary>
    private static Task FlyToCounterAsync(int itemOid, CurrencyGainPresentation gain, int amount, Vector3 from, FlyRenderTier tier) =>
        ObjectFlyAnimator.InstanceOrNull is { } animator
            ? animator.PlayDropAnimationWithConfigAsync(
                animator.enemyFlyToBag, itemOid, from, overrideCount: 1, displayAmount: amount, notifyCurrencyArrival: true,
                currencyPresentation: gain, renderTier: tier)
            : Task.CompletedTask;

    private static async Task ChooseBallAsync()
    {
        // The selection begins before the panel opens, so that there is already a task for the
        // panel to complete.
        Task selection = WorkshopBallSelectPanelCtrl.BeginSelection();
        if (await GlobalUIManager.Instance.OpenOrFocusPanelWithCameraCanvas(ForestMainUIPanels.workshopChooseBallPanel) == null)
        {
            Log.Error("[RewardManager] workshopChooseBallPanel failed to open; skipping ball selection.");
            // With no panel to end the selection, it is ended here; the wait below would otherwise
            // hold the claim open.
            WorkshopBallSelectPanelCtrl.CompleteSelection();
        }

        await selection;
    }

    private static async Task PayHealAsync()
    {
        // A missing player skips the heal without an exception, and the caller goes on to complete
        // the claim.
        if (PlayerStatusController.InstanceOrNull is not { } player)
        {
            Log.Warning("[RewardManager] PlayerStatusController.Instance is null; skipping HEAL.");
            return;
        }
        await HealAsync(player);
        await Pace.After(AfterHealMilliseconds);
    }
}
