/*
 * Crafts and unlocks recipes. TryCraft pays through the inventory, records the craft and then has
 * CheckUnlockConditions open what has become available. No progress is held here: recipes come
 * from the current town table, and each RecipeRuntimeState works on the save, so two states made
 * for one recipe agree.
 */
namespace Game;

/// <summary>The workshop, whose recipes switch on rules of the run and houses of the town.</summary>
public sealed partial class AlchemyWorkshopManager : GameManagerBase<AlchemyWorkshopManager>
{
    private static IEnumerable<RecipeStaticData> Recipes => TownTables.Current.Recipes.Values;

    public List<RecipeStatus> GetAllStatuses() => [.. Recipes.Select(recipe => new RecipeStatus(recipe, StateOf(recipe)))];

    public RecipeStatus? GetStatus(string id) => GetStaticData(id) is { } recipe ? new RecipeStatus(recipe, StateOf(recipe)) : null;

    /// <returns>False, with nothing taken, for a recipe that is locked, done or too dear.</returns>
    public bool TryCraft(string id)
    {
        // An unknown id gives a null status, which fails the pattern. Completion bars only a
        // recipe that is not repeatable.
        if (GetStatus(id) is not var (recipe, state) || !state.IsUnlocked || state.IsCompleted && !recipe.Repeatable)
            return false;
        // Paying is the last test, so an earlier refusal costs nothing.
        if (!InventoryManager.Ensure().TryPay(recipe.Costs, recipe.ProductOid))
            return false;
        // Recorded before the check, so that conditions which look at crafts can count this one.
        RecordCraft(recipe);
        CheckUnlockConditions();
        AchievementTrigger.OnAlchemyCrafted();
        return true;
    }

    public void CheckUnlockConditions()
    {
        foreach ((RecipeStaticData recipe, RecipeRuntimeState state) in GetAllStatuses())
        {
            // A recipe without conditions fails the pattern too, since null has no AreMet; it
            // stays locked until Unlock is called.
            if (state.IsUnlocked || recipe is not { StartUnlocked: false, UnlockConditions.AreMet: true })
                continue;
            state.IsUnlocked = true;
            Log.Info($"[AlchemyWorkshop] Recipe {recipe.Id} ({recipe.Name}) auto-unlocked!");
        }
    }

    public bool Unlock(string id)
    {
        if (GetRuntimeState(id) is not { } state)
            return false;
        state.IsUnlocked = true;
        return true;
    }

    public void PreloadRecipeIcons()
    {
        foreach (RecipeStaticData recipe in Recipes.Where(recipe => recipe.IconKey != "" && StateOf(recipe).IsUnlocked))
            AddressableSpriteLoader.Instance.Preload(recipe.IconKey);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (!Recipes.Any())
            Log.Warning("AlchemyWorkshopManager: no alchemyWorkshop config found in StaticJsonEntry.");
    }

    private static void RecordCraft(RecipeStaticData recipe)
    {
        if (recipe.Repeatable)
            StateOf(recipe).CraftCount++;
        else
            StateOf(recipe).IsCompleted = true;
    }
}
