/*
 * Raises one spirit at a time with one tap a call. The pupil is picked anew each time, as the best
 * liked of those that can be upgraded and paid for, and the panel's state tells which step towards
 * it is due: the upgrade view, the filter for unlocked spirits, the card, then the button on the
 * detail page.
 */
using Engine.Testing;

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
        SpiritCollecData? pupil = SpiritSelectionService.GetAvailableSpirits().Where(CanGrow).MaxBy(OutfitLore.LikingFor);
        // An upgrade may use up the dust or make another spirit the pupil; the open page then no
        // longer matches and is left by its back button. This comes before the test for null, so
        // that the page is left even when no spirit can grow.
        if (Finger.CanTap(SpiritCollecDetailUI.BackName))
            return player.TryTap(nest.detailUI.Data?.oid == pupil?.oid ? SpiritCollecDetailUI.UpgradeName : SpiritCollecDetailUI.BackName);
        if (pupil is null)
            return false;
        if (nest.CurrentMode == SpiritPanelCtrl.PanelMode.View)
            return player.TryTap(SpiritPanelCtrl.UpgradeSegmentName);
        if (!nest.unlockedOnlyToggle.IsOn)
            return player.TryTap(nest.unlockedOnlyToggle.Object);
        return nest.Cards.Living().FirstOrDefault(card => card.Data.oid == pupil.oid) is { } shown && player.TryTapInList(shown);
    }

    private static bool CanGrow(SpiritCollecData spirit) =>
        spirit.canUpgrade && InventoryLocalService.CountOf(Currencies.SpiritDustOid) >= spirit.UpgradeCost;
}
