/*
 * Checks the rules for owned items: stacks and gear, refused requests, settlement rewards, ids and
 * the dust that a spirit costs. Tests that use the inventory begin with Start, which loads the
 * game and empties the list, so that positions such as Owned[0] are known. They change items
 * through the services and then read the list, and some alter its entries directly to set up a
 * case. Two of the id tests make a generator of their own and need the game only for its clock.
 */
namespace Game.Tests.Core;

public sealed class OwnedItemTests
{
    private const int Gold = 300019, Dust = 300028, Hat = 100001;

    /// <summary>
    /// Asked for anew at each use. The tests clear it and add to it, so it has to be the list that
    /// the services work on and not a copy.
    /// </summary>
    private static List<UserItemDO> Owned => UserItemDataApi.GetUserItemList();

    [Fact]
    public void A_stack_changes_only_its_quantity_and_goes_when_it_is_empty()
    {
        using TestGame game = Start();
        UserItemService.AddUserItem(Gold, 5);
        // A level that a fresh item would not have, so that adding to the stack by replacing the
        // item would be noticed.
        Owned[0].itemLevel = 3;
        // Copies the record. Without the copy, the snapshot would change along with the owned
        // item.
        UserItemDO before = Owned[0] with { };

        Assert.Equal(8, UserItemService.AddUserItem(Gold, 3));
        Assert.Equal(before with { quantity = 8 }, Assert.Single(Owned));
        Assert.Equal(0, UserItemService.SubUserItem(Gold, 8));
        Assert.Empty(Owned);
    }

    [Fact]
    public void Gear_is_owned_piece_by_piece()
    {
        using TestGame game = Start();

        // Gear does not stack: three hats asked for in one call give one piece. With the second
        // call there are two, and removing one leaves the single piece checked below.
        Assert.Equal(1, UserItemService.AddUserItem(Hat, 3));
        UserItemService.AddUserItem(Hat, 1);
        long first = Owned[0].guid;
        // Several pieces share an oid, so the guid has to say which one goes.
        UserItemService.SubUserItem(Hat, 1, Owned[1].guid);

        Assert.Equal(first, Assert.Single(Owned).guid);
    }

    [Fact]
    public void A_refused_request_changes_nothing()
    {
        using TestGame game = Start();
        game.ExpectsErrors = true;
        // Leaves a stack of 5 gold at index 0, a free hat at 1 and, after the next lines, an
        // equipped hat at 2.
        UserItemService.AddUserItemBatch(new Dictionary<int, long> { [Gold] = 5, [Hat] = 1 });
        UserItemService.AddUserItem(Hat, 1);
        Owned[2].equipped = true;
        UserItemDO[] before = [.. Owned.Select(item => item with { })];
        (string Message, Action Request)[] refused =
        [
            ("道具数量变更请求不合法", () => UserItemService.AddUserItem(Gold, 0)),
            ("道具数量超出可存储范围", () => UserItemService.AddUserItem(Gold, long.MaxValue - 4)),
            ("道具不存在", () => UserItemService.AddUserItemBatch(new Dictionary<int, long> { [Gold] = 1, [7] = 1 })),
            ("当前物品数量不足，不可使用", () => UserItemService.SubUserItemNotRepeatable(new Dictionary<int, long> { [Gold] = 2, [Dust] = 1 })),
            ("扣减可重复道具必须提供唯一ID", () => UserItemService.SubUserItem(Hat, 1)),
            ("当前物品不存在，不可使用", () => UserItemService.SubUserItem(Hat, 1, Owned[0].guid)),
            ("当前物品不存在，不可使用", () => UserItemService.SubUserItemRepeatable(new HashSet<long> { Owned[1].guid, 99 })),
            ("正在装备的道具不可删除", () => UserItemService.SubUserItemRepeatable(new HashSet<long> { Owned[1].guid, Owned[2].guid })),
        ];

        // The requests run only here and look up Owned as they run. Several join a part that could
        // be done with one that could not, such as 2 gold with missing dust, so everything must be
        // checked before anything is changed. The limit is passed by one: 5 + (long.MaxValue - 4)
        // is long.MaxValue + 1.
        foreach ((string message, Action request) in refused)
        {
            var refusal = Assert.Throws<VvgException>(request);
            Assert.Equal((10000, message), (refusal.Code, refusal.Message));
            // Compares the records by value, in order, after each refusal, so a partly executed
            // request is found at once.
            Assert.Equal(before, Owned);
        }
    }

