/*
 * Holds the game's service calls to their exact form on the wire and to their behaviour when
 * replies are bad. The Endpoints table pairs each call with the request expected from it, and the
 * first test runs the rows in order against one GameServer. The second test starts many calls at
 * once against a server that gives them all the same reply. It then checks that none of them
 * faults and, for failures, that no verdict is true and the managers keep what they had.
 */
using System.Text.Json.Nodes;
using static HourGlassSpace.SpiritManager;

namespace Game.Tests.Service;

/// <summary>
/// The order of the rows in Endpoints may change freely, because the expected request number comes
/// from the position in the table. Arguments are chosen to differ where they could be mixed up:
/// startGame(1, 2, 3, ...) must send 3 as dungeonId, 1 as chaosLevel and 2 as curseLevel. The
/// server id 5000000000 does not fit into an int, so it also shows that the id stays a long all the
/// way.
/// </summary>
public sealed class EndpointTests
{
    private static DungeonApi Dungeons => DungeonApi.Instance;
    private static SpiritApi Spirits => SpiritApi.Instance;
    private static EmailModifyApi Mail => EmailModifyApi.Instance;
    private static InventoryModifyApi Inventory => InventoryModifyApi.Instance;
    private static TradeApi Trades => TradeApi.Instance;
    private static InventoryService Items => InventoryService.Instance;
    /// <summary>
    /// Each access parses a new item, so a call that changes its item cannot affect the next row or
    /// test. The count 4 appears on the wire as stockNum.
    /// </summary>
    private static ItemSO Potion => InventoryService.ParseToItemSO(210002, useable: true, count: 4, serverId: 9)!;

