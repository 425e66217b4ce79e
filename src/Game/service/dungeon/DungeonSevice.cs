/*
 * Sends dungeon, scent and run requests through DungeonApi and unwraps the replies. The two
 * queries turn records into definitions and push them into DungeonManager; resumeGame feeds
 * GameInfoManager instead. The other calls only pass the reply to Response.Succeeded, and of these
 * useMagicScent alone returns the outcome.
 */
namespace dungeonMain;

/// <summary>
/// Asks the game service about dungeons and scents for the <see cref="DungeonManager"/>. A failure leaves its lists alone.
/// </summary>
public sealed class DungeonSevice
{
    public static DungeonSevice Instance { get; } = new();

    private static DungeonApi Api => DungeonApi.Instance;

    public async Task queryDungeonList()
    {
        PlayerDungeonInfo? sent = Response.Unwrap(await Api.queryDungeonList(), reply => reply.DataTo<PlayerDungeonInfo>(), "dungeon ");
        // The manager is looked up after the await, since it may have gone while the request was
        // under way.
        if (sent is null || DungeonManager.InstanceOrNull is not { } manager)
            return;
        // An absent list stays null and leaves the manager's list as it was, while an empty one
        // replaces it and so clears it.
        manager.syncDungeonInfoSO(DefinitionsOf(sent.mainDungeonList), DungeonManager.MainDungeons);
        manager.syncDungeonInfoSO(DefinitionsOf(sent.weekDungeonList), DungeonManager.WeekDungeons);
        manager.syncDungeonInfoSO(DefinitionsOf(sent.expeditionDungeonList), DungeonManager.ExpeditionDungeons);
    }

    public async Task queryMagicScentList()
    {
        List<Item?>? sent = Response.Unwrap(await Api.queryMagicScentList(), reply => reply.DataTo<List<Item?>>());
        if (sent is not null && DungeonManager.InstanceOrNull is { } manager)
            manager.syncMagicScentInfoSO(InventoryService.DefinitionsOf(sent));
    }

    public async Task<bool> useMagicScent(int magicScentId, int count) => Response.Succeeded(await Api.useMagicScent(magicScentId, count));

    /// <summary>
    /// The API takes dungeonId first, whereas this method takes it third. All three leading
    /// arguments are integers, so the compiler would not notice a swap.
    /// </summary>
    public async Task startGame(
        int chaosLevel, int curseLevel, int dungeonId, List<int> magicScentIdList, List<int> spiritIdList, List<BuffType> buffTypeList,
        List<Item> selectedConsumableItemList) => Response.Succeeded(
        await Api.startGame(dungeonId, chaosLevel, curseLevel, magicScentIdList, spiritIdList, buffTypeList, selectedConsumableItemList));

    public async Task resumeGame(string dungeonId) =>
        GameInfoManager.Ensure().syncGamePlayInfo(Response.Unwrap(await Api.resumeGame(dungeonId), reply => reply.data));

    public async Task GenerateNextLevelInfo(int gameId, bool isDifficultyUp, int roomId, string faction) =>
        Response.Succeeded(await Api.generateNextLevelInfo(gameId, isDifficultyUp, roomId, faction));

    /// <summary>
    /// Drops null entries and dungeons without a definition: of three records, one null and one
    /// with an unknown oid, a single definition remains.
    /// </summary>
    private static List<DungeonInfoSO>? DefinitionsOf(List<Dungeon?>? dungeons) =>
        dungeons?.Select(dungeon => dungeon?.ToDefinition()).OfType<DungeonInfoSO>().ToList();
}
