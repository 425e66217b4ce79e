namespace Game;

/// <summary>Holds the picture and the level of each piece of gear at the entrance of a town menu.</summary>
public sealed class TownModuleEntrancePanelCtrl : Component
{
    public Dictionary<EquipmentType, EquipmentUI> equipmentUIs = [];

    public sealed record EquipmentUI(Image iconImage, Label levelText);
}
