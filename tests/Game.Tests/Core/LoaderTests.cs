/*
 * Checks how loaded assets are copied, shared, owned and let go by the resource, sprite and
 * template loaders, and how the ledger records it. Each test opens a TestGame first and then works
 * through shared instances and statics such as Assets and ResourceLifetimeRegistry, so its counts
 * rely on what that game starts with. Hold keeps an address from loading until the test completes
 * a task, which fixes the order of request, release and arrival. Sample and its nested types are a
 * definition made up for the copying tests.
 */
using Tags;

namespace Game.Tests.Core;

public sealed class LoaderTests
{
    private const string Icon = "210002";

    private static AddressableSpriteLoader Pictures => AddressableSpriteLoader.Instance;

    [Fact]
    public void A_copy_shares_assets_and_scripts_with_its_master_and_nothing_else()
    {
        using var game = new TestGame();
        var master = new Sample
        {
            imageUI = Sprite.White,
            parts = [new Part { numbers = [1] }],
            byName = { ["a"] = new Part() },
            other = new ItemSO(),
        };
        Assets.Put("sample", master);

        // The loader hands out a copy. Its number becomes 2 and its dictionary gets a second
        // entry, while the master must still show (1, 1), so the list, the Part in it, the array
        // and the dictionary have all been copied.
        Sample copy = AddressableResourceLoader<Sample>.Instance.GetResource("sample")!;
        copy.parts[0].numbers[0] = 2;
        copy.byName["b"] = new Part();

        Assert.Equal((1, 1), (master.parts[0].numbers[0], master.byName.Count));
        // Part and Script have no equality of their own, so they are compared by reference. The
        // dictionary is therefore a new one, but the Part under "a" is the very object that the
        // master holds, unlike the Part in the list.
        Assert.Equal(
            (master.imageUI, master.other, master.byName["a"], master.script), (copy.imageUI, copy.other, copy.byName["a"], copy.script));
    }

    [Fact]
    public void Definitions_of_a_label_stay_when_those_who_loaded_it_have_released_it()
    {
        using var game = new TestGame { ExpectsErrors = true };
        var loader = AddressableResourceLoader<ItemSO>.Instance;

        // Two loads and two releases leave the handle valid. The ledger shows 2/3, two releases
        // given of three required, and the one still owed keeps the definitions loaded.
        AssetHandle load = loader.LoadAllAsync("SO_Equipment")!;
        load.ReleaseBy("first");
        loader.LoadAllAsync("SO_Equipment")!.ReleaseBy("second");

        Assert.True(load.IsValid);
        Assert.IsType<EquipementSO>(loader.GetResource(100001));
        Assert.Contains("| 2/3 |", ResourceLifetimeRegistry.ExportMarkdown());
        Assert.Null(loader.GetResourceWithValidation(7, 7));
        // One call reports twice: first that 7 is not loaded, then that the id check failed, with
        // nothing after the last colon as there is no resource to take an id from.
        Assert.Equal(["资源未加载: 7", "ID校验失败: 7 (预期:7 实际:)"], game.Errors);
    }

    [Theory]
    [InlineData(210002, false)]
    [InlineData(ItemSO.ShopOrbOid, true)]
    public void An_item_is_removed_with_its_last_charge_unless_it_is_the_shop_orb(int oid, bool stays)
    {
        using var game = new TestGame();
        ItemSO item = AddressableResourceLoader<ItemSO>.Instance.GetResource(oid)!;
        bool isRemoved = false;
        item.RemoveAction += () => isRemoved = true;

        // Taking the whole collapseNum spends the last charge. The result tells whether the item
        // stays, so it must be the opposite of whether RemoveAction was raised.
        Assert.Equal(stays, item.reduceItemWithNum(item.collapseNum));
        Assert.Equal(!stays, isRemoved);
    }

