namespace Game;

/// <summary>Spends its dust on the levels of its spirits, first on those that it takes along.</summary>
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
        SpiritCollecData pupil = SpiritSelectionService.GetAvailableSpirits().Where(CanGrow).MaxBy(HatchPlay.LikingFor)!;
        if (nest.Cards.FirstOrDefault(card => card.Data.oid == pupil.oid) is not { } shown)
            return false;
        if (!player.TryTap(shown.Object))
            return player.TryTapInList(shown);
        // In one go: a visit may end after any gesture, and the detail view covers the way out.
        player.Finger.Tap(SpiritCollecDetailUI.UpgradeName);
        player.Finger.Tap(SpiritCollecDetailUI.BackName);
        return true;
    }

    private static bool CanGrow(SpiritCollecData spirit) =>
        spirit.canUpgrade && InventoryLocalService.CountOf(Currencies.SpiritDustOid) >= spirit.UpgradeCost;
}
