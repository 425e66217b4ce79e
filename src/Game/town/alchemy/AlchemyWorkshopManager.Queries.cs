namespace Game;

// What any scene may ask about the recipes; none of it needs the manager.
public sealed partial class AlchemyWorkshopManager
{
    private const string SpiritIconPrefix = "SpiritIcons/";

    public static string GetUnlockKey(string id) => $"AlchemyWorkshop_{id}_Unlocked";

    public static string GetCompletedKey(string id) => $"AlchemyWorkshop_{id}_Completed";

    public static string GetCraftCountKey(string id) => $"AlchemyWorkshop_{id}_CraftCount";

    /// <summary>Whether the rule or feature of a recipe is switched on.</summary>
    public static bool IsCompleted(string id) => CommonMapDataApi.GetFlag(GetCompletedKey(id));

    public static bool HasCrafted(string id) => GetRuntimeState(id) is { IsCompleted: true } or { CraftCount: > 0 };

    /// <summary>Whether a recipe is still to be brewed for the first time, or to be found.</summary>
    public static bool HasWorkLeft => Recipes.Any(recipe => !recipe.Repeatable && !IsCompleted(recipe.Id));

    public static RecipeStaticData? GetStaticData(string id) => TownTables.Current.Recipes.GetValueOrDefault(id);

    /// <summary>Null for what is no recipe of the table.</summary>
    public static RecipeRuntimeState? GetRuntimeState(string id) => GetStaticData(id) is { } recipe ? StateOf(recipe) : null;

    public static Dictionary<string, RecipeRuntimeState> GetAllRuntimeStates() => Recipes.ToDictionary(recipe => recipe.Id, StateOf);

    /// <summary>Null when the save knows nothing of the recipe.</summary>
    public static RecipeRuntimeState? GetRuntimeStateFromStorage(string id) =>
        new RecipeRuntimeState(id) is { IsStored: true } state ? state : null;

    /// <summary>Only those of which the save knows.</summary>
    public static Dictionary<string, RecipeRuntimeState> GetRuntimeStatesFromStorage(IEnumerable<string> ids) =>
        ids.Distinct().Where(id => GetRuntimeStateFromStorage(id) is not null).ToDictionary(id => id, id => new RecipeRuntimeState(id));

    /// <summary>The recipe that wakes a spirit is known by showing that spirit's picture.</summary>
    public static bool TryGetSpiritOidFromIcon(string iconKey, out long oid)
    {
        oid = iconKey.StartsWith(SpiritIconPrefix, StringComparison.Ordinal)
            && long.TryParse(iconKey.AsSpan(SpiritIconPrefix.Length), out long named)
            ? Math.Max(0, named)
            : 0;
        return oid > 0;
    }

    public static RecipeStaticData? GetSpiritRecipe(long spiritOid) =>
        Recipes.LastOrDefault(recipe => TryGetSpiritOidFromIcon(recipe.IconKey, out long oid) && oid == spiritOid);

    public static bool IsSpiritUnlockRecipeCompleted(long spiritOid) => GetSpiritRecipe(spiritOid) is { } recipe && IsCompleted(recipe.Id);

    private static RecipeRuntimeState StateOf(RecipeStaticData recipe) => new(recipe.Id, recipe.StartUnlocked);
}
