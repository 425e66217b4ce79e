/*
 * Checks the figures and records that enemies are built from. RoomStrength turns a room index into
 * base health and attack, Apply and InitializeEnemy turn those and a record into stats, and
 * ModifyHealthPoints moves the health afterwards. The loader tests must wait for
 * EnemyDataLoader.Initialize before they query it, and put a replacement table in place before
 * that. The last tests check that the cards' templates give the scripts their fields, with
 * Summoner as a small script that has a field of each kind.
 */
using System.Reflection;

namespace Game.Tests.Enemies;

public sealed class EnemyDataTests
{
    /// <summary>
    /// The first five are the bases of five blocks of seven rooms, rooms 1 to 7 up to rooms 29 to
    /// 35; for health, the sixth is a flat addition.
    /// </summary>
    private static readonly int[] HealthParams = [100, 200, 300, 400, 500, 20];
    private static readonly int[] AttackParams = [5, 8, 11, 14, 17, 2];

    /// <summary>
    /// The health rows agree with base × 1.1^(place in block − 1) + 20, cut to a whole number: room
    /// 7 gives 100 × 1.1^6 + 20 = 197.2, so 197, and room 0 counts as place 0, 100 / 1.1 + 20 =
    /// 110.9, so 110. Rooms 36 and 50 both stand at the first place of the last base, 500 + 20.
    /// </summary>
    [Theory]
    [InlineData(0, 110, 5)]
    [InlineData(1, 120, 6)]
    [InlineData(7, 197, 12)]
    [InlineData(8, 220, 9)]
    [InlineData(35, 905, 24)]
    [InlineData(36, 520, 18)]
    [InlineData(50, 520, 18)]
    public void Rooms_grow_stronger_in_blocks_of_seven(int room, int health, int attack) =>
        Assert.Equal(new RoomStrength(health, attack), RoomStrength.Of(room, HealthParams, AttackParams));

    [Theory]
    [InlineData(EnforcementLevel.None, 360, 432)]
    [InlineData(EnforcementLevel.Enforced, 540, 648)]
    [InlineData(EnforcementLevel.SuperEnforced, 720, 864)]
    public void Stats_follow_rates_room_and_enforcement(EnforcementLevel level, float health, float scented)
    {
        using var game = new TestGame();
        var stats = new SceneObject().Add<NormalEnemyStatus>();
        RoomStrength room = RoomStrength.Of(9, HealthParams, AttackParams);
        stats.Apply(new EnemyJsonData { healthPointRate = 150, attackPowerRate = 120, armor = 2.9f, category = EnemyCategory.Elite }, room);
        stats.SetEnemyColor(ColorType.Blue);
        stats.InitializeEnemy(level, room);
        // Room 9 has 240 health (200 × 1.1 + 20), which the rate of 150 percent makes 360.
        // Enforcement multiplies that by 1.5 or 2, to 540 or 720, but leaves the attack at 13. The
        // armor of 2.9 is cut to 2.
        Assert.Equal((health, 13, 5, 2, 8),
            (stats.healthPoint, stats.attackPower, stats.chainReleaseAttackIncrement, stats.currentArmor, stats.chainCount));
        Assert.Equal(ColorType.Yellow, stats.GetDropColor());

        stats.ModifyHealthPoints(-100);
        // The multiplier raises the maximum and also fills the health up to it: 360 becomes 432
        // although 100 points were just lost, where scaling the remaining 260 would give 312.
        stats.ApplyGeneratedMaxHealthMultiplier(1.2f);
        Assert.Equal((scented, scented), (stats.healthPoint, stats.maxHealthPoint));
    }

