/*
 * Loads the static tables, the storylets and the user's save side by side, then runs the steps
 * that build on them in a fixed order. Tables, story engine, firing queue and the story switch are
 * held in GameLocal values that the story methods of this class share. Code that reads a table
 * before InitializeAsync has ended finds it empty.
 */
namespace DailyScript.LoadingScript;

/// <summary>Holds the static tables, empty until <see cref="InitializeAsync"/> has run, and tells the story at its moments.</summary>
public static partial class DataMgr
{
    /// <summary>
    /// The mere presence of this key says that the gem was given; its value is not read here.
    /// </summary>
    private const string InitialSecretGemMarker = "Grant_InitialSecretGem";
    private const float AutoSaveSeconds = 5;

    private static readonly GameLocal<Tables> tables = new(() => new Tables());
    /// <summary>
    /// Built on the same repository object that InitializeAsync loads the storylets into.
    /// </summary>
    private static readonly GameLocal<StoryEngine> engine = new(() => new StoryEngine(StoryRepository, NarrativeDataBlackboard.Instance));
    /// <summary>
    /// FireAsync queues each telling here, and StoriesEndAsync queues an empty job to learn when
    /// those before it are over.
    /// </summary>
    private static readonly GameLocal<OneAtATime> firings = new(() => new OneAtATime());
    private static readonly GameLocal<bool> hasToldEverything = new(() => false);

    public static StaticItemRepo StaticItem => tables.Value.Items;

    public static StaticCatalogEntryRepo CatalogEntry => tables.Value.Catalog;

    public static StaticAchievementRepo StaticAchievement => tables.Value.Achievements;

    public static StaticSpiritRepo StaticSpirit => tables.Value.Spirits;

    public static StaticMagicScentRepo StaticMagicScent => tables.Value.MagicScents;

    public static StaticJsonEntryRepo StaticJsonEntry => tables.Value.Town;

    public static StaticCodexEntryRepo CodexEntry => tables.Value.Codex;

    public static StoryRepository StoryRepository => tables.Value.Storylets;

    /// <summary>Fails when one of its loads fails; the others stay usable.</summary>
    public static async Task InitializeAsync()
    {
        // WhenAll lets all nine tasks finish before it throws, so a single failure skips every
        // step below without stopping the other loads.
        await Task.WhenAll(
            StaticItem.LoadAsync(), CatalogEntry.LoadAsync(), StaticAchievement.LoadAsync(), StaticSpirit.LoadAsync(),
            StaticMagicScent.LoadAsync(), StaticJsonEntry.LoadAsync(), CodexEntry.LoadAsync(),
            StoryRepository.LoadAllAsync("Storylets", clearExisting: true), InitializeUserSaveData());
        ProgressRepair.Apply();
        SpiritCollecService.CustomUnlockEvaluator = spirit => AlchemyWorkshopManager.IsSpiritUnlockRecipeCompleted(spirit.oid);
        // Before the trigger, so that the achievement for all others is announced after the last of them.
        AchievementToast.SubscribeToEvents();
        AchievementTrigger.Init();
        InventoryManager.Ensure();
        GrantInitialSecretGemIfNeeded();
        // Comes after the gift, so that a gem added just now is among the owned items.
        UserItemService.SyncOwnedItemsToCatalog();
    }

    // As a task, so that its failure waits for the tables as theirs do.
    private static async Task InitializeUserSaveData() => SaveController.Init(AutoSaveSeconds);

    /// <summary>
    /// The marker is set only after the item was added: if adding throws, no marker is left and the
    /// next start tries again. The exception is logged and goes no further, so the rest of the
    /// initialization still runs.
    /// </summary>
    private static void GrantInitialSecretGemIfNeeded()
    {
        if (CommonMapDataApi.HasKey(InitialSecretGemMarker))
            return;
        try
        {
            UserItemService.AddUserItem(Currencies.SecretGemOid, 1);
            CommonMapDataApi.SetString(InitialSecretGemMarker, "1");
            CommonMapDataApi.SaveDelay();
            Log.Info("[初始道具补发] 已发放初始秘源宝石(300020) x1");
        }
        catch (Exception failure)
        {
            Log.Error("[初始道具补发] 秘源宝石(300020)发放失败，下次启动重试", failure);
        }
    }

    /// <summary>
    /// One object holds all tables, so they are made and replaced together. The constructors only
    /// name the texts; rows come with each LoadAsync.
    /// </summary>
    private sealed class Tables
    {
        public readonly StaticItemRepo Items = new(StaticTableTexts.Items);
        public readonly StaticCatalogEntryRepo Catalog = new(StaticTableTexts.Catalog);
        public readonly StaticAchievementRepo Achievements = new(StaticTableTexts.Achievements);
        public readonly StaticSpiritRepo Spirits = new(StaticTableTexts.Spirits);
        public readonly StaticMagicScentRepo MagicScents = new(StaticTableTexts.MagicScents);
        public readonly StaticJsonEntryRepo Town = new(StaticTableTexts.Town);
        public readonly StaticCodexEntryRepo Codex = new(StaticTableTexts.Codex);
        public readonly StoryRepository Storylets = new();
    }
}
