/*
 * Compares the cards of the collection with what play can actually bring: enemies, blessings and
 * items, and also checks that the game's code calls the achievement reports. Properties gather
 * item oids from data tables, event texts and constants, while the tests draw from the game's own
 * services or hand things out through them. Cards supplies the expected side. Run is the current
 * run, so a test starts one with Fights.Start or Market before using it.
 */
using System.Reflection;
using System.Reflection.Emit;
using System.Text.Json;
using System.Text.RegularExpressions;
using Engine.Testing;
using Game.Tests.Shop;

namespace Game.Tests.Meta;

/// <summary>Nothing on the wall is out of reach.</summary>
public sealed class CollectionReachTests
{
    /// <summary>
    /// DeclaredOnly leaves out methods inherited from other assemblies. Their bodies use tokens of
    /// their own module, which Mentions could take for a report.
    /// </summary>
    private const BindingFlags Declared =
        BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Static | BindingFlags.Instance | BindingFlags.DeclaredOnly;

    private const int Pollution = 220015;
    private const int HotMushroom = 220003;

    private static IEnumerable<int> GuardianFears =>
        EnemyDataLoader.GetAllEnemyJsonDatas().SelectMany(enemy => Guardians.FearedItemsOf(enemy.oid));

    /// <summary>
    /// Searches the raw text, so a gift is found only where the oid follows the command directly
    /// and with this spacing: "GRANT_ITEM", "oid": 220003 gives 220003.
    /// </summary>
    private static IEnumerable<int> EventGifts => ContentFiles.In("events").Select(ContentFiles.Text)
        .SelectMany(tale => Regex.Matches(tale, @"""GRANT_ITEM"", ""oid"": (\d+)")).Select(grant => int.Parse(grant.Groups[1].Value));

    /// <summary>
    /// A colour or level without a drop gives 0, which Receive discards as long as no item card has
    /// that oid.
    /// </summary>
    private static IEnumerable<int> EnemyExtras =>
    [
        .. Enum.GetValues<ColorType>().Select(color => EnemyExtraDropService.TryGetColorDropOid(color, out int oid) ? oid : 0),
        .. Enum.GetValues<EnforcementLevel>().Select(level => EnemyExtraDropService.TryGetEnforcementDropOid(level, out int oid) ? oid : 0),
    ];

    private static IEnumerable<int> FoundInFights =>
        [HotMushroom, BossEnemy830006.VenomHealPotionOid, BossEnemy830008.PhantomBreakerItemOid];

    private static IEnumerable<int> Loot =>
        EnemyDataLoader.GetAllEnemyJsonDatas().SelectMany(enemy => enemy.dropItems).Select(drop => drop.itemOId);

    private static IEnumerable<int> TownGoods =>
    [
        .. TownTables.Current.Goods.Values.Select(good => good.ProductOid),
        .. AchievementService.MergeStaticAndUserData().SelectMany(achievement => achievement.rewards).Select(reward => reward.itemOid),
        .. DataMgr.StoryRepository.All.SelectMany(storylet => storylet.rewards ?? []).Select(reward => reward.itemOid),
    ];

    private static GamePlayInfo Run => GamePlayInfo.Current;

    // That these reports reach every achievement is proved beside the achievements' own rules.
    [Fact]
    public void The_game_makes_every_report_that_an_achievement_waits_for()
    {
        // Abstract and extern methods have no body and count as empty. GetMethods does not return
        // constructors, so a report made only in one is not seen.
        List<byte[]> bodies =
        [
            .. from type in typeof(GameSetup).Assembly.GetTypes()
               where IsPartOfPlay(type)
               from method in type.GetMethods(Declared)
               select method.GetMethodBody()?.GetILAsByteArray() ?? [],
        ];
        // A report counts as made when it is called directly or when it is turned into a delegate,
        // which loads its address with ldftn.
        Assert.All(typeof(AchievementTrigger).GetMethods().Where(report => report.Name.StartsWith("On")), report =>
            Assert.True(bodies.Exists(body => Mentions(body, OpCodes.Call, report) || Mentions(body, OpCodes.Ldftn, report)),
                report.Name));
    }

    [Fact]
    public void Every_enemy_with_a_card_comes_in_its_land()
    {
        using TestGame game = Fights.Start();
        HashSet<int> met = [];
        foreach (EnemyLocation land in AchievementIds.ZoneAchievementIds.Keys)
        {
            // The draws below take no land as an argument, so it has to be set first.
            Run.CurrentGameData.CurrentLocation = land;
            // One round yields one boss, one minion and one elite; the repeats give the rest of
            // the land's enemies their chance to come up.
            for (int draw = 0; draw < 400; draw++)
            {
                GameInfoManager.Instance.LoadCurrentLocationBoss();
                met.Add(Run.CurrentLocationBossOid);
                met.Add(GameGenerateManager.PickEnemyOid(EnemyCategory.Minion));
                met.Add(GameGenerateManager.PickEnemyOid(EnemyCategory.Elite));
            }
        }
        // Equality works both ways: a card whose enemy never came fails, and so does an enemy
        // without a card. Only the right side is sorted, so Cards must come in ascending order.
        Assert.Equal(Cards(CatalogTypeEnum.Monster), met.Order());
    }

    [Fact]
    public void Every_blessing_is_offered_at_once_or_behind_a_key_that_can_be_had()
    {
        using TestGame game = Fights.Start(Fights.Plain with { AttackPower = 2 });
        // Also serves as the list of exclusions in DrawAll, so a later pass adds only blessings
        // that have newly become available.
        HashSet<int> offered = [];
        DrawAll(BuffLogicType.GraceBuff, Run.CurrentGameData.BuffTypeProbability);
        GiveAPast();
        DrawAll(BuffLogicType.GraceBuff, Run.CurrentGameData.BuffTypeProbability);
        DrawAll(BuffLogicType.PrayerBuff, Run.CurrentGameData.PrayerBuffTypeProbability);
        // A tag opens its locked blessings if the town has its recipe, if it names a number type,
        // or if one of its key blessings is already offered. The tags are read once in file order,
        // so a tag whose key is itself locked must stand after the tag that opens that key.
        foreach (JsonElement tag in ContentFiles.Shared<JsonElement>("run/buffPoolConfig.json").GetProperty("systemTags").EnumerateArray())
        {
            if (TownTables.Current.Recipes.ContainsKey($"{tag.GetProperty("recipeKey")}")
                || tag.GetProperty("keyNumberTypes").GetArrayLength() > 0
                || offered.Overlaps(tag.GetProperty("keyOids").Deserialize<int[]>()!))
                offered.UnionWith(tag.GetProperty("lockedOids").Deserialize<int[]>()!);
        }
        Assert.Equal(Cards(CatalogTypeEnum.Blessing), offered.Order());

        // Some build on what the player has and has done.
        void GiveAPast()
        {
            game.Await(RogueManager.Instance.AddRogueBuff(BattleArena.Blessing(BlessingDefinitions.OidOf(nameof(DesperateMove)))));
            game.Step();
            game.Await(DungeonInventoryManager.Instance.UseItemDirectly(GiftOids.HealPotion));
            // The loss follows the potion, so the potion cannot heal it away.
            game.Await(BattleArena.Player.ModifyHealthPoints(-1));
            Run.CrystalCount = 100;
            foreach (ColorType color in Enum.GetValues<ColorType>())
                Run.ColorCounters[color] = 1;
        }

        void DrawAll(BuffLogicType kind, Dictionary<BuffType, int> weights)
        {
            foreach (BuffType god in weights.Keys.Where(god => weights[god] > 0))
            {
                // Each blessing found is excluded from the next request, and null ends the loop
                // once this god has nothing new. It would not end if GetBuffObject ignored the
                // exclusions.
                while (GameManager.Instance.GetBuffObject(god, kind, excludeOids: offered) is { } blessing)
                    offered.Add(blessing.oId);
            }
        }
    }

    /// <summary>Each thing comes to the player as the game hands it out, and is known from then on, whatever becomes of it.</summary>
    [Fact]
    public void Every_item_with_a_card_is_known_once_the_player_has_had_it()
    {
        using var market = new Market(crystals: 100_000);
        // Whole pools go to one player, so the limit is raised well beyond them.
        Run.MaxConsumableNum = 200;
        HashSet<int> known = [];

        Receive(OfPool("MarkItemPool"), oid => BuyAsync(Market.Item(oid), DungeonShopItemType.ITEM_ONUSE));
        Receive([.. OfPool("ItemPoolSO"), .. GuardianFears], oid => BuyAsync(Market.Item(oid), DungeonShopItemType.ITEM));
        // The same pool a second time: bought above, used directly here, and each way must make
        // the card known by itself.
        Receive(OfPool("MarkItemPool"), oid => DungeonInventoryManager.Instance.UseItemDirectly(oid));
        Receive([.. EventGifts, .. EnemyExtras, .. FoundInFights], oid => DungeonInventoryManager.Instance.ObtainItemByOid(oid, 1));
        Receive([Area3FactionMaterialHelper.MonkSongMaterialOid, Area3FactionMaterialHelper.PhantomPrincessMaterialOid], oid =>
        {
            DungeonInventoryManager.Instance.ObtainSpecialMaterial(oid, 1);
            return Task.CompletedTask;
        });
        Receive([Venom.DeadlyOid, Venom.DilutedOid, Venom.HarmlessOid, Phantoms.BombMarkOid, Pollution], oid =>
        {
            GameManager.Instance.AddToGameContainer(Market.Item(oid));
            return Task.CompletedTask;
        });
        Receive([.. Loot, .. TownGoods], oid =>
        {
            Towns.Store.ObtainItem(oid, 1);
            return Task.CompletedTask;
        });
        Faults.None(Cards(CatalogTypeEnum.Item).Except(known).Select(oid => $"{oid} {Market.Item(oid).ObjectName}: it has a card in the"
            + " collection, but can be found nowhere. Name it in a pool of items/pools.json, as an enemy's drop, an event's gift or a good"
            + " of the town; what the player never holds has no \"initiallyVisible\"."));

        // Hands over each oid that has an item card and requires the card to be unlocked right
        // afterwards. Intersect also removes duplicates, so an oid named by several enemies is
        // handed out once per call.
        void Receive(IEnumerable<int> oids, Func<int, Task> hand)
        {
            foreach (int oid in oids.Intersect(Cards(CatalogTypeEnum.Item)).ToArray())
            {
                // An earlier source may already have unlocked the card, which would hide a failure
                // of this one, so it is locked again. Without a record there is nothing to lock.
                if (UserCatalogDataApi.Get(oid) is { } record)
                    record.state = CatalogEntryState.Locked;
                market.Game.Await(hand(oid));
                Assert.True(CatalogService.TryGet(oid, out CatalogEntryData? card) && card.state == CatalogEntryState.Unlocked, $"{oid}");
                known.Add(oid);
            }
        }
    }

    private static IEnumerable<int> OfPool(string name) =>
        AddressableResourceLoader<SpecialPoolSO>.Instance.GetResource(name)!.items.ConvertAll(item => item.oId);

    private static Task BuyAsync(ItemSO item, DungeonShopItemType kind)
    {
        // A ball's own effect refuses to be used where no panel can open.
        item.onUseEffect = new DoesNothing();
        return DungeonShopManager.Instance.buyItem(DungeonShopItemModel.Of(item, kind, price: 1));
    }

    /// <summary>
    /// The order of the service is kept, and two tests compare it with sorted oids.
    /// </summary>
    private static IEnumerable<int> Cards(CatalogTypeEnum type) => CatalogService.MergeStaticAndUserData(type).Select(card => card.oid);

    /// <summary>
    /// A nested type is judged by its outermost type, so lambdas kept in nested types follow their
    /// owner. AchievementTrigger itself is left out, since a report calling another one does not
    /// show that the game makes it.
    /// </summary>
    private static bool IsPartOfPlay(Type type) => type.DeclaringType is { } outer
        ? IsPartOfPlay(outer)
        : !type.IsSubclassOf(typeof(StepScene)) && type != typeof(SampleTown) && type != typeof(AchievementTrigger);

    /// <summary>
    /// In IL the opcode is followed by the method's four-byte token. For call that is 28 and the
    /// token; ldftn is FE 06, of which the cast keeps the 06 that stands right before the token.
    /// Tokens hold within one module only, so body and method must come from the same one.
    /// </summary>
    private static bool Mentions(byte[] body, OpCode use, MethodInfo method) =>
        body.AsSpan().IndexOf([(byte)use.Value, .. BitConverter.GetBytes(method.MetadataToken)]) >= 0;

    private sealed class DoesNothing : OperationScript
    {
        public override Task DoEffectAsync(ItemUseContext context) => Task.CompletedTask;
    }
}
