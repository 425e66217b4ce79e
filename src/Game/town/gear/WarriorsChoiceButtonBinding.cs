namespace Game;

/// <summary>Tells the fitting room which piece of gear the buttons of a plate act on.</summary>
public sealed class WarriorsChoiceButtonBinding : Component
{
    public WarriorsChoiceStatusPanelCtrl controller = null!;
    public EquipmentType type;

    public void Upgrade() => controller.OnClickUpgrade(type);

    public void Reset() => controller.OnClickReset(type);
}
