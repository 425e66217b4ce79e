/*
 * Supplies HousePlay with the upgrade to buy, chosen anew before each tap, so that levels and gems
 * already spent count and the gear rises evenly.
 */
namespace Game;

/// <summary>Spends its gems on the gear, always on the piece of the lowest level.</summary>
public sealed class FittingRoomPlay : HousePlay
{
    protected override string House => nameof(GoToWarriorsObjectScript);

    protected override string PanelName => TownUIPanels.warriorsChoicePanel;

    protected override bool IsWorthAVisit => IsOpen<GoToWarriorsObjectScript>() && Next is not null;

    /// <summary>
    /// Without the cast to a nullable type, FirstOrDefault would return a real equipment type when
    /// nothing is affordable.
    /// </summary>
    private static EquipmentType? Next => WarriorsChoiceManager.Instance.GetAllEquipmentStatuses()
        .Where(piece => !piece.IsAtMaximum && new CostItem(piece.CostItemOid, piece.NextCost).IsHeld)
        .OrderBy(piece => piece.Level)
        .Select(piece => (EquipmentType?)piece.Type)
        .FirstOrDefault();

    protected override bool TryTapInside(AutoPlayer player, BasePanel panel) =>
        Next is { } type && player.TryTap(((WarriorsChoiceStatusPanelCtrl)panel).FindEntry(type).actionButton.Object);
}
