/*
 * Checks what the player's saved data guarantees when it is read too early, holds unreadable text
 * or duplicates, or is loaded a second time. The data classes are static and work on the save that
 * SaveController holds, so a test seeds them through their own methods and then looks at the
 * values and at IsSaveRequired, which tells whether a change waits to be written.
 */
namespace Game.Tests.Core;

public sealed class StoreTests
{
    [Fact]
    public void The_common_map_drops_writes_before_the_save_is_loaded()
    {
        using var game = new TestGame();
        // Without a loaded save, the write is dropped silently and the flag query hands back the
        // id it was asked about. Loading afterwards must neither bring the write back nor ask for
        // a save.
        SaveController.UnloadStatic();

        CommonMapDataApi.SetString("key", "value");
        Assert.Equal("310002", CommonMapDataApi.GetSelectMarkFlag("310002"));
        SaveController.Load();

        Assert.False(CommonMapDataApi.HasKey("key"));
        Assert.False(SaveController.IsSaveRequired);
    }

    /// <summary>
    /// None of the stored texts is a JSON array, so the list is rebuilt from the first bottle and
    /// the new one.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("{}")]
    [InlineData("[oops")]
    public void The_first_bottle_is_always_unlocked(string stored)
    {
        using var game = new TestGame();
        CommonMapDataApi.SetString("UnlockMarkFlag", stored);

        CommonMapDataApi.UnlockOneMarkContainerByOid("310003");

        Assert.Equal("""["310001","310003"]""", CommonMapDataApi.GetString("UnlockMarkFlag"));
        Assert.True(SaveController.IsSaveRequired);
    }

    [Fact]
    public void A_spirit_that_stands_twice_keeps_the_best_of_both()
    {
        using var game = new TestGame();
        UserSpiritDataApi.GetAll().AddRange(
            new UserSpiritDO { oid = 1, level = 2, isUnlocked = true, unlockedAtUtcTicks = 900 },
            new UserSpiritDO { oid = 2 },
            new UserSpiritDO { oid = 1, level = 5, isSelected = true, unlockedAtUtcTicks = 400 },
            new UserSpiritDO { oid = 1, unlockedAtUtcTicks = -1 });

        // GetMap merges as it reads: highest level, either flag if set on one of the rows, and the
        // earliest time above zero, so 400 wins over 900, 0 and -1. The merged rows also replace
        // the duplicates in the list.
        UserSpiritDO merged = UserSpiritDataApi.GetMap()[1];

        Assert.Equal((5, true, true, 400), (merged.level, merged.isUnlocked, merged.isSelected, merged.unlockedAtUtcTicks));
        Assert.Equal([1, 2], UserSpiritDataApi.GetAll().Select(spirit => spirit.oid));
        Assert.True(SaveController.IsSaveRequired);
    }

    [Fact]
    public void Heat_is_summed_from_known_levels_and_paid_ten_levels_at_a_time()
    {
        using var game = new TestGame();
        StartUp.LoadAll();
        foreach ((long scent, int level) in new[] { (640001L, 4), (640002, 5), (640003, 4), (640004, 0), (1, 1) })
            UserContainerMagicScentDataApi.SetScentLevel(310001, scent, level);

        // 4 + 5 + 4 + 0 = 13; the level of the unknown scent 1 is left out.
        int heat = UserContainerMagicScentDataApi.GetTotalHeat(310001);

        Assert.Equal(13, heat);
        // Each call settles up to ten unpaid levels and remembers them: 10 levels pay 20, the
        // other 3 pay 6, then nothing is due.
        Assert.Equal([20, 6, 0], Enumerable.Range(0, 3).Select(_ => UserContainerMagicScentDataApi.SettleReward(310001, heat)));
    }

    [Fact]
    public void The_first_gem_is_granted_once_and_unlocks_its_card()
    {
        using var folder = new TemporaryFolder();
        for (int start = 0; start < 2; start++)
        {
            // The game is disposed at the end of each pass while the folder stays, so the second
            // start finds the save of the first and must not grant the gem again.
            using var game = new TestGame(folder.Options);
            StartUp.LoadAll();

            Assert.Equal([(300020, 1L)], UserItemDataApi.GetUserItemList().Select(item => (item.oid, item.quantity)));
            Assert.Equal(CatalogEntryState.Unlocked, UserCatalogDataApi.Get(300020)?.state);
        }
    }
}
