/*
 * Draws a random but replayable fight and then plays its turns. PlanFight must come first: it
 * picks an enemy, a room that suits it and a player scaled to that room's strength, and WithItems
 * adds items to the bag and the deck. PlayTurnAsync is then called once a turn and acts on the
 * running BattleArena, without ending the turn itself. All choices come from the one whims, so
 * adding or moving a draw changes every fight that follows from a seed.
 */
using System.Globalization;

namespace Game;

/// <summary>Picks fights and plays them by whim, within the rules.</summary>
internal sealed class RandomPlayer(RandomSource whims)
{
    private const int RoomsPerZone = RoomConfigLoader.RoomsPerZone;
    /// <summary>
    /// Multiplies the room's health value, so that the factors 0.05 to 0.6 in PlanFight give 0.2 to
    /// 2.4 times that value as attack power.
    /// </summary>
    private const int ShareOfPlainMinion = 4;
    private const int MostItems = 4;
    private const int MostBlessings = 10;
    /// <summary>
    /// The true share is about 36%, since the other 70% draw a count from 0 to 10, which is 0 once
    /// in eleven times.
    /// </summary>
    private const float ShareWithoutBlessings = 0.3f;

    /// <summary>Of the fights in which the player reads the screen too; they take longer.</summary>
    private const float ShareWithViews = 0.25f;

    /// <summary>Any enemy in a room of its land, against a player who is about its match, so that its skills get their turn.</summary>
    public BattlePlan PlanFight()
    {
        // Sorted by oid so that the pick depends on the seed and not on the loader's order.
        EnemyJsonData enemy = whims.Pick([.. EnemyDataLoader.GetAllEnemyJsonDatas().OrderBy(record => record.oid)]);
        // Range leaves out its upper bound, so only a boss gets the land's last room. With R rooms
        // per zone and a location of 2, a boss stands in room 3R and others in 2R + 1 to 3R - 1.
        int room =
            (int)enemy.location * RoomsPerZone + (enemy.category == EnemyCategory.Boss ? RoomsPerZone : whims.Range(1, RoomsPerZone));
        CurrentGameData config = CurrentGameDataLoader.GetData();
        RoomStrength strength = RoomStrength.Of(room, config.EnemyHealthPointParams, config.EnemyAttackPointParams);
        // Health is 3 to 24 times the room's attack value: at an attack of 10 and a factor of 5
        // the player has 50. Blessings may repeat, and the marks' uids count from 1, which
        // WithItems relies on.
        return WithItems(new BattlePlan
        {
            Room = room,
            EnemyOid = enemy.oid,
            Enforcement = Any<EnforcementLevel>(),
            BottleOid = whims.Range(BattleController.MarkContainerOidStandard, BattleController.MarkContainerOidMerchant + 1),
            Marks = [.. Enumerable.Range(1, whims.Range(3, 20)).Select(NewMark)],
            HealthPoints = strength.Attack * whims.Range(3, 25),
            AttackPower = MathF.Ceiling(strength.Health * ShareOfPlainMinion * whims.Range(0.05f, 0.6f)),
            Energy = whims.Range(0, 20),
            Blessings = whims.Chance(ShareWithoutBlessings)
                ? []
                : [.. Enumerable.Range(0, whims.Range(0, MostBlessings + 1)).Select(_ => whims.Pick(BlessingDefinitions.Oids))],
            Recipes = whims.Chance(0.5f) ? [int.Parse(WeaponCalculator.SameColorRecipe, CultureInfo.InvariantCulture)] : [],
            HasViews = whims.Chance(ShareWithViews),
        });
    }