    /// <summary>
    /// From 90 of 100, a gain stops at the maximum. A loss of 2.3 costs 3 points, while 2.0004
    /// costs 2, so a tiny excess does not round up. After −97 the health stands at 0, and the next
    /// −5 lowers it without a second death; a unit healed to 5 in between does die again.
    /// </summary>
    [Theory]
    [InlineData(new[] { 50f }, 100, 0)]
    [InlineData(new[] { -2.0004f }, 88, 0)]
    [InlineData(new[] { -2.3f }, 87, 0)]
    [InlineData(new[] { -97f, -5 }, -5, 1)]
    [InlineData(new[] { -90f, 5, -5 }, 0, 2)]
    public void Hit_points_change_by_whole_numbers_and_each_fall_kills_once(float[] changes, float left, int deaths)
    {
        using var game = new TestGame();
        var stats = new SceneObject().Add<Mortal>(one =>
        {
            one.healthPoint = 90;
            one.maxHealthPoint = 100;
        });
        Array.ForEach(changes, stats.ModifyHealthPoints);
        Assert.Equal((left, deaths), (stats.healthPoint, stats.Deaths));
    }

    [Fact]
    public void Every_enemy_has_life_in_whatever_room()
    {
        using var game = new TestGame();
        game.Await(EnemyDataLoader.Initialize());
        game.Await(CurrentGameDataLoader.Initialize());
        CurrentGameData config = CurrentGameDataLoader.GetData();
        var stats = new SceneObject().Add<NormalEnemyStatus>();
        // The second argument is a count, so the rooms run from −1 to FinalRoomIndex + 8, which
        // covers indexes on both sides of the regular ones.
        foreach (int room in Enumerable.Range(-1, GameInfoManager.FinalRoomIndex + 10))
        {
            RoomStrength strength = RoomStrength.Of(room, config.EnemyHealthPointParams, config.EnemyAttackPointParams);
            foreach (EnemyJsonData enemy in EnemyDataLoader.GetAllEnemyJsonDatas())
            {
                stats.Apply(enemy, strength);
                Assert.True(stats.healthPoint > 0, $"{enemy.name} in room {room}");
            }
        }
    }

    [Fact]
    public void Every_land_has_its_enemies_and_their_templates()
    {
        using var game = new TestGame();
        game.Await(EnemyDataLoader.Initialize());
        foreach (EnemyLocation land in Enum.GetValues<EnemyLocation>())
        {
            List<EnemyJsonData>[] ranks = [.. Enum.GetValues<EnemyCategory>().Select(rank =>
                EnemyDataLoader.GetEnemyDataByCategoryAndLocation(rank, land))];
            // The position in the array is cast back to the category for the message, which names
            // the right one as long as the categories count up from 0 without gaps.
            Assert.All(ranks, (enemies, rank) => Assert.True(enemies.Count > 0, $"{land} has no {(EnemyCategory)rank} to meet"));
            // The order counts too: the template addresses must follow the categories and, within
            // them, the order of the records.
            Assert.Equal(ranks.SelectMany(rank => rank).Select(enemy => $"{enemy.oid}"), Assets.Addresses<Template>($"{land}EnemyPrefab"));
        }
    }

    [Fact]
    public void Faulty_records_are_mended_or_left_out()
    {
        using var game = new TestGame();
        game.ExpectsErrors = true;
        // Must be in place before Initialize reads it. Of the two records with oid 1 the first is
        // kept, its negative counts become 0, and the record with a health rate of 0 is left out.
        Assets.Put("minions", """
            { "EnemyJsonDatas": [
              { "oid": 1, "name": "甲", "healthPointRate": 1, "attackPowerRate": 1, "dropGoldCount": -5, "dropItems": [{ "count": -1 }] },
              { "oid": 1, "name": "乙", "healthPointRate": 1, "attackPowerRate": 1 },
              { "oid": 2, "name": "丙", "healthPointRate": 0, "attackPowerRate": 1 } ] }
            """);
        game.Await(EnemyDataLoader.Initialize());
        EnemyJsonData kept = Assert.Single(EnemyDataLoader.GetEnemyDataByCategory(EnemyCategory.Minion));
        Assert.Equal(("甲", 0, 0), (kept.name, kept.dropGoldCount, kept.dropItems[0].count));
    }