    /// <summary>A GET is written as its address, a POST as its path and its body without blanks and quotes.</summary>
    private static (Func<Task> Call, string Wire)[] Endpoints =>
    [
        (Dungeons.queryDungeonList, "/dungeonapi/queryDungeonList?"),
        (Dungeons.queryMagicScentList, "/dungeonapi/queryMagicScentList?"),
        (() => Dungeons.useMagicScent(3, 2), "/dungeonapi/queryMagicScentList {magicScentId:3,count:2}"),
        (() => Dungeons.queryReward(1), "/dungeonapi/queryReward {rewardId:1}"),
        (() => Dungeons.selectBuff("f", [new(5, 2)]), "/dungeonapi/selectBuff {faction:f,selectBuffList:[{oid:5,rarity:2}]}"),
        (() => DungeonSevice.Instance.startGame(1, 2, 3, [4], [5], [BuffType.FIRE], [new Item()]), "/dungeonapi/startGame {dungeonId:3,"
            + "chaosLevel:1,curseLevel:2,magicScentIdList:[4],spiritIdList:[5],buffTypeList:[4],selectedConsumableItemList:null}"),
        (() => Dungeons.resumeGame("d"), "/dungeonapi/resumeGame {dungeonId:d}"),
        (() => Dungeons.generateNextLevelInfo(1, true, 2, "f"),
            "/dungeonapi/generateCurrentLevelInfo {gameId:1,isDifficultyUp:true,roomId:2,faction:f}"),
        (Dungeons.queryUserInfo, "/dungeonapi/queryUserInfo {}"),
        (() => Dungeons.getRogueBuffList("瓶 1"), "/dungeonapi/getRogueBuffList?gameId=%e7%93%b6+1"),
        (() => Dungeons.SettleFinal(1, new CurrentGameData { GenerateActionProbability = 7 }, 2, 3, 4), "/dungeonapi/settleFinal {gameId:1,"
            + "type:2,settleType:3,completeStar:4,currentLevelRewards:{EnemyDungeonParams:[],EnemyHealthPointParams:[],"
            + "EnemyAttackPointParams:[],GenerateActionProbability:7,BuffTypeProbability:{},PrayerBuffTypeProbability:{},"
            + "BuffLogicTypeProbability:{},RarityProbability:{},ColorTypeProbability:{},NumberEffectProbability:{},"
            + "ItemRarityBasicProbability:{}}}"),
        (() => Dungeons.getSettlementTypeList("12"), "/dungeonapi/getSettlementTypeList?gameId=12"),
        (PlayerRecordApi.Instance.queryPlayerStatus, "/player/queryPlayerRecordStatus?"),
        (PlayerStatusApi.Instance.queryPlayerStatus, "/playerStatus/queryPlayerStatus?"),
        (localCollections.PlayerStatusApi.Instance.queryPlayerStatus, "/playerStatus/queryPlayerStatus?"),
        (HourGlassApi.Instance.obtainHourItems, "/hourGlass/obtainHourItems {}"),
        (HourGlassApi.Instance.upgradeHourItem, "/hourGlass/upgradeHourItems {}"),
        (Spirits.GetOwnerSpirits, "/spirit/ownerList?"),
        (() => Instance.UpgradeSpiritLevel(new SpiritSO { oId = 7, SpiritLevel = 4, Type = SpiritSO.SpiritType.LEGENDARY }, 3),
            "/spirit/upgradeLevel {oid:7,upgradeLevel:3,upgradeCount:7}"),
        (() => Spirits.CollectSpirit(7), "/spirit/collect {oid:7}"),
        (() => Spirits.GetDrawPool(PoolType.Normal), "/spirit/drawPool?poolType=Normal"),
        (() => Spirits.Draw(PoolType.Special, 10), "/spirit/Draw?poolType=Special&count=10"),
        (Spirits.GetDailySpirit, "/spirit/dailySpirit?"),
        (Spirits.GetDailySpiritReward, "/spirit/getDailySpiritReward?"),
        (Mail.queryEmail, "/email/queryEmail?"),
        (() => Mail.queryEmailDetails("m", false), "/email/queryEmailDetail {id:m,readed:false}"),
        (() => Mail.collectEmail("m"), "/email/collectEmail {id:m}"),
        (() => Mail.receiveEmail("m"), "/email/receiveEmailAttachment {id:m}"),
        (Mail.batchReceiveEmail, "/email/batchReceiveEmailAttachment {}"),
        (() => Mail.RemoveEmail("m"), "/email/removeEmail {emailIds:[m]}"),
        (() => Inventory.queryPlayerRoomInventory(2), "/inventory/queryRoomInventoryByCondition?type=2&thirdType="),
        (() => Inventory.queryDungeonInventory(2), "/inventory/queryDungeonInventoryByCondition?type=2"),
        (() => Items.useInventoryItem(Potion, 1), "/inventory/useRoomInventoryItem {serverId:9,stockNum:4,useNum:1,itemType:2}"),
        (() => Items.equipeInventoryItem(Potion), "/inventory/operateEquipeItem {serverId:9,itemType:2,goEquip:true}"),
        (() => Items.disEquipeInventoryItem(Potion), "/inventory/operateEquipeItem {serverId:9,itemType:2,goEquip:false}"),
        (() => Items.batchUseInventoryItem([Potion]),
            "/inventory/batchUseInventoryItem {UseList:[{serverId:210002,stockNum:4,useNum:1,itemType:2}]}"),
        (() => Items.batchEquipeInventoryItem([Potion]),
            "/inventory/batchEquipeInventoryItem {UseList:[{serverId:210002,itemType:2}],goEquip:true}"),
        (() => Items.batchDisEquipeInventoryItem([]), "/inventory/batchEquipeInventoryItem {UseList:[],goEquip:false}"),
        (() => Inventory.TriggerObtainItem(1, "t"), "/inventory/batchEquipeInventoryItem {id:1,type:t}"),
        (() => Trades.queryShopList("s"), "/trans/queryShopList?shopTag=s"),
        (() => Trades.doTrade("s", 1, 3), "/trans/doTrade {shopTag:s,oid:1,quantity:3}"),
        (() => Trades.queryTimeTrade("s"), "/trans/queryTimeTrade?shopTag=s"),
        (() => Trades.obtainTimeTrade("s", "t"), "/trans/obtainTimeTrade {shopTag:s,tradeId:t}"),
        (() => Trades.queryUpgradeListByShopTag("s"), "/trans/queryUpgradeDetailsByTag?shopTag=s"),
        (() => Trades.doUpgrade("s", 5_000_000_000, 1), "/trans/doUpgrade {shopTag:s,serverId:5000000000,type:1}"),
        (() => Trades.cancelTimeTrade("t"), "/trade/cancelTimeTrade {tradeId:t}"),
    ];

    /// <summary>
    /// Comparing text keeps the table short but has a limit: once the quotes are gone, a number and
    /// a string with the same digits look alike. The order of the fields in a body does matter.
    /// </summary>
    [Fact]
    public void Every_endpoint_has_its_form_on_the_wire()
    {
        using var service = new GameServer();
        // The table is built here, after the server has started, so the Instance properties it
        // reads are first asked within the running game.
        foreach ((int index, (Func<Task> call, string wire)) in Endpoints.Index())
        {
            // Each row has to send exactly one request, since the request number expected below
            // grows by one per row.
            service.Tell("null", call);

            LoopbackServer.Request sent = service.Server.Requests.Last();
            // A blank marks a POST row. An address cannot contain one, because blanks in a query
            // are encoded as plus signs: "瓶 1" is sent as %e7%93%b6+1.
            bool isPost = wire.Contains(' ');
            // Parsing and writing the JSON again removes its layout. A GET adds its raw body
            // instead, so a GET that sends any body fails the comparison.
            string body = isPost ? " " + JsonNode.Parse(sent.Body)!.ToJsonString().Replace("\"", "") : sent.Body;
            Assert.Equal(GameServer.BasePath + wire, sent.Url + body);
            // T and U are the token and the user id expected from the test server's session. A GET
            // has no Content-Type, and Join turns the missing header into empty text, which is why
            // its expected line ends with a blank.
            Assert.Equal(
                isPost ? $"POST T U {index + 1} application/json" : $"GET T U {index + 1} ",
                $"{sent.Method} "
                + string.Join(' ', new[] { "authorization", "userId", "requestId", "Content-Type" }.Select(sent.Headers.Get)));
        }
    }

