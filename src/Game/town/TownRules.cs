namespace Game;

public static class TownRules
{
    /// <summary>All that the town needs to trade, and nothing that is seen.</summary>
    public static void AddTo(Scene scene)
    {
        scene.Create(nameof(AlchemyWorkshopManager)).Add<AlchemyWorkshopManager>();
        scene.Create(nameof(TownShopManager)).Add<TownShopManager>();
        scene.Create(nameof(WarriorsChoiceManager)).Add<WarriorsChoiceManager>();
    }
}
