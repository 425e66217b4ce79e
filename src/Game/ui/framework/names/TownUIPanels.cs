namespace KelmoroUIFrameWork;

/// <summary>The panels of the town's buildings.</summary>
public static class TownUIPanels
{
    public const string alchemyWorkshopPanel = "AlchemyWorkshopPanel";
    public const string warriorsChoicePanel = "WarriorsChoicePanel";
    public const string shopPanel = "TownShopPanel";
}
