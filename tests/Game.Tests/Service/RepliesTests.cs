/*
 * Checks what the game makes of the replies it gets and what it does without a service. Most tests
 * let a GameServer or a hand-made reply answer one call, then read the resulting items, lists,
 * labels or logged errors. Others cover the clock and countdown, cloud accounts, the mock client,
 * shop offers, a whole run with and without an address, and the opening of the town. The two
 * nested classes at the end stand in for the network and the cloud provider and record what
 * reaches them.
 */
using System.Text.Json.Nodes;

namespace Game.Tests.Service;

public sealed class RepliesTests
{
    /// <summary>
    /// An item with all the fields the parser is given here. The tests place it inside larger
    /// replies, and an entry with only the same oid is not enough to be accepted.
    /// </summary>
    private const string Gold = """{"name":"x","isValid":true,"oid":300019,"num":5,"isEquipped":false,"itemType":3}""";

    /// <summary>
    /// 1000000 is the first code shown to the player, and 999999 is still logged. A code may come
    /// as a number or as text, and text that is no number is logged too.
    /// </summary>
    [Theory]
    [InlineData("\"1000000\"", true)]
    [InlineData("1999999", true)]
    [InlineData("999999", false)]
    [InlineData("\"busy\"", false)]
    public void An_error_that_is_meant_for_the_player_is_shown_and_any_other_is_logged(string code, bool isShown)
    {
        using var game = new ScreenGame { ExpectsErrors = true };
        // The code is inserted as it stands, so the quotes in the test data decide whether the
        // JSON holds a string or a number.
        var reply = new ServiceReply { ["responseData"] = $$"""{"isSuccess":false,"errCode":{{code}},"errMsg":"M"}""" };

        Assert.False(Response.HandleDictionaryResponse<bool>(reply));
        game.Step(10);

        Assert.Equal(isShown, game.App.Scenes.Find<ErrorPanelCtrl>() != null);
        // The log shows the code without the quotes of its JSON form. An error shown in the panel
        // must not be logged as well.
        Assert.Equal(isShown ? [] : [$"发生错误 错误码:{code.Trim('"')} 错误信息:M "], game.Errors);
    }

    [Fact]
    public void Lists_that_are_sent_replace_the_managers_and_unknown_entries_are_left_out()
    {
        using var service = new GameServer();
        service.Game.ExpectsErrors = true;
        // Only 7 gets a definition, so the entry with oid 8 is unknown and has to be dropped.
        Assets.Put("7", new DungeonInfoSO { oId = 7 });
        DungeonManager manager = new SceneObject().Add<DungeonManager>();
        // Both fields point to the same list with one entry. This makes a difference between
        // replacing a list and clearing it in place visible.
        manager.weekDungeonList = manager.expeditionDungeonList = [new DungeonInfoSO()];

        service.Tell(
            """{"mainDungeonList":[{"oid":7,"dungeonId":3,"completeStar":2},{"oid":8}],"weekDungeonList":[]}""", manager.queryDungeonList);
        service.Tell("""[{"oid":210002,"num":4},{"oid":1}]""", manager.queryMagicScentList);

        Assert.Equal([(3L, 2)], manager.mainDungeonList.Select(dungeon => (dungeon.serverId, dungeon.completeStar)));
        // The week list was sent empty and becomes empty. The expedition list was not sent and
        // keeps its entry, which it would lose if the shared list had been cleared.
        Assert.Equal((0, 1), (manager.weekDungeonList.Count, manager.expeditionDungeonList.Count));
        Assert.Equal([(4, true)], manager.magicScentInfoSos.Select(scent => (scent.collapseNum, scent.useable)));
    }

    [Fact]
    public void A_blessing_takes_the_services_rarity_as_a_copy()
    {
        using var service = new GameServer();
        List<RogueBuffBase> sent =
            service.Ask("""{"buffList":[{"oid":530000,"rarity":4}]}""", () => GameService.Instance.selectBuff("", []));
        Assert.Equal(RogueBuffRarity.Legendary, sent.Single().buffRarity);
        // The definition keeps its own rarity. Had the reply been written into it, every later
        // blessing with this oid would be legendary.
        Assert.Equal(RogueBuffRarity.Common, BattleArena.Blessing(530000).buffRarity);
    }

    [Fact]
    public void Items_spirits_and_mail_become_the_games_definitions()
    {
        using var service = new GameServer();
        service.Game.ExpectsErrors = true;
        EmailManager mail = new SceneObject().Add<EmailManager>();

        ItemSO gold = service.Ask($"[{Gold}]", HourGlassService.Instance.obtainHourItem)!.Single();
        Assert.Equal(5, gold.collapseNum);
        // The amount left is taken from restNum in the reply: 5 becomes 3.
        Assert.True(service.Ask("""{"restNum":3}""", () => InventoryService.Instance.useInventoryItem(gold, 2)));
        Assert.Equal(3, gold.collapseNum);
        // Here one incomplete entry empties the whole result, including the valid item before it,
        // unlike the lists above where only the unknown entry is left out.
        Assert.Empty(InventoryService.ParseToItemsSOList(JsonNode.Parse($$"""[{{Gold}}, {"oid":300019}]""")!.AsArray()));

        // The key is accepted as "OID" as well as "oid". The unknown spirit is dropped, and a
        // count that was not sent is 0.
        DrawResult draw = service.Ask(
            """{"spiritList":[{"OID":610000,"spiritLevel":3},{"oid":1}],"spiritDustCount":2}""",
            () => SpiritManager.Instance.GetDrawSpiritList(SpiritManager.PoolType.Special, 10));
        Assert.Equal((3, 2, 0), (draw.SpiritList.Single().SpiritLevel, draw.SpiritDustCount, draw.GemCount));

        Assert.True(service.Ask(
            """{"id":"m","received":true,"attachmentArray":[{"oid":300019,"num":9},{"oid":1}]}""",
            () => mail.queryEmailDetails("m", false)));
        // The received mark is sent once for the mail and has to reach its attachment.
        Assert.Equal([(9, true)], mail.emailDetailsPresent!.attachments.Select(item => (item.collapseNum, item.received)));
    }

    [Theory]
    [InlineData("""{"serverTime":1000000}""", "服务端时间")]
    [InlineData("{}", "本地时间")]
    [InlineData("<html>", "本地时间")]
    public void The_clock_follows_the_server_only_when_it_has_told_a_time(string body, string source)
    {
        using var service = new GameServer();
        // Other addresses answer 404, so a time can come only from this one path.
        service.Server.Answer = request => (request.Url == "/api/getServerTime" ? 200 : 404, body);
        ServerTimeManager clock = new SceneObject().Add<ServerTimeManager>();

        service.Game.Await(new SceneObject().Add<StartupTimeSyncer>().SyncServerTime());
        service.Game.Step(seconds: 30);
        // The device's clock moves on by 100 s, and regaining the focus follows. With the 30 s
        // played before, a server time of 1000000 has to read 1000130.
        service.Game.App.Clock.UtcShift = TimeSpan.FromSeconds(100);
        service.Game.App.GainFocus();

        Assert.Equal(source, clock.GetTimeSourceLabel());
        // Without a time from the server, the clock must not arrive at the server's value.
        Assert.Equal(source == "服务端时间", clock.GetServerNow() == 1_000_130);
    }

    [Fact]
    public void A_countdown_shows_what_is_left_and_ends_once_even_if_its_action_fails()
    {
        using var game = new ScreenGame { ExpectsErrors = true };
        new SceneObject().Add<ServerTimeManager>().SyncServerTime(1000);
        Label label = ScreenGame.Page.Label("Left", Zone.Whole, Lettering.Body);
        // 90062 s are 1 day, 1 hour, 1 minute and 2 seconds. The action throws on purpose, so each
        // time it runs leaves one error in the log.
        new SceneObject().Add<CountdownManager>().AddTimer(1000 + 90062, label, () => throw new InvalidOperationException());

        game.Step(seconds: 1.5f);
        // After 1.5 s the clock reads 1001 in whole seconds, which leaves 90061 s.
        Assert.Equal("01天 01:01:01", label.Text);
        game.Step(seconds: 90002);
        // 90003 whole seconds have passed, so 59 are left, and the part for the days disappears
        // once it is zero.
        Assert.Equal("00:00:59", label.Text);
        // Three frames of a minute each run well past the end. The timer has to be gone after the
        // first of them, or the action would fail again and raise the count of errors.
        game.Step(3, 60);
        Assert.Equal(("00:00:00", 1), (label.Text, game.Errors.Count()));
    }

    /// <summary>
    /// With an empty client id the sign-in is not attempted, so nothing is logged. With all
    /// settings the provider refuses, and the password in its message has to be masked.
    /// </summary>
    [Theory]
    [InlineData("", null)]
    [InlineData("pool", "Cloud Authentication Error: wrong password ***")]
    public void A_cloud_sign_in_needs_all_its_settings_and_logs_no_secret(string clientId, string? error)
    {
        using var game = new TestGame { ExpectsErrors = true };
        ServiceLocator.RegisterService<ICloudIdentityProvider>(new RefusingProvider());

        // Adding the component with its settings is all it takes: the sign-in starts without a
        // further call.
        new SceneObject().Add<CloudSignIn>(signIn =>
        {
            signIn.Region = signIn.Username = "set";
            signIn.ClientId = clientId;
            signIn.Password = "hunter2";
        });

        Assert.Equal(error, game.Errors.SingleOrDefault());
    }

    [Fact]
    public void A_cloud_sign_up_sends_the_address_with_the_user()
    {
        using var game = new TestGame();
        var provider = new RefusingProvider();
        ServiceLocator.RegisterService<ICloudIdentityProvider>(provider);

        new SceneObject().Add<CloudSignUp>(signUp =>
        {
            signUp.Region = signUp.ClientId = signUp.Password = "set";
            signUp.Username = "ann";
            signUp.Email = "ann@example.org";
        });

        // The address has to arrive as the "email" attribute, which the provider below reads by
        // that key.
        Assert.Equal([("ann", "ann@example.org")], provider.SignedUp);
    }

    [Fact]
    public void What_the_hourglass_has_gathered_is_shown()
    {
        using var service = new GameServer();
        service.Game.Load(ScreenScene.EmptyScreen);
        service.Server.Answer = _ => (200, $$"""{"isSuccess":true,"data":[{{Gold}}]}""");

        new SceneObject().Add<HourGlassManager>().ObtainResource();

        // The reply arrives some frames later, so the test plays on until the panel with the items
        // exists.
        service.Game.Until(() => service.Game.App.Scenes.Find<ItemSlotShowUICtrl>() != null);
    }

    [Fact]
    public void The_mock_client_takes_the_real_ones_place_and_answers_without_a_request()
    {
        using var service = new GameServer();
        ServiceReply? reply = null;

        // The first argument is evaluated first, so the mock's Instance has been asked for before
        // the service is looked up.
        Assert.Same(MockApiSocket.Instance, ServiceLocator.GetService<ApiSocket>());
        MockApiSocket.Instance.ApiCallObjectPost(
            "/ma/track/reportBatch", new ServiceReply { ["events"] = new int[3] }, sent => reply = sent);

        // The answer is already there when the call returns, as no frame is played in between.
        // Three events went in, so three are accepted.
        Assert.Equal(3, (int)Response.HandleDictionaryResponse<JsonNode>(reply)!["acceptedCount"]!);
        Assert.Empty(service.Server.Requests);
    }

    [Fact]
    public void A_trade_table_lists_first_what_the_player_can_pay_for()
    {
        using var game = new TestGame();
        StartUp.LoadAll();
        // 25 gold pay for two pieces at 10, for none at 30, and for the one at 1.
        UserItemService.AddUserItem(Currencies.GoldOid, 25);
        FactoryMaterialManager factory = new SceneObject().Add<FactoryMaterialManager>();
        factory.shopItemModels =
            [Offer(1, stock: 5, price: 10), Offer(2, stock: 5, price: 30), Offer(3, ShopItemModel.Unlimited, price: 1)];

        factory.OpenTableSync();

        // One of five is already bought, which leaves 4, and the unlimited offer keeps -1. Offer 3
        // comes before offer 2 although both have a buyAbleNum of 0, so the order depends on
        // whether the price can be paid and not on that number.
        Assert.Equal(
            [(1, 4, 2), (3, -1, 0), (2, 4, 0)],
            factory.shopItemModels.Select(offer => (offer.shopItem.oId, offer.avaliableQuantity, offer.buyAbleNum)));

        static ShopItemModel Offer(int oid, int stock, int price) => new()
        {
            shopItem = new ItemSO { oId = oid },
            maxStock = stock,
            boughtQuantity = 1,
            priceList = [new ItemSO { oId = Currencies.GoldOid, collapseNum = price }],
        };
    }

    /// <summary>
    /// Level 1 has a price of its own, 10. Level 2 has none and keeps the general price of 5. Level
    /// 4 lies beyond the last listed level, 3, so nothing is on offer any more.
    /// </summary>
    [Theory]
    [InlineData(1, 10, 1)]
    [InlineData(2, 5, 1)]
    [InlineData(4, 5, 0)]
    public void An_upgrade_costs_the_price_of_its_level_and_ends_after_the_last(int level, int price, int onOffer)
    {
        var offer = new ShopItemModel
        {
            shopItem = new ItemSO(),
            buyAbleNum = 1,
            priceList = Price(5),
            priceListWithTargetLevel = { [1] = Price(10), [3] = Price(30) },
        };
        offer.LoadUpgradePriceList(level);
        Assert.Equal((price, onOffer), (offer.priceList.Single().collapseNum, offer.buyAbleNum));

        static List<ItemSO> Price(int gold) => [new ItemSO { oId = Currencies.GoldOid, collapseNum = gold }];
    }

    [Fact]
    public void Without_an_address_a_whole_run_opens_no_connection_and_plays_as_with_one()
    {
        var network = new CountingNetwork();
        RunReport offline;
        // The offline game is disposed before the next one starts, so the two runs never exist
        // side by side.
        using (var game = new TestGame(new AppOptions { Network = network }))
            offline = game.PlayStrongRun();
        using var collector = new Collector();
        using TestGame online = collector.StartGame();
        using var service = new LoopbackServer { Answer = _ => (200, """{"isSuccess":true}""") };
        // The address is set after the game has started and before the run begins, so this run
        // plays with a service.
        Preferences.SetString(ServiceSettings.HostKey, service.Address);

        RunReport served = online.PlayStrongRun();

        // The reports are compared as records, field by field. The seconds are levelled first,
        // because waiting for replies may shift them, and they get a tolerance of their own in the
        // next check.
        Assert.Equal(offline, served with { Seconds = offline.Seconds });
        Assert.Equal(offline.Seconds, served.Seconds, tolerance: 1f);
        Assert.Equal(0, network.Requests);
        // The second run must really have sent something, or equal reports would prove nothing.
        Assert.NotEmpty(collector.Requests);
    }

    [Fact]
    public void The_town_asks_for_dungeons_and_scents_and_opens_although_one_answer_fails()
    {
        using var service = new GameServer();
        // The scents get a good answer and everything else a server error, so the failed dungeon
        // list must hold up neither the scents nor the scene.
        service.Server.Answer = request =>
            request.Url.Contains("MagicScent") ? (200, """{"isSuccess":true,"data":[{"oid":300019,"num":4}]}""") : (500, "");
        service.Game.ExpectsErrors = true;
        SampleRun.Start();

        service.Game.App.Scenes.Load(nameof(SceneName.MyRoomScene));
        // Waiting for the amount of 4 from the reply makes sure that the scents came from the
        // service.
        service.Game.Until(() => DungeonManager.InstanceOrNull is { magicScentInfoSos: [{ collapseNum: 4 }] });
        service.Game.Until(() => service.Game.App.Scenes.Find<CameraDirector>() != null);

        Assert.Contains(service.Server.Requests, request => request.Url.EndsWith("/dungeonapi/queryDungeonList?"));
    }

    [Theory]
    [InlineData(ItemTypeEnum.CONSUMABLE, 2)]
    [InlineData(ItemTypeEnum.MATERIAL, 1)]
    [InlineData(ItemTypeEnum.EQUIPEMENT, 1)]
    public void The_crafting_table_shows_materials_unless_consumables_are_asked_for(ItemTypeEnum page, int offered)
    {
        using var game = new TestGame();
        StartUp.LoadAll();
        var host = new SceneObject();
        host.Add<FactoryMaterialManager>();
        CraftingTableManager table = host.Add<CraftingTableManager>();
        // The components get a first frame before the lists are put in, so their starting cannot
        // replace them.
        game.Step();
        table.MaterialPresent = [new() { shopItem = new ItemSO { oId = 1 } }];
        table.ConsumablePresent = [new() { shopItem = new ItemSO { oId = 2 } }];

        table.OpenPage(page);

        // Single fails on an empty or longer list too, so the pages cannot be mixed.
        Assert.Equal(offered, Assert.Single(table.onPresent).shopItem.oId);
    }

    /// <summary>
    /// Counts each attempt before it fails, so a request is noticed even where the game catches the
    /// exception.
    /// </summary>
    private sealed class CountingNetwork : HttpMessageHandler
    {
        public int Requests { get; private set; }

        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancel)
        {
            Requests++;
            throw new HttpRequestException();
        }
    }

    /// <summary>
    /// Refuses each sign-in with a message that contains the password, to put the masking in the
    /// log to the test, and accepts each sign-up while noting its user and address.
    /// </summary>
    private sealed class RefusingProvider : ICloudIdentityProvider
    {
        public List<(string User, string Email)> SignedUp { get; } = [];

        /// <summary>
        /// The failure is delivered through the task, as from a real asynchronous call, and not
        /// thrown at the caller directly.
        /// </summary>
        public Task InitiateAuth(string region, string clientId, string authFlow, IReadOnlyDictionary<string, string> authParameters) =>
            Task.FromException(new InvalidOperationException($"wrong password {authParameters["PASSWORD"]}"));

        public Task SignUp(
            string region, string clientId, string username, string password, IReadOnlyDictionary<string, string> userAttributes)
        {
            SignedUp.Add((username, userAttributes["email"]));
            return Task.CompletedTask;
        }
    }
}