    [Fact]
    public void A_settlement_is_paid_once_and_only_with_a_written_save()
    {
        using TestGame game = Start();
        game.ExpectsErrors = true;
        Dictionary<int, long> loot = new() { [Dust] = 4 };
        // A folder that bears the name of the temporary file keeps the save from being written.
        string obstacle = Directory.CreateDirectory(game.App.Data.PathOf("save.tmp")).FullName;

        Assert.False(SettlementRewardTransaction.TryGrant(loot, "run 1"));
        // As the write failed, both the items and the catalog entry must have been taken back.
        Assert.Empty(Owned);
        Assert.Null(UserCatalogDataApi.Get(Dust));

        Directory.Delete(obstacle);
        Assert.True(SettlementRewardTransaction.TryGrant(loot, "run 1"));
        // The same run again also counts as a success but pays nothing more: the save below holds
        // 4 dust, not 8.
        Assert.True(SettlementRewardTransaction.TryGrant(loot, "run 1"));
        Assert.Equal(4, SaveController.GetGlobalSave().GetSaveObject<UserItemData>("UserItemData").userItemList.Single().quantity);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(-30)]
    [InlineData(200)]
    public void Ids_rise_and_stay_positive_whatever_the_clock_says(int yearsOff)
    {
        using var game = new TestGame();
        game.App.Clock.UtcShift = TimeSpan.FromDays(365 * yearsOff);
        var generator = new LongIdGenerator(5);

        // Three times MaxSeq is more than one moment can number, so the generator has to go on to
        // later moments without a repeat.
        long[] ids = [.. Enumerable.Range(0, 3 * LongIdGenerator.MaxSeq).Select(_ => generator.Next())];

        // Only the first id is compared with zero; as each one is greater than the one before, the
        // others are positive too.
        Assert.True(ids[0] > 0 && ids.Zip(ids.Skip(1)).All(pair => pair.First < pair.Second));
        Assert.All(ids, id => Assert.Equal(5, LongIdGenerator.GetNode(id)));
    }

    [Fact]
    public void An_owned_id_is_not_given_again()
    {
        using TestGame game = Start();
        // Puts the id that is due next on an owned item, so NewId has to pass over it and give the
        // one after.
        long next = ItemIdUtil.NewId() + 1;
        Owned.Add(new UserItemDO { guid = next });

        Assert.Equal(next + 1, ItemIdUtil.NewId());
    }

    [Fact]
    public void An_id_tells_when_it_was_made_and_its_place_within_that_moment()
    {
        using var game = new TestGame();
        // The highest node number fills its place in the id, so a node that spilled into the time
        // or the sequence would be noticed.
        var generator = new LongIdGenerator(LongIdGenerator.MaxNode);

        long[] ids = [generator.Next(), generator.Next()];

        Assert.Equal([0, 1], ids.Select(LongIdGenerator.GetSequence));
        Assert.Equal(game.App.Clock.UtcNow, LongIdGenerator.GetTimeUtc(ids[1]), TimeSpan.FromMilliseconds(1));
    }

    [Fact]
    public void Saving_an_item_adds_a_new_one_replaces_a_known_one_and_never_revives_a_lost_one()
    {
        using TestGame game = Start();
        var gold = new UserItemDO { oid = Gold, quantity = 5 };

        // The item has no guid yet, and saving writes one into this very object. The two copies
        // below are made afterwards and so start from that guid.
        UserItemDataApi.SaveOrUpdateUserItem(gold);
        UserItemDataApi.SaveOrUpdateUserItem(gold with { quantity = 9 });
        // A guid that is set but not owned means that the item is gone, so saving it must not add
        // it.
        UserItemDataApi.SaveOrUpdateUserItem(gold with { guid = gold.guid + 1 });

        Assert.True(gold.guid > 0);
        Assert.Equal(gold with { quantity = 9 }, Assert.Single(Owned));
    }

    [Fact]
    public void A_batch_takes_stacks_by_amount_and_gear_by_piece()
    {
        using TestGame game = Start();
        UserItemService.AddUserItem(Hat, 1);
        UserItemService.AddUserItem(Hat, 1);
        UserItemService.AddUserItem(Gold, 5);
        long kept = Owned[1].guid;

        InventoryLocalService.UseItemBatchRepeatable(new HashSet<long> { Owned[0].guid });
        InventoryLocalService.UseItemBatchNotRepeatable(new Dictionary<int, long> { [Gold] = 2 });

        // One hat went by its guid and 2 of the 5 gold by amount, and the rest keeps its order.
        Assert.Equal([(Hat, 1L), (Gold, 3L)], Owned.Select(item => (item.oid, item.quantity)));
        Assert.Equal(kept, Owned[0].guid);
    }

    /// <summary>
    /// The growth costs 3 dust: 5 leaves 2 and 3 leaves none, both at level 2. With 2 or 0 nothing
    /// is taken, the level stays at 1 and an error is reported.
    /// </summary>
    [Theory]
    [InlineData(5, 2, 2)]
    [InlineData(3, 2, 0)]
    [InlineData(2, 1, 2)]
    [InlineData(0, 1, 0)]
    public void A_spirit_grows_only_when_its_dust_is_paid(int dust, int level, int left)
    {
        using TestGame game = Start();
        game.ExpectsErrors = level == 1;
        InventoryManager.Ensure();
        // Adding a quantity of zero would be refused with an exception, so that case adds nothing.
        if (dust > 0)
            UserItemService.AddUserItem(Dust, dust);
        var spirit = new SpiritSO { SpiritLevel = 1 };

        spirit.useUpMaterial(3);
        game.Step();

        Assert.Equal((level, left), (spirit.SpiritLevel, InventoryLocalService.CountOf(Dust)));
        Assert.Equal(level == 1, game.Errors.Any());
    }

    /// <summary>
    /// Opens a game with all loaded and nothing owned. The caller owns the game and disposes of it.
    /// </summary>
    private static TestGame Start()
    {
        var game = new TestGame();
        StartUp.LoadAll();
        Owned.Clear();
        return game;
    }
}
