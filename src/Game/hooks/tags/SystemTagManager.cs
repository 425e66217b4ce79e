namespace RogueFramework;

/// <summary>
/// Keeps blessings out of the offers until they can do something for the player. A tag unlocks its blessings while the player
/// owns one of its key blessings or a mark of one of its number types, or once its recipe is completed.
/// </summary>
public sealed class SystemTagManager : GameManagerBase<SystemTagManager>
{
    public const string CONFIG_PATH = "buffPoolConfig";

    // Tags that marks keep active are never in here: they are asked for each time.
    private readonly HashSet<string> activeTags = [];
    private List<SystemTagEntry> entries = [];
    private ILookup<int, string> lockedToTags = Array.Empty<string>().ToLookup(_ => 0);
    private ILookup<string, NumberType> tagToKeyNumberTypes = Array.Empty<NumberType>().ToLookup(_ => "");
    private Task? loadConfigTask;

    public static SystemTagManager Current => Instance;

    public bool IsInitialized { get; private set; }

    /// <summary>The manager with its table and only the tags of completed recipes. One is made when the scene has none.</summary>
    public static async Task<SystemTagManager> EnsureReadyAsync()
    {
        SystemTagManager manager = InstanceOrNull is { } known ? known : new SceneObject(nameof(SystemTagManager)).Add<SystemTagManager>();
        manager.Reset();
        await manager.LoadConfigAsync();
        manager.InitializeRecipeBasedTags();
        return manager;
    }

    /// <summary>Callers share a load that is under way. After a failure nothing is locked, and the next call tries again.</summary>
    public Task LoadConfigAsync()
    {
        if (!IsInitialized && loadConfigTask is not { IsCompleted: false })
            loadConfigTask = LoadConfigInternalAsync();
        return loadConfigTask!;
    }

    public void Reset()
    {
        activeTags.Clear();
        Log.Info("[SystemTagManager] All tags reset");
    }

    public void OnBuffObtained(int oid)
    {
        foreach (SystemTagEntry tag in entries)
        {
            if (tag.KeyOids.Contains(oid) && activeTags.Add(tag.TagId))
                Log.Info($"[SystemTagManager] Tag '{tag.TagId}' activated by Key buff {oid}");
        }
    }

    /// <summary>Called once the blessing has left the owned ones.</summary>
    public void OnBuffRemoved(int oid)
    {
        foreach (SystemTagEntry tag in entries)
        {
            if (tag.KeyOids.Contains(oid) && !tag.KeyOids.Exists(PlayerOwnsBuffOid) && activeTags.Remove(tag.TagId))
                Log.Info($"[SystemTagManager] Tag '{tag.TagId}' deactivated - no Keys remaining");
        }
    }

    public bool IsTagActive(string tagId) => activeTags.Contains(tagId) || PlayerOwnsConfiguredNumberType(tagId);

    public bool IsBuffLocked(int oid) => lockedToTags.Contains(oid) && !lockedToTags[oid].Any(IsTagActive);

    public HashSet<string> GetActiveTags() => [.. entries.Select(tag => tag.TagId).Where(IsTagActive)];

    /// <summary>The blessings that have a lock and are open now.</summary>
    public HashSet<int> GetAvailableLockedOids() => [.. lockedToTags.Select(locks => locks.Key).Where(oid => !IsBuffLocked(oid))];

    public bool PlayerOwnsBuffOid(int oid) => GamePlayInfo.CurrentOrNull?.HasOwnedBuffOid(oid) ?? false;

    public bool PlayerOwnsConfiguredNumberType(string tagId) =>
        tagToKeyNumberTypes.Contains(tagId) && GamePlayInfo.CurrentOrNull is { } run && run.RunMarkEntities.Exists(mark =>
            mark.markType == MarkType.Number
            && NumberTypeSemantics.TryGetActiveType(mark.numberType, out NumberType type)
            && tagToKeyNumberTypes[tagId].Contains(type));

    protected override async Task OnStartAsync()
    {
        if (IsInitialized)
            return;
        Reset();
        await LoadConfigAsync();
        // A restored run may have had its blessings back before the table was there.
        foreach (RogueBuffBase owned in GamePlayInfo.CurrentOrNull?.OwnedBuffs ?? [])
            OnBuffObtained(owned.oId);
    }

    private async Task LoadConfigInternalAsync()
    {
        try
        {
            if (await ConfigText.LoadAsync(CONFIG_PATH) is not { } text)
            {
                Log.Warning("[SystemTagManager] Failed to load buffPoolConfig, using empty config");
                return;
            }
            BuildLookupTables(GameJson.ReadShared<SystemTagConfigRoot>(text).SystemTags);
            InitializeRecipeBasedTags();
            IsInitialized = true;
            Log.Info($"[SystemTagManager] Loaded {entries.Count} system tags");
        }
        catch (Exception failure)
        {
            Log.Error($"[SystemTagManager] Error loading config: {failure}");
            BuildLookupTables([]);
        }
    }

    private void BuildLookupTables(List<SystemTagEntry> table)
    {
        entries = table;
        lockedToTags =
            table.SelectMany(tag => tag.LockedOids, (tag, oid) => (oid, tag.TagId)).ToLookup(pair => pair.oid, pair => pair.TagId);
        tagToKeyNumberTypes = table.SelectMany(KeyNumberTypesOf, (tag, type) => (tag.TagId, type))
            .ToLookup(pair => pair.TagId, pair => pair.type);
    }

    private static IEnumerable<NumberType> KeyNumberTypesOf(SystemTagEntry tag)
    {
        foreach (string name in tag.KeyNumberTypes)
        {
            if (Enum.TryParse(name, ignoreCase: true, out NumberType type) && Enum.IsDefined(type) && type != NumberType.Normal)
                yield return type;
            else
                Log.Warning($"[SystemTagManager] Invalid keyNumberType '{name}' for tag '{tag.TagId}', ignoring");
        }
    }

    private void InitializeRecipeBasedTags()
    {
        foreach (SystemTagEntry tag in entries)
        {
            if (!string.IsNullOrEmpty(tag.RecipeKey) && AlchemyWorkshopManager.IsCompleted(tag.RecipeKey) && activeTags.Add(tag.TagId))
                Log.Info($"[SystemTagManager] Tag '{tag.TagId}' activated by recipe {tag.RecipeKey}");
        }
    }
}
