/*
 * Checks that crafted recipes do in a run or in town what is promised of them. Each named entry of
 * the dictionary holds a way to measure a number and the value expected with the recipe, and
 * Promise.Verify compares a game in which Craft ran with one in which nothing was crafted. The
 * helpers below do the measuring: they play a turn, win a room, settle an overload or go home,
 * mostly through Gain, which returns a difference. A separate fact compares the dictionary's ids
 * with the recipe table.
 */
using static Game.BattleArena;
using static Game.Tests.Town.Promises.Promise;

namespace Game.Tests.Town.Promises;

public sealed class RecipePromiseTests
{
    private const int Trader = 820017;

    /// <summary>
    /// A key starts with the six characters of the recipe's id, which the test cuts off to craft
    /// it; the rest only tells apart several promises of one recipe, such as share and cap. The cap
    /// entries hold 2000 crystals so that the share exceeds the limit: 5 percent would be 100, but
    /// only 25 may come. For 910014 the slotted 2 and 5 make 10 multiplied instead of 7 added, so 3
    /// more damage is expected.
    /// </summary>
    private static readonly Dictionary<string, Promise> promises = new()
    {
        ["910001 largest marks only"] = new(EnergyOfTurn, _ => 4 - 5),
        ["910002 the rise over the last turn"] = new(EnergyOfTurn, _ => 2 + 5),
        ["910003 crystals in place of energy"] = Adds(10 * (8 - 7), game => Gain(() => Run.CrystalCount, () => EnergyOfTurn(game))),
        ["910004 three hidden blessings"] = Adds(-3, _ => new[] { 530026, 530055, 530091 }.Count(SystemTagManager.Instance.IsBuffLocked)),
        ["910005 the refresh button"] = Brings(_ => BattleViews.Screen!.refreshButton.Object.ActiveInHierarchy).Seen(),
        ["910006 three unbroken chains"] = Adds(30, game => CrystalsAfterWin(game, 0)),
        ["910007 share"] = AddsShareOfCrystals(5),
        ["910007 cap"] = Adds(25, game => CrystalsAfterWin(game, 2000)),
        ["910008 share"] = AddsShareOfCrystals(8),
        ["910008 cap"] = Adds(40, game => CrystalsAfterWin(game, 2000)),
        ["910009 share"] = AddsShareOfCrystals(10),
        ["910009 cap"] = Adds(50, game => CrystalsAfterWin(game, 2000)),
        ["910010 an enemy's rules"] = Brings(TellsTheEnemysRules).Seen(Trader),
        ["910011 the shop"] = Brings(Opens<GoToShopObjectScript>),
        ["910012 the wall"] = Brings(Opens<GoToAchievementObjectScript>),
        ["910014 one colour multiplies"] = Adds(2 * 5 - (2 + 5), game => SlotTwoAndFive(game).DamageOfTurn()),
        ["910015 the fitting room"] = Brings(Opens<GoToWarriorsObjectScript>),
        ["910016 the spirits' nest"] = Brings(Opens<ReadySpriteObjectScript>),
        ["910017 an orb in the market"] = Adds(1, game => GainOfRoom(game, RoomType.TRADE, () => DungeonShopManager.GetShopOrbCount())),
        ["910018 a tenth off"] = new(_ => DungeonShopManager.getActionCrystalCost(1000, enableDiscount: true), _ => 900),
        ["910019 ways of prayer"] = Brings(_ => Enumerable.Range(0, 200).Any(_ => HasPrayer())),
        ["910020 the overload button"] = Brings(OffersOverload).Seen(),
        ["910021 the spell's name"] =
            Brings(_ => Slot(2, 0, selfDestructs: true) && SpellVisualResolver.ResolveCurrent() is ("御火术", _, _, _, _)),
        ["910022 crystals for overloading"] = Adds(10, BestPayForOverload),
        ["910023 more of them"] = Adds(30, BestPayForOverload),
        ["910024 most of them"] = Adds(50, BestPayForOverload),
        ["910025 the censer"] = Brings(Opens<ReadyMagicScentObjectScript>),
        ["910027 two elites' bounty"] = Adds(20, game => GainOfRoom(game, RoomType.ELITE_CHALLENGE, () => Run.GoldCount)),
        ["910028 crystals become gold"] = Adds(5, GoldBroughtHome),
    };

    public static TheoryData<string> Names => [.. promises.Keys];

    private static GamePlayInfo Run => GamePlayInfo.Current;

    [Theory]
    [MemberData(nameof(Names))]
    public void A_crafted_recipe_does_what_it_says(string promise) => promises[promise].Verify(() => Craft(promise[..6]));

    [Fact]
    public void Every_recipe_that_gives_neither_item_nor_spirit_has_its_promise()
    {
        using TestGame game = Towns.Open();
        // Features are the recipes with no product and no spirit in their icon key. Only the ids
        // from the table are sorted, so the dictionary's entries must stay in ascending order of
        // id for the sequences to match.
        IEnumerable<RecipeStaticData> features = TownTables.Current.Recipes.Values
            .Where(recipe => recipe.ProductOid == 0 && !AlchemyWorkshopManager.TryGetSpiritOidFromIcon(recipe.IconKey, out _));
        Assert.Equal(features.Select(recipe => recipe.Id).Order(), promises.Keys.Select(name => name[..6]).Distinct());
    }

