/*
 * Maps the dungeon operations to the service's paths and to the keys under which it takes their
 * values. Every method hands its path and pairs to Get or Post of ServiceApi, which completes with
 * the socket's answer, or with null at once when there is no socket or no user information.
 * Arguments are passed on unchecked, so callers must test the reply for null and keep ids valid
 * themselves.
 */
namespace apiCollections;

public sealed class DungeonApi : ServiceApi<DungeonApi>
{
    public Task<ServiceReply?> queryDungeonList() => Get("/dungeonapi/queryDungeonList");

    /// <summary>
    /// Shares its path with useMagicScent; only the verb tells reading the list from using a scent.
    /// </summary>
    public Task<ServiceReply?> queryMagicScentList() => Get("/dungeonapi/queryMagicScentList");

    // The service takes a use on the list's own path.
    public Task<ServiceReply?> useMagicScent(int magicScentId, int count) =>
        Post("/dungeonapi/queryMagicScentList", ("magicScentId", magicScentId), ("count", count));

    public Task<ServiceReply?> queryReward(int rewardId) => Post("/dungeonapi/queryReward", ("rewardId", rewardId));

    /// <summary>
    /// The list travels as "selectBuffList", not under the parameter's name.
    /// </summary>
    public Task<ServiceReply?> selectBuff(string faction, List<SelectBuffParam> buffList) =>
        Post("/dungeonapi/selectBuff", ("faction", faction), ("selectBuffList", buffList));

    /// <summary>The service expects the key of the items, and null under it.</summary>
    public Task<ServiceReply?> startGame(
        int dungeonId, int chaosLevel, int curseLevel, List<int> magicScentIdList, List<int> spiritIdList, List<BuffType> buffTypeList,
        List<Item> selectedConsumableItemList) => Post(
        "/dungeonapi/startGame", ("dungeonId", dungeonId), ("chaosLevel", chaosLevel), ("curseLevel", curseLevel),
        ("magicScentIdList", magicScentIdList), ("spiritIdList", spiritIdList), ("buffTypeList", buffTypeList),
        ("selectedConsumableItemList", null));

    /// <summary>
    /// Here dungeonId is text, while startGame sends it as a number.
    /// </summary>
    public Task<ServiceReply?> resumeGame(string dungeonId) => Post("/dungeonapi/resumeGame", ("dungeonId", dungeonId));

    /// <summary>
    /// The path says "Current" where the method says "Next"; the service sees only the path.
    /// </summary>
    public Task<ServiceReply?> generateNextLevelInfo(int gameId, bool isDifficultyUp, int roomId, string faction) => Post(
        "/dungeonapi/generateCurrentLevelInfo",
        ("gameId", gameId), ("isDifficultyUp", isDifficultyUp), ("roomId", roomId), ("faction", faction));

    public Task<ServiceReply?> queryUserInfo() => Post("/dungeonapi/queryUserInfo");

    /// <summary>
    /// Takes gameId as text, as getSettlementTypeList does, whereas SettleFinal and
    /// generateNextLevelInfo take a number.
    /// </summary>
    public Task<ServiceReply?> getRogueBuffList(string gameId) => Get("/dungeonapi/getRogueBuffList", ("gameId", gameId));

    /// <summary>
    /// The whole of currentGameData goes out under "currentLevelRewards".
    /// </summary>
    public Task<ServiceReply?> SettleFinal(int gameId, CurrentGameData currentGameData, int type, int settleType, int completeStar) => Post(
        "/dungeonapi/settleFinal", ("gameId", gameId), ("type", type), ("settleType", settleType), ("completeStar", completeStar),
        ("currentLevelRewards", currentGameData));

    public Task<ServiceReply?> getSettlementTypeList(string gameId) => Get("/dungeonapi/getSettlementTypeList", ("gameId", gameId));
}