    [Fact]
    public void Those_who_wait_for_a_picture_do_not_suffer_from_each_other()
    {
        using var game = new TestGame { ExpectsErrors = true };
        // The picture is held back so that all four requests are waiting together when it arrives.
        TaskCompletionSource load = Hold(Icon);
        List<string> served = [];
        var leaving = new AcquiredIconSet();

        leaving.Acquire(Icon, _ => served.Add("left"));
        Pictures.GetSpriteWithCallback(Icon, _ => served.Add("pinned"));
        leaving.ReleaseAll();
        // This callback throws on arrival and stands before the last one. Its error must be
        // reported once and must not keep the others from being served.
        Pictures.AcquireAsync(Icon, _ => throw new InvalidOperationException());
        Pictures.AcquireAsync(Icon, _ => served.Add("last"));
        load.SetResult();

        // Sorted before the comparison, so no order of callbacks is demanded. "left" must be
        // missing because its set released the picture before it arrived.
        Assert.Equal(["last", "pinned"], served.Order());
        Assert.Single(game.Errors);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_picture_given_back_in_flight_is_dropped_unless_it_is_wanted_again(bool isWantedAgain)
    {
        using var game = new TestGame();
        TaskCompletionSource load = Hold(Icon);

        Pictures.AcquireAsync(Icon, _ => Assert.Fail("It was given back."));
        // Given back while the load is still held, so the release has to be remembered until the
        // picture arrives.
        Pictures.Release(Icon);
        if (isWantedAgain)
            Pictures.AcquireAsync(Icon, null);
        load.SetResult();

        Assert.Equal(isWantedAgain, Pictures.IsCached(Icon));
        // A single record in both cases means that asking again adds no second one. It is settled
        // if nobody wants the picture any more and still open if somebody does.
        Assert.Equal(!isWantedAgain, Assert.Single(ResourceLifetimeRegistry.Records).IsFullyReleased);
    }

    [Fact]
    public void Trimming_takes_only_what_nobody_owns()
    {
        using var game = new TestGame();
        string[] icons = ["210002", "210003", "210004"];
        Array.ForEach(icons, Pictures.Preload);
        Pictures.GetSprite(icons[0]);
        Pictures.AcquireAsync(icons[1], null);

        // GetSprite has pinned the first picture, AcquireAsync has given the second an owner, and
        // the third was only preloaded, so it alone goes.
        Pictures.TrimUnowned();

        Assert.Equal([true, true, false], icons.Select(Pictures.IsCached));
    }

    [Fact]
    public void A_renderer_shows_the_state_asked_for_last_and_holds_only_that()
    {
        using var game = new TestGame();
        TaskCompletionSource load = Hold(Icon);
        var renderer = new SceneObject().Add<SpriteRenderer>();
        var handle = new LazyStateSpriteHandle();

        handle.Apply(renderer, new StateSpriteRef(address: Icon));
        handle.Apply(renderer, new StateSpriteRef(address: "210003"));
        // Asking again for the state already shown must not take a second hold, as the single
        // Release below would not give that back.
        handle.Apply(renderer, new StateSpriteRef(address: "210003"));
        // The first picture arrives after the second was asked for. It must neither replace it on
        // the renderer nor stay loaded, which the count of zero at the end checks.
        load.SetResult();
        Assert.Equal("210003", renderer.Sprite?.Name);
        handle.Release();

        Assert.Equal(0, Assets.CountLoaded<Sprite>());
    }

    [Fact]
    public void While_the_hub_loads_a_release_waits_for_the_flush()
    {
        using var game = new TestGame();
        AssetHandle load = Assets.Load<Sprite>(Icon).Recorded("a|b", ResourceLifetimeScope.Scene);
        var holder = new SceneObject().Add<AddressableHandleReleaseOnDestroy>();
        holder.SetHandle(load, "holder");

        // From here on both ways of letting go, the explicit release and the destruction of the
        // holder, may only queue the handle. It stays valid until Flush.
        DeferredAddressablesRelease.IsDeferring = true;
        holder.Release();
        holder.DestroyNow();
        Assert.True(load.IsValid);
        DeferredAddressablesRelease.Flush("hub");

        Assert.False(load.IsValid);
        // The releaser is written as the reason of the flush and the name of the holder. The bar
        // in the owner "a|b" is escaped, as it would otherwise split the cell of the Markdown
        // table.
        Assert.Contains($"| Sprite | {Icon} | a\\|b | hub:holder |", ResourceLifetimeRegistry.ExportMarkdown());
    }

    [Fact]
    public void The_ledger_counts_each_holder_of_a_load_and_settles_the_newest_first()
    {
        using var game = new TestGame();
        AssetHandle load = Assets.Load<Sprite>(Icon).Recorded("older", ResourceLifetimeScope.Scene);
        load.Acquire();
        // Raises the required releases of the existing record to two. No record named "older
        // again" appears below, so the first owner keeps its name.
        ResourceLifetimeRegistry.MarkAcquired(load, "older again");
        Assets.Load<Sprite>(Icon).Recorded("newer", ResourceLifetimeScope.Feature);
        ResourceLifetimeRegistry.MarkLegacyPinned("elsewhere", "pin");

        // Both releases go through the older handle, yet the first settles "newer", the latest
        // record of the same picture, and only the second counts for "older". Oldest first would
        // give 2 of 2 and 0 of 1 instead.
        load.ReleaseBy("first");
        load.ReleaseBy("second");

        Assert.Equal(
            [("older", 1, 2), ("newer", 1, 1), ("pin", 0, 0)],
            ResourceLifetimeRegistry.Records.Select(record => (record.Owner, record.ReleaseCount, record.RequiredReleaseCount)));
        Assert.Contains("| Scene | 1 | 1 | 0 |", ResourceLifetimeRegistry.ExportMarkdown());
        Assert.Contains("| elsewhere | 1 | pin | True |", ResourceLifetimeRegistry.ExportMarkdown());
    }

    /// <summary>
    /// The id asked for is 7. Without the enemy tag no stats are needed; with it the template must
    /// carry EnemyBasicData whose oid is 7, so missing stats and an oid of 8 are both refused.
    /// </summary>
    [Theory]
    [InlineData("", null, null)]
    [InlineData(EnemyTags.Enemy, 7, null)]
    [InlineData(EnemyTags.Enemy, null, "预制件缺少 BasicData 组件")]
    [InlineData(EnemyTags.Enemy, 8, "组件OID (8) 与预期 (7) 不匹配")]
    public void A_template_is_loaded_once_and_kept_unless_it_is_an_enemy_without_its_own_stats(string tag, int? oid, string? fault)
    {
        using var game = new TestGame { ExpectsErrors = true };
        var template = new Template("7", root =>
        {
            root.Tag = tag;
            if (oid is { } own)
                root.Add<EnemyBasicData>(stats => stats.oid = own);
        });
        // The address is the id written as text, which is how LoadBuffPrefab(7) finds it.
        Assets.Put("7", template);

        Template?[] loaded = [PrefabLoader.Instance.LoadBuffPrefab(7), PrefabLoader.Instance.LoadBuffPrefab(7)];

        Assert.All(loaded, one => Assert.Same(fault is null ? template : null, one));
        // A refusal is not remembered: the second call loads and checks again, so the fault is
        // reported twice and two records are left, both released. A good template has one open
        // record for both calls.
        Assert.Equal(fault is null ? [] : [fault, fault], game.Errors);
        Assert.Equal(fault is null ? [false] : [true, true], ResourceLifetimeRegistry.Records.Select(record => record.IsFullyReleased));
        // Looking into a template for its stats must not leave a built object in a scene, not even
        // an inactive one.
        Assert.Empty(game.App.Scenes.FindAll<EnemyBasicData>(includeInactive: true));
        PrefabLoader.Instance.ReleaseAll();
        Assert.Equal(0, Assets.CountLoaded<Template>());
    }

    [Fact]
    public void An_enemy_of_the_game_loads_by_its_id_without_a_fight_and_an_unknown_id_gives_nothing()
    {
        using var game = new TestGame { ExpectsErrors = true };

        Assert.NotNull(PrefabLoader.Instance.LoadPrefabWithAddressables(EnemyCard.All.First().Id));
        Assert.NotNull(PrefabLoader.Instance.LoadRunningGameItemPrefab(EnemyTemplates.Common));
        // Two steps pass before the errors are checked, so that a fault that shows only in a
        // running frame is caught too.
        game.Step(2);
        Assert.Empty(game.Errors);

        Assert.Null(PrefabLoader.Instance.LoadPrefabWithAddressables(7));
        Assert.Contains("could not load the template 7", game.Errors.Last());
    }

    [Fact]
    public void Definitions_of_a_folder_come_as_copies_and_one_that_is_loaded_must_have_the_expected_id()
    {
        using var game = new TestGame { ExpectsErrors = true };
        var master = new Sample { oId = 1, ObjectName = "a" };
        Assets.Put("shelf/a", master);
        Assets.Put("shelves/b", new Sample { oId = 2, ObjectName = "b" });
        ResourceLoader<Sample> loader = ResourceLoader<Sample>.Instance;

        loader.LoadAll("shelf");
        Sample copy = loader.GetResource("", "a", 1)!;
        Assert.NotSame(master, copy);
        // This loader copies less deeply than the addressable one: the definition is a new object,
        // but its list is the same one that the master holds.
        Assert.Same(master.parts, copy.parts);
        Assert.Null(loader.GetResource("shelf", "b", 2));

        // With "a" cleared, the next request names its folder and expects id 9. The definition is
        // found but has oId 1, so the result is null and the mismatch is reported.
        loader.ClearWithCondition(definition => definition.oId == 1);
        Assert.Null(loader.GetResource("shelf", "a", 9));
        Assert.Equal(["Resource 'b' not found in path 'shelf'", "ID mismatch for resource 'a'. Expected ID: 9, Found ID: 1"], game.Errors);
    }

    [Fact]
    public void An_asset_that_is_put_by_stays_loaded_until_the_flush()
    {
        using var game = new TestGame();
        AssetHandle<Sprite> load = Assets.Load<Sprite>(Icon);

        // The queue gets the sprite itself, not its handle. That the handle turns invalid at the
        // flush shows that the load behind the asset is found and released.
        DeferredAddressablesRelease.EnqueueAsset(load.Wait()!);
        Assert.True(load.IsValid);
        DeferredAddressablesRelease.Flush("hub");

        Assert.False(load.IsValid);
    }

    [Fact]
    public void The_loaders_list_what_they_hold()
    {
        using var game = new TestGame();
        AddressableResourceLoader<ItemSO>.Instance.LoadAllAsync("SO_Equipment")!.Wait();
        // Empties the cache first, so that the line printed below counts exactly the one picture
        // fetched next.
        Pictures.ClearAll();
        Pictures.GetSprite(Icon);

        Pictures.PrintCachedSprites();
        AddressableResourceLoader<ItemSO>.Instance.PrintLoadedResources();

        Assert.Contains(game.Lines, line => line.Text.Contains("缓存 1 个 Sprite (pinned=1, inFlight=0)"));
        // GetSprite pins a picture without counting a reference, hence ref=0 beside pinned=True.
        Assert.Contains(game.Lines, line => line.Text == $"  - {Icon} (ref=0, pinned=True)");
        Assert.Contains(game.Lines, line => line.Text == "- 100001");
    }

    /// <summary>
    /// Holds back the loading of an address until the returned source is completed; the tests call
    /// it before they ask for that address. The source is made without asynchronous continuations,
    /// so SetResult may run what waits for it at once, and the tests check right after it without a
    /// step.
    /// </summary>
    private static TaskCompletionSource Hold(string address)
    {
        var load = new TaskCompletionSource();
        Assets.Delay(address, load.Task);
        return load;
    }

    /// <summary>
    /// Has one member for each kind that copying must tell apart: a list of plain objects, a
    /// dictionary, a reference to another definition and a type marked as shared.
    /// </summary>
    private sealed class Sample : BaseSO
    {
        public List<Part> parts = [];
        public Dictionary<string, Part> byName = [];
        public ItemSO? other;
        public Script script = new();
    }

    private sealed class Part
    {
        public int[] numbers = [];
    }

    /// <summary>
    /// The attribute makes a copy keep the master's instance instead of getting its own.
    /// </summary>
    [SharedByCopies]
    private sealed class Script;
}