    [Fact]
    public void An_unreadable_table_stops_the_loading()
    {
        using var game = new TestGame();
        Assets.Put("elites", "{ \"EnemyJsonDatas\": [");
        // Unlike a faulty record, a table that cannot be parsed ends the loading, and the message
        // has to name the table.
        Assert.Contains("elites", Assert.Throws<InvalidDataException>(() => game.Await(EnemyDataLoader.Initialize())).Message);
    }

    [Fact]
    public void The_content_fills_every_field_of_every_script()
    {
        using var game = new TestGame();
        List<EnemyUniqueScriptBase> scripts = [.. EnemyCard.All.Select(card =>
            Assets.Get<Template>($"{card.Id}")!.Create().Get<EnemyUniqueScriptBase>()!)];
        // Looks just at public fields that the script's own class declares. A number is never
        // null, so one that the card forgets to fill is not reported here; missing objects,
        // templates and lists are.
        Faults.None(
            from script in scripts
            from field in script.GetType().GetFields(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly)
            where field.DeclaringType != typeof(EnemyUniqueScriptBase) && field.GetValue(script) is null
            select $"{script.GetType().Name}.{field.Name}: nothing in the enemy's file fills it");
        // The reverse check: concrete script classes that no card's template carries.
        Faults.None(typeof(EnemyCard).Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(EnemyUniqueScriptBase)) && !type.IsAbstract)
            .Except(scripts.Select(script => script.GetType()))
            .Select(type => $"{type.Name}: it never fights, since no file in content/enemies has its number"));
    }

    [Fact]
    public void A_summoner_is_given_templates_places_and_numbers()
    {
        using var game = new TestGame();
        // The keys inside the groups are the field names of Summoner, so renaming a field there
        // means renaming it here.
        var card = GameJson.Read<EnemyCard>("""
            { "look": { "children": { "child": "book" }, "anchors": { "target": [0, -2] }, "anchorLists": { "places": [[1, 0], [2, 0]] },
                        "values": { "charges": 3 }, "overSlots": { "overLeft": 0 },
                        "props": { "purse": { "glyph": "cash", "at": [1.9, -1.2] } } },
              "id": 820023 }
            """);
        var root = new SceneObject();
        var script = root.Add<Summoner>();
        EnemyFigure figure = EnemyFigure.AddTo(root, EnemyCard.All[0].Record);
        figure.Risen = 1;
        EnemyTemplates.Furnish(script, figure, card);
        // Position is relative to the enemy's place, so that is added before comparing with the
        // world point expected for slot 0.
        Assert.Equal(0, Vector3.Distance(new Vector3(-4.75f, -2.65f, 0), WorldPlaces.Enemy + script.overLeft!.Position), 0.001f);
        Assert.Equal(0, Vector2.Distance(new Vector2(1.9f, -1.2f), script.purse!.Get<SpriteRenderer>()!.Bounds.Center), 0.05f);
        Assert.Equal((-2, 2, 3), (script.target!.Position.Y, script.places[1].Position.X, script.charges));
        Assert.Equal(1, script.child!.Create().Get<SubChildEnemy>()!.maxArmor);
    }

    /// <summary>
    /// Counts deaths and does nothing else, so the same object can be healed and fall again within
    /// a test.
    /// </summary>
    private sealed class Mortal : EnemyBasicData
    {
        public int Deaths { get; private set; }

        protected override void OnDeath() => Deaths++;
    }

    /// <summary>
    /// The initial null and 0 values differ from what the card holds, so the assertions show that
    /// Furnish did the filling.
    /// </summary>
    private sealed class Summoner : EnemyUniqueScriptBase
    {
        public Template? child = null;
        public SceneObject? target = null;
        public SceneObject? overLeft = null;
        public SceneObject? purse = null;
        public List<SceneObject> places = [];
        public int charges = 0;
    }
}