    /// <summary>
    /// The rows with false are refusals, unreadable or empty replies, a server error and, as status
    /// 0, silence. The rows with true claim success but carry no data or data that does not fit,
    /// such as a number in place of a list, null entries or an object where a number belongs.
    /// </summary>
    [Theory]
    [InlineData(200, """{"isSuccess":false,"errCode":5,"errMsg":"no"}""", false)]
    [InlineData(200, """{"isSuccess":null}""", false)]
    [InlineData(200, "", false)]
    [InlineData(200, "<html>", false)]
    [InlineData(200, "[]", false)]
    [InlineData(500, "", false)]
    [InlineData(0, "never answered", false)]
    [InlineData(200, """{"isSuccess":true}""", true)]
    [InlineData(200, """{"isSuccess":true,"data":7}""", true)]
    [InlineData(200, """{"isSuccess":true,"data":[null,{"oid":1},"x"]}""", true)]
    [InlineData(200, """{"isSuccess":true,"data":[null,{"oid":1}]}""", true)]
    [InlineData(
        200, """{"isSuccess":true,"data":{"oid":1,"spiritList":[null],"buffList":[1],"restNum":"x","status":{"defense":[]}}}""", true)]
    public void No_reply_faults_a_caller_and_a_failure_is_never_a_success(int status, string body, bool claimsSuccess)
    {
        using var service = new GameServer();
        service.Game.ExpectsErrors = true;
        service.Server.Answer = _ => status == 0 ? null : (status, body);
        // Without a shorter limit the silent case would wait for the normal timeout of the client.
        if (status == 0)
            ServiceLocator.GetService<ApiSocket>()!.timeLimitSeconds = 0.2f;
        DungeonManager dungeons = new SceneObject().Add<DungeonManager>();
        EmailManager mail = new SceneObject().Add<EmailManager>();
        // Both references are kept so that the checks at the end can tell an untouched object from
        // an equal new one.
        Email read = mail.emailDetailsPresent = new Email();
        List<ItemSO> scents = dungeons.magicScentInfoSos;

        // The calls that report success as a bool are kept apart, because their results are
        // checked after the wait. All of them are started here, before any reply has been handled.
        Task<bool>[] verdicts =
        [
            DungeonSevice.Instance.useMagicScent(1, 1), Items.useInventoryItem(Potion, 1), Items.equipeInventoryItem(Potion),
            mail.queryEmail(), mail.queryEmailDetails("m", false), mail.RemoveEmail("m"), mail.batchReceiveAttachment(),
            HourGlassService.Instance.upgradeHourItem(), PlayerRecordService.UpdatePlayerProgress(),
        ];
        // WhenAll faults if a single one of its tasks does, so this wait is itself the check that
        // no caller gets an exception.
        service.Game.Await(Task.WhenAll(
        [
            .. verdicts, dungeons.queryDungeonList(), dungeons.queryMagicScentList(), DungeonSevice.Instance.resumeGame("d"),
            DungeonSevice.Instance.GenerateNextLevelInfo(1, false, 1, ""), GameService.Instance.openReward(1),
            GameService.Instance.selectBuff("", []), GameService.Instance.queryDungeonInventory(ItemTypeEnum.OTHER),
            SettlementService.Instance.SettleFinal(1, new(), 3, 1, 0), Items.queryInventoryPlayerRoom(ItemTypeEnum.OTHER),
            mail.collectEmail(read), mail.receiveAttachment(read), Instance.GetSpiritList(), Instance.GetPool(PoolType.Normal),
            Instance.GetDrawSpiritList(PoolType.Normal, 1), Instance.GetDailySpirit(), Instance.GetDailySpiritReward(),
            HourGlassService.Instance.obtainHourItem(), PlayerStatusService.QueryPlayerStatus(),
        ]));

        // For these replies only the absence of a fault is required. Whether a call may report
        // success depends on how much of the data it needs, so no verdict is demanded.
        if (claimsSuccess)
            return;
        // Every task has finished by now, so reading Result does not block.
        Assert.DoesNotContain(verdicts, verdict => verdict.Result);
        // After a failed query the mail that was open stays open, and the list of scents is still
        // the same object, neither cleared nor replaced.
        Assert.Same(read, mail.emailDetailsPresent);
        Assert.Same(scents, dungeons.magicScentInfoSos);
    }
}
