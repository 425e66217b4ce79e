namespace Game;

/// <summary>The workshop. Its badge tells of a recipe that has not been seen.</summary>
public sealed class GoToAlchemyObjectScript : RingBuilding
{
    public override bool HasNewContent => AlchemyWorkshopManager.GetAllRuntimeStates()
        .Any(recipe => recipe.Value.IsUnlocked && NewEntrySeenStore.IsUnseen(NewEntryScopes.Alchemy, recipe.Key));

    protected override string PanelName => TownUIPanels.alchemyWorkshopPanel;

    protected override TriggerPoint? Story => TriggerPoint.OnEnterWorkshop;

    protected override void Preload() => AlchemyWorkshopManager.Instance.PreloadRecipeIcons();
}
