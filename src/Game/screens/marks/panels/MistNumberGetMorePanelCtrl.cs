/*
 * Uses the base panel to pick marks that join or leave the deck, so it replaces ApplyAsync and
 * leaves Change empty. Adding puts the marks in, saves and then flies them home; removing
 * dissolves them while the deck, or the shop for a paid removal, takes them out.
 */
namespace Game;

/// <summary>Adds the chosen marks to the run's deck, or removes them from it for good.</summary>
public sealed class MistNumberGetMorePanelCtrl : MistNumberOperatePanelBaseCtrl
{
    public const string Address = "getMoreMarksPanel";

    public bool isAdd;

    /// <summary>With <see cref="RunCheckpointReason.ShopSpecialAction"/> a removal is the black market's, and is paid for.</summary>
    public RunCheckpointReason checkpointReason = RunCheckpointReason.MarkChanged;

    protected override string Title => isAdd ? $"选择{selectCountMax}个加入现有刻印" : $"从现有刻印中选择{selectCountMax}个移除";

    protected override string Subtitle => "";

    protected override string Emblem => "pincers";

    /// <summary>
    /// Change does nothing here, so the base's comparison would find no difference and refuse every
    /// mark.
    /// </summary>
    public override bool CanChoose(MarkEntity mark) => true;

    protected override async Task<bool> ApplyAsync(List<MarkChoiceSlotCtrl> chosen)
    {
        if (isAdd)
        {
            chosen.ForEach(slot => GameManager.Instance.AddToGameContainer(slot.Mark));
            GamePlayInfo.Current.GameSaveData.SaveRunCheckpointIfSafe(checkpointReason);
            await Guard.RunAsync(() => CloseAndFlyHomeAsync(chosen));
            return true;
        }

        bool isPaidFor = checkpointReason == RunCheckpointReason.ShopSpecialAction;
        // Checked before anything dissolves. False makes SubmitMark give input back, with the
        // panel still open and the choice kept.
        if (isPaidFor && !DungeonShopManager.Instance.CanPayPendingRemoveMarkAction(submitButton.Object))
            return false;

        List<int> uids = chosen.ConvertAll(slot => slot.Mark.uid);
        // Started without awaiting, so the marks dissolve while they are being removed; the await
        // below keeps the panel open until both are done.
        Task dissolve = Guard.RunAsync(() => MarkErosionEffect.PlayDestroyAsync(this, chosen.Select(slot => slot.look.Object)));
        if (isPaidFor)
            await DungeonShopManager.Instance.BuyRemovalAsync(uids);
        else
            await MarkDeckService.Instance.PermanentlyRemoveBatchAsync(uids, MarkLifecycleReason.BottomlessPit);
        await dissolve;
        return true;
    }

    [Template(Address)]
    private static void Build(SceneObject root) => root.AsPage().Add<MistNumberGetMorePanelCtrl>();
}