    /// <summary>
    /// Crafts the recipe before this one first, recursively, because the unlock depends on it. The
    /// run compared with has nothing crafted, so an expected difference includes whatever the
    /// earlier recipes bring.
    /// </summary>
    private static void Craft(string id)
    {
        RecipeStaticData recipe = AlchemyWorkshopManager.GetStaticData(id)!;
        if (recipe.UnlockConditions is { PrerequisiteRecipe: { Length: > 0 } before })
            Craft(before);
        // Hands over exactly the costs, just before crafting, so that money is not what stops it.
        recipe.Costs.ForEach(cost => Towns.Store.ObtainItem(cost.Oid, cost.Amount));
        Assert.True(Towns.Workshop.Unlock(id) && Towns.Workshop.TryCraft(id));
    }

    /// <summary>
    /// Reads the number before and after the play, so it must be a function and not a value already
    /// taken.
    /// </summary>
    private static float Gain(Func<float> number, Action play)
    {
        float before = number();
        play();
        return number() - before;
    }

    private static TestGame SlotTwoAndFive(TestGame game)
    {
        Assert.True(Slot(2, 0) && Slot(5, 1));
        return game;
    }

    /// <summary>
    /// SlotTwoAndFive runs while the arguments are evaluated, before Gain takes its first reading;
    /// only the end of the turn is measured.
    /// </summary>
    private static float EnergyOfTurn(TestGame game) => Gain(() => Player.actionPoint, SlotTwoAndFive(game).EndTurn);

    /// <summary>
    /// The share is taken from the total after the win and rounded down: a plain 203 at 5 percent
    /// gives 10.15, so 213 is expected.
    /// </summary>
    private static Promise AddsShareOfCrystals(int percent) =>
        new(game => CrystalsAfterWin(game, 200), plain => plain + MathF.Floor(plain * percent / 100));

    /// <summary>
    /// Returns the whole balance, not the gain, since the share depends on it. The chain count is
    /// set to 3 in both runs compared, and the drops are cleared before the win so that they can
    /// not change the balance.
    /// </summary>
    private static float CrystalsAfterWin(TestGame game, int held)
    {
        Run.CrystalCount = held;
        Enemy.BasicData.chainCount = 3;
        GameInfoManager.Instance.getCurrentRoomInfo().DropItems.Clear();
        game.Await(WinAsync());
        return Run.CrystalCount;
    }

    private static float GainOfRoom(TestGame game, RoomType kind, Func<float> number)
    {
        // The first fight is won before Gain starts, so its pay stays out of the result; the huge
        // attack power is there to end the next room's fight quickly.
        game.Await(WinAsync());
        Player.attackPower = 1e6f;
        return Gain(number, () =>
        {
            game.Await(EnterRoomAsync(kind));
            // The condition also acts: whenever the battle waits for the player it attacks, then
            // it reports whether the room has ended.
            game.Until(() =>
            {
                if (BattleArena.Battle.IsWaitingForPlayer)
                    GameManager.Instance.AttackEnemy();
                return IsAtRoomEnd;
            });
        });
    }

    /// <summary>
    /// Generates a new normal room at every call and looks at its prayer flag. The promise calls it
    /// up to 200 times: one hit is enough with the recipe, and without it there may be none.
    /// </summary>
    private static bool HasPrayer()
    {
        GameInfoManager rooms = GameInfoManager.Instance;
        rooms.GenerateCurrentRoomData(rooms.BuildRoomParam(RoomType.NORMAL));
        return rooms.getCurrentRoomInfo().PrayerEligible;
    }

    private static bool OffersOverload(TestGame game)
    {
        SlotTwoAndFive(game).Step(30);
        return WeaponManager.Instance.GetSlotUIController(0)!.selfDestructButton!.ActiveInHierarchy;
    }

    private static bool TellsTheEnemysRules(TestGame game)
    {
        game.Tap(App.Current.Scenes.Find<RunningEnemySlotUICtrl>()!.enemyStatusSlotRoot!.Children[1]);
        game.Step(30);
        // The rules count as told when no label of the panel contains the phrase for something
        // hidden in fog. Without the recipe at least one label must contain it, or the promise
        // fails.
        List<Label> lines = App.Current.Scenes.Find<EnemyInfoPanelCtrl>()!.Object.GetAllInChildren<Label>();
        return lines.TrueForAll(line => !line.Text.Contains("迷雾中"));
    }

    /// <summary>
    /// Settles the same slot 80 times and keeps the highest pay, so a settlement that pays less
    /// does not spoil the comparison.
    /// </summary>
    private static float BestPayForOverload(TestGame game)
    {
        Slot(2, 0, selfDestructs: true);
        WeaponSlotUICtrl slot = WeaponManager.Instance.GetSlotUIController(0)!;
        return Enumerable.Range(0, 80).Max(_ => Gain(() => Run.CrystalCount, () => game.Await(slot.ExecuteSelfDestructSettlement())));
    }

    /// <summary>
    /// Wins the run with 57 crystals in hand and steps on until the gold has reached the town's
    /// store. A tenth of 57 is 5.7, and the expected 5 agrees with dropping the fraction.
    /// </summary>
    private static float GoldBroughtHome(TestGame game) => Gain(() => Towns.Held(Currencies.GoldOid), () =>
    {
        Run.CrystalCount = 57;
        GameManager.Instance.PlayerWin();
        game.Step(30, 0.5f);
    });

    /// <summary>
    /// Enters the town only after the run has started, then asks the building's button in the scene
    /// whether it is unlocked.
    /// </summary>
    private static bool Opens<T>(TestGame game) where T : BaseSceneObjectButton
    {
        game.Await(SampleTown.EnterAsync(TownProgress.New));
        return App.Current.Scenes.Find<T>()!.IsUnlocked;
    }
}
