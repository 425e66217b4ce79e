namespace Game;

/// <summary>Spends its dust on the levels of its spirits.</summary>
public sealed class SpiritNestPlay : HousePlay
{
    protected override string House => nameof(ReadySpriteObjectScript);

    protected override string PanelName => HallUIPanels.SpiritPanel;

    protected override bool IsWorthAVisit =>
        IsOpen<ReadySpriteObjectScript>() && SpiritSelectionService.GetAvailableSpirits().Exists(CanGrow);

    protected override bool TryTapInside(AutoPlayer player, BasePanel panel)
    {
        var nest = (SpiritPanelCtrl)panel;
        if (!IsWorthAVisit)
            return false;
        if (nest.CurrentMode == SpiritPanelCtrl.PanelMode.View)
            return player.TryTap(SpiritPanelCtrl.UpgradeSegmentName);
        if (!nest.unlockedOnlyToggle.IsOn)
            return player.TryTap(nest.unlockedOnlyToggle.Object);
        if (!player.TryTapAny(nest.Cards.Where(card => CanGrow(card.Data))))
            return false;
        // In one go: a visit may end after any gesture, and the detail view covers the way out.
        player.Finger.Tap(SpiritCollecDetailUI.UpgradeName);
        player.Finger.Tap(SpiritCollecDetailUI.BackName);
        return true;
    }

    private static bool CanGrow(SpiritCollecData spirit) =>
        spirit.canUpgrade && InventoryLocalService.CountOf(Currencies.SpiritDustOid) >= spirit.UpgradeCost;
}