    public async Task PlayTurnAsync()
    {
        if (whims.Chance(0.3f))
            await RefreshAsync();
        // Asked again after each awaited move, as a move may end the fight, and then there is no
        // enemy left to act on.
        if (!BattleArena.IsOver && whims.Chance(0.4f))
            await UseAnyItemAsync();
        if (BattleArena.IsOver)
            return;
        if (BattleArena.Enemy.ChildEnemys is { Count: > 0 } children)
            whims.Pick(children).Object.GetInChildren<ChildEnemyTapTarget>()!.OnObjectClicked();
        for (int slot = 0; slot < WeaponManager.Instance.GetSlotCount(); slot++)
        {
            // The hand is read anew for each slot, and an empty one is never picked from.
            if (BattleArena.Hand is { Count: > 0 } hand && whims.Chance(0.8f))
                BattleArena.Slot(whims.Pick(hand), slot, selfDestructs: whims.Chance(0.15f));
        }
        // Some items change the marks that lie there.
        if (whims.Chance(0.4f))
            await UseAnyItemAsync();
    }

    /// <summary>Deals a few of all the items that do something: into the bag, or as marks into the deck.</summary>
    private BattlePlan WithItems(BattlePlan plan)
    {
        // Sorted by id for the same reason as the enemies: a seed must find the same item at the
        // same place.
        List<ItemEntry> catalog = [.. ItemEntry.All.Where(item => item.onUseEffect is not null).OrderBy(item => item.id)];
        // ToLookup runs the draws at once and only once, and a lookup gives an empty sequence for
        // a missing key, so no items at all needs no special case.
        ILookup<bool, int> isMark = Enumerable.Range(0, whims.Range(0, MostItems + 1)).Select(_ => whims.Pick(catalog))
            .ToLookup(item => item.firstType == ItemTypeEnum.OTHER, item => item.id);
        // Item marks go on with the uids: after 7 marks, two item marks get 8 and 9.
        return plan with
        {
            Items = [.. isMark[false]],
            Marks = [.. plan.Marks!, .. isMark[true].Select((oid, index) => NewItemMark(oid, plan.Marks!.Count + index + 1))],
        };
    }

    private async Task UseAnyItemAsync()
    {
        await DungeonInventoryManager.Instance.UseItem(whims.Pick(GamePlayInfo.Current.DungeonInventoryConsumables));
        // Waits until blessing choices and combat effects of the item are through, so that the
        // next move meets a settled battle.
        await GameManager.Instance.WaitForPendingBuffSelectionsAsync();
        await BattleArena.Battle.AwaitCombatResolutionsAsync();
    }

    private MarkEntity NewItemMark(int oid, int uid) => new()
    {
        uid = uid,
        colorType = Any<ColorType>(),
        markType = MarkType.ItemMark,
        itemMarkSO = AddressableResourceLoader<ItemSO>.Instance.GetResource(oid),
    };

    private async Task RefreshAsync()
    {
        MarkDeckService deck = MarkDeckService.Instance;
        List<int> chosen = [.. BattleArena.Hand.Where(_ => whims.Chance(0.4f)).Select(mark => mark.uid)];
        // With no mark chosen the deck is not asked at all, and the hand is redrawn on screen only
        // when the refresh succeeded.
        if (chosen.Count > 0 && await deck.RefreshHandSelective(chosen, consumeEnergy: true) is { Success: true } refresh)
            await Guard.RunAsync(() => deck.RefreshMarksAtPositions(refresh.NewMarks, refresh.Positions));
    }

    /// <summary>
    /// Numbers run from 0 to 9. Default is among the effects that can be drawn, so fewer than 30%
    /// of the marks carry a special one.
    /// </summary>
    private MarkEntity NewMark(int uid) => new()
    {
        uid = uid,
        markNumber = whims.Range(0, 10),
        colorType = Any<ColorType>(),
        numberType = whims.Chance(0.5f) ? NumberTypeSemantics.Normalize([Any<NumberType>()]) : [],
        numberEffect = whims.Chance(0.3f) ? Any<NumberEffect>() : NumberEffect.Default,
    };

    private T Any<T>() where T : struct, Enum => whims.Pick(Enum.GetValues<T>());
}
