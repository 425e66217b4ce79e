using System.Reflection;
using System.Reflection.Emit;
using System.Text.Json;
using System.Text.RegularExpressions;
using Engine.Testing;

namespace Game.Tests.Meta;

/// <summary>Nothing on the wall is out of reach.</summary>
public sealed class CollectionReachTests
{
    private const BindingFlags Declared =
        BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Static | BindingFlags.Instance | BindingFlags.DeclaredOnly;

    /// <summary>What the black market stocks against a guardian, and what single enemies and scents give.</summary>
    private static readonly int[] givenByScripts =
    [
        220001, 220003, 220004, 220005, 220014, 220015, BossEnemy830006.VenomHealPotionOid, BossEnemy830008.PhantomBreakerItemOid,
        Venom.DeadlyOid, Venom.DilutedOid, Venom.HarmlessOid, Phantoms.BombMarkOid,
    ];

    private static GamePlayInfo Run => GamePlayInfo.Current;

    // That these reports reach every achievement is proved beside the achievements' own rules.
    [Fact]
    public void The_game_makes_every_report_that_an_achievement_waits_for()
    {
        List<byte[]> bodies =
        [
            .. from type in typeof(GameSetup).Assembly.GetTypes()
               where IsPartOfPlay(type)
               from method in type.GetMethods(Declared)
               select method.GetMethodBody()?.GetILAsByteArray() ?? [],
        ];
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
            Run.CurrentGameData.CurrentLocation = land;
            for (int draw = 0; draw < 400; draw++)
            {
                GameInfoManager.Instance.LoadCurrentLocationBoss();
                met.Add(Run.CurrentLocationBossOid);
                met.Add(GameGenerateManager.PickEnemyOid(EnemyCategory.Minion));
                met.Add(GameGenerateManager.PickEnemyOid(EnemyCategory.Elite));
            }
        }
        Assert.Equal(Cards(CatalogTypeEnum.Monster), met.Order());
    }

    [Fact]
    public void Every_blessing_is_offered_at_once_or_behind_a_key_that_can_be_had()
    {
        using TestGame game = Fights.Start();
        HashSet<int> offered = [];
        DrawAll(BuffLogicType.GraceBuff, Run.CurrentGameData.BuffTypeProbability);
        DrawAll(BuffLogicType.PrayerBuff, Run.CurrentGameData.PrayerBuffTypeProbability);
        foreach (JsonElement tag in ContentFiles.Shared<JsonElement>("run/buffPoolConfig.json").GetProperty("systemTags").EnumerateArray())
        {
            if (TownTables.Current.Recipes.ContainsKey($"{tag.GetProperty("recipeKey")}")
                || tag.GetProperty("keyNumberTypes").GetArrayLength() > 0
                || offered.Overlaps(tag.GetProperty("keyOids").Deserialize<int[]>()!))
                offered.UnionWith(tag.GetProperty("lockedOids").Deserialize<int[]>()!);
        }
        Assert.Equal(Cards(CatalogTypeEnum.Blessing), offered.Order());

        void DrawAll(BuffLogicType kind, Dictionary<BuffType, int> weights)
        {
            foreach (BuffType god in weights.Keys.Where(god => weights[god] > 0))
            {
                while (GameManager.Instance.GetBuffObject(god, kind, excludeOids: offered) is { } blessing)
                    offered.Add(blessing.oId);
            }
        }
    }

    [Fact]
    public void Every_item_with_a_card_has_a_source()
    {
        using TestGame game = Towns.Open();
        string tales = string.Concat(ContentFiles.In("events").Select(ContentFiles.Text));
        int[] sources =
        [
            .. givenByScripts,
            .. ContentFiles.Shared<JsonElement>("items/pools.json").EnumerateArray()
                .SelectMany(pool => pool.GetProperty("items").Deserialize<int[]>()!),
            .. Regex.Matches(tales, @"""GRANT_ITEM"", ""oid"": (\d+)").Select(grant => int.Parse(grant.Groups[1].Value)),
            .. EnemyDataLoader.GetAllEnemyJsonDatas().SelectMany(enemy => enemy.dropItems).Select(drop => drop.itemOId),
            .. Enum.GetValues<ColorType>().Select(color => EnemyExtraDropService.TryGetColorDropOid(color, out int oid) ? oid : 0),
            .. Enum.GetValues<EnforcementLevel>()
                .Select(level => EnemyExtraDropService.TryGetEnforcementDropOid(level, out int oid) ? oid : 0),
            .. TownTables.Current.Goods.Values.Select(good => good.ProductOid),
            .. AchievementService.MergeStaticAndUserData().SelectMany(achievement => achievement.rewards).Select(reward => reward.itemOid),
        ];
        Assert.Empty(Cards(CatalogTypeEnum.Item).Except(sources));
    }

    [Fact]
    public void A_card_opens_by_the_bag_the_bottle_the_store_a_blessing_and_a_victory()
    {
        const int Potion = 210002, Moss = 300001, Grace = 530000;
        using TestGame game = Fights.Start(Fights.Plain with { Items = [Potion], Blessings = [Grace] });
        GameManager.Instance.AddToGameContainer(AddressableResourceLoader<ItemSO>.Instance.GetResource(Venom.HarmlessOid));
        Towns.Store.ObtainItem(Moss, 1);
        game.Await(BattleArena.WinAsync());
        Assert.All([Potion, Venom.HarmlessOid, Moss, Grace, Fights.Plain.EnemyOid!.Value], oid =>
            Assert.True(CatalogService.TryGet(oid, out CatalogEntryData? card) && card.state == CatalogEntryState.Unlocked, $"{oid}"));
    }

    private static IEnumerable<int> Cards(CatalogTypeEnum type) => CatalogService.MergeStaticAndUserData(type).Select(card => card.oid);

    private static bool IsPartOfPlay(Type type) => type.DeclaringType is { } outer
        ? IsPartOfPlay(outer)
        : !type.IsSubclassOf(typeof(StepScene)) && type != typeof(SampleTown) && type != typeof(AchievementTrigger);

    private static bool Mentions(byte[] body, OpCode use, MethodInfo method) =>
        body.AsSpan().IndexOf([(byte)use.Value, .. BitConverter.GetBytes(method.MetadataToken)]) >= 0;
}
