namespace Game;

/// <summary>Spends its dust on the levels of its spirits.</summary>
public sealed class SpiritNestPlay : HousePlay
{
    protected override string House => nameof(ReadySpriteObjectScript);

    protected override string PanelName => HallUIPanels.SpiritPanel;

    protected override bool IsWorthAVisit => SpiritSelectionService.GetAvailableSpirits().Exists(CanGrow);

    protected override bool TryTapInside(AutoPlayer player, BasePanel panel)
    {
        var nest = (SpiritPanelCtrl)panel;
        if (nest.detailUI.Object.Active)
            return player.TryTap(CanGrow(nest.detailUI.Data!) ? SpiritCollecDetailUI.UpgradeName : SpiritCollecDetailUI.BackName);
        if (!IsWorthAVisit)
            return false;
        if (nest.CurrentMode == SpiritPanelCtrl.PanelMode.View)
            return player.TryTap(SpiritPanelCtrl.UpgradeSegmentName);
        return nest.unlockedOnlyToggle.IsOn
            ? player.TryTapAny(nest.Cards.Where(card => CanGrow(card.Data)))
            : player.TryTap(nest.unlockedOnlyToggle.Object);
    }

    private static bool CanGrow(SpiritCollecData spirit) =>
        spirit.canUpgrade && InventoryLocalService.CountOf(Currencies.SpiritDustOid) >= spirit.UpgradeCost;
}
