/*
 * Sells the removal of a mark for crystals. ActAsync first takes up a removal that is already
 * pending; only without one does it check the crystals and ask the shop manager to begin a new
 * one, which it then opens the same way. The price is read from the manager each time and redrawn
 * when crystals or the discount change, as long as the button is enabled.
 */
namespace Game;

/// <summary>For crystals the keeper removes one of five marks. They are paid when the mark is chosen.</summary>
public sealed class DungeonShopSealActionBtnCtrl : ShopActionButton
{
    public const string ButtonName = "RemoveMark";

    private const float SpinDuration = 6;

    public Label costLabel = null!;

    /// <summary>The whirl in which the mark will vanish.</summary>
    public SceneObject spinTarget = null!;

    public override bool IsAffordable => GamePlayInfo.Current.CrystalCount >= Cost;

    protected override string Title => "移除刻印";

    protected override string Explanation => "从随机五枚中选择一枚刻印移除";

    private static int Cost => DungeonShopManager.Instance.RemovalCost;

    protected override void LayOutPrice(PriceLine line)
    {
        costLabel = line.Amount(PriceLine.CrystalPicture, 60, AmountLettering);
        line.Icon("market/pointer", 34);
        spinTarget = line.Icon("piece/vortex #E3C6FF #6B3FA0", 64).Object;
    }

    protected override async Task ActAsync()
    {
        // This comes before the look at the crystals, so that a pending removal can be taken up
        // even by a player who could not afford another.
        if (await TryOpenPendingAsync())
            return;

        if (!IsAffordable)
        {
            Refuse();
        }
        else if (DungeonShopManager.Instance.BeginRemoveMarkAction(Cost))
        {
            // The removal just begun is now the pending one, so new and resumed removals share one
            // path to the panel.
            await TryOpenPendingAsync();
        }
        else
        {
            AudioManager.PlaySfx("UI_Error");
            UiPresentTool.showSystemToast("没有可以移除的刻印").Forget();
        }
    }

    protected override void Refuse()
    {
        DungeonShopManager.ShowCrystalShortage(Object);
        Tremble(14);
    }

    /// <summary>
    /// Needs costLabel and spinTarget, so LayOutPrice must have run before. The rotation is set
    /// back to zero to give each endless turn the same start.
    /// </summary>
    protected override void OnEnabled()
    {
        base.OnEnabled();
        GamePlayInfo.OnCrystalObtainAfter += HandleCrystalChanged;
        GamePlayInfo.OnShopDiscountChanged += ShowCost;
        ShowCost();
        spinTarget.LocalRotation = 0;
        spinTarget.TurnTo(-360, SpinDuration).WithEase(Ease.Linear).WithLoops(-1).Unscaled();
    }

    protected override void OnDisabled()
    {
        // These events are static and would go on calling a disabled button; the endless tween
        // must be ended by hand, too.
        GamePlayInfo.OnCrystalObtainAfter -= HandleCrystalChanged;
        GamePlayInfo.OnShopDiscountChanged -= ShowCost;
        Tween.KillAll(spinTarget);
        base.OnDisabled();
    }

    /// <summary>
    /// Answers false when nothing is pending, and true once the panel's task is done.
    /// </summary>
    private async Task<bool> TryOpenPendingAsync()
    {
        DungeonShopManager shop = DungeonShopManager.Instance;
        if (!shop.TryRestorePendingRemoveMarkAction(out List<MarkEntity>? marks, out int limit, out RunCheckpointReason reason))
            return false;

        AudioManager.PlaySfx("SFX_Reward_Get");
        await BattleViews.OnScreenAsync(screen => screen.OpenGetMoreMarksPanel(marks, limit, isAddNumber: false, reason));
        // The button may have been destroyed while the panel was awaited.
        if (!IsDestroyed)
            ShowCost();
        return true;
    }

    private void HandleCrystalChanged(DropType type, float balance, float change) => ShowCost();

    private void ShowCost()
    {
        costLabel.Text = $"{Cost}";
        costLabel.Color = IsAffordable ? Color.White : Palette.Loss;
    }
}
