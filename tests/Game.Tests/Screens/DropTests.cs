/*
 * Lets coins, crystals and other things fly through a running fight, and checks where they land,
 * when the counters move and what stays in the scene. A test usually starts a flight as a task,
 * steps some frames to look at it midway, and then has game.Await carry it to its end. The
 * counters show the balance of a ledger, which lags behind the owned amount until the flight
 * arrives or is given up. FightWithGold prepares the fight for the tests that need one.
 */
namespace Game.Tests.Screens;

public sealed class DropTests
{
    private static ObjectFlyAnimator Flights => ObjectFlyAnimator.Instance;

    private static CurrencyCounterFeedbackView Gold => BattleViews.Screen!.currencyGainFeedback.goldView;

    private static CurrencyCounterFeedbackView Crystals => BattleViews.Screen!.currencyGainFeedback.crystalView;

    /// <summary>
    /// Finds the flying icons by their common name. Each read takes a new snapshot, so a list kept
    /// from earlier still holds coins that have gone since.
    /// </summary>
    private static List<SceneObject> Drops =>
        [.. App.Current.Scenes.FindAll<SpriteRenderer>().Select(icon => icon.Object)
            .Where(drop => drop.Name == ObjectFlyAnimator.DropName)];

    [Fact]
    public void A_counter_catches_up_when_the_last_coin_has_flown_into_it()
    {
        using TestGame game = FightWithGold(50);
        List<(int Shown, float Distance)> arrivals = [];
        List<SceneObject> coins = [];
        Task drop = Flights.PlayDropAnimationWithConfigAsync(
            Flights.enemyFlyToBag, Currencies.GoldOid, displayAmount: 12, notifyCurrencyArrival: true,
            onEachCollect: i =>
                arrivals.Add((Gold.Ledger.DisplayBalance, Vector2.Distance(coins[i].Position2, Gold.icon.Object.Position2))));
        // Filled once the flight has begun and the coins exist. The callback captures the
        // variable, not the empty list, and so finds the coins when they arrive.
        coins = Drops;
        // Five coins fly, but only one badge tells the amount for all of them.
        Assert.Equal(["× 12"], coins.SelectMany(coin => coin.Children).Select(badge => badge.Get<WorldText>()!.Text));
        game.Await(drop);

        // At each of the five arrivals the counter still shows 50 - 12 = 38, though the coin has
        // reached the icon. The 12 are added only after the last callback.
        Assert.Equal(Enumerable.Repeat((38, true), 5), arrivals.Select(arrival => (arrival.Shown, arrival.Distance < 0.01f)));
        Assert.Equal(50, Gold.Ledger.DisplayBalance);
    }

    [Fact]
    public void A_drop_of_no_kind_flies_into_the_bag_and_pays_nothing()
    {
        using TestGame game = FightWithGold(50);
        Task drop = Flights.PlayDropAnimation(3, new Template("Pebble", root => root.Show(Sprite.White, 1)));
        Assert.Equal(3, Pebbles());
        game.Await(drop);
        // One more frame before counting, so that copies removed at the end of a frame are gone
        // too.
        game.Step();
        Assert.Equal((0, 50), (Pebbles(), Gold.Ledger.DisplayBalance));

        static int Pebbles() => App.Current.Scenes.FindAll<SpriteRenderer>().Count(icon => icon.Name == "Pebble");
    }

    /// <summary>
    /// The fan has its centre at (1, 0) and radius 1, so 0, 90 and 180 degrees give (2, 0), (1, 1)
    /// and (0, 0). A single point has no step between angles and takes the first. The cast to int
    /// also turns a rounded negative zero into a plain 0.
    /// </summary>
    [Theory]
    [InlineData(1, "2 0")]
    [InlineData(3, "2 0, 1 1, 0 0")]
    public void A_fan_reaches_from_its_first_angle_to_its_last(int count, string points) => Assert.Equal(
        points,
        string.Join(", ", ObjectFlyAnimator.CalculateFanPositions(Vector3.UnitX, count, 1, 0, 180)
            .Select(point => $"{(int)MathF.Round(point.X)} {(int)MathF.Round(point.Y)}")));

    [Theory]
    [InlineData("the animator is off", 0)]
    [InlineData("the animator goes", 20)]
    [InlineData("the animator goes", 70)]
    [InlineData("the animator goes", 95)]
    [InlineData("the coins go", 20)]
    [InlineData("the coins go", 70)]
    public void A_drop_that_is_cut_short_ends_and_gives_up_its_gain(string mishap, int frame)
    {
        using TestGame game = FightWithGold(50);
        ObjectFlyAnimator flights = Flights;
        flights.Enabled = mishap != "the animator is off";
        // The 12 count as owned already and are held back from the counter. If a broken flight did
        // not release them, it would go on showing 38.
        Task drop = flights.PlayDropAnimationWithConfigAsync(
            flights.enemyFlyToBag, Currencies.GoldOid, currencyPresentation: CurrencyGainPresentation.BeginApplied(Currencies.GoldOid, 12));
        // The frame number decides how far the flight has come when the mishap strikes.
        game.Step(frame);
        if (mishap == "the animator goes")
            flights.Destroy();
        else
            Drops.ForEach(coin => coin.Destroy());
        // The task has to end without its coins or its animator, or whoever awaits the drop would
        // hang.
        game.Await(drop, seconds: 2);

        Assert.Equal(50, Gold.Ledger.DisplayBalance);
        Assert.Empty(Drops);
    }

    [Theory]
    [InlineData(CrystalGainSourceKind.Bottle)]
    [InlineData(CrystalGainSourceKind.World)]
    [InlineData(CrystalGainSourceKind.Ui)]
    public void Crystals_are_owned_at_once_and_counted_when_they_land(CrystalGainSourceKind source)
    {
        using TestGame game = FightWithGold(0);
        GamePlayInfo.Current.CrystalCount = 5;
        // The handler doubles the gain, so 10 become 20 and the run owns 5 + 20 = 25.
        DungeonInventoryManager.Instance.RegisterNormalCrystalGain(amount => Task.FromResult(2 * amount));
        Task gain = source switch
        {
            CrystalGainSourceKind.Bottle => CrystalGainPresenter.GainNormalFromMistNumberAsync(10, BattleArena.Hand[0]),
            CrystalGainSourceKind.World => CrystalGainPresenter.GainNormalFromWorldAsync(10, Vector3.Zero),
            _ => CrystalGainPresenter.GainNormalFromUiAsync(10, BattleArena.Hand[0].Object),
        };
        game.Step(10);
        // Midway the run owns all 25, while the counter still shows the 5 from before.
        Assert.Equal((25, 5), (GamePlayInfo.Current.CrystalCount, Crystals.Ledger.DisplayBalance));
        Assert.All(Drops, drop => Assert.Equal("× 20", drop.GetInChildren<WorldText>()!.Text));

        game.Await(gain, seconds: 3);
        // No pending gain may be left over, or the counter would stay behind the owned amount.
        Assert.Equal((25, 0), (Crystals.Ledger.DisplayBalance, Crystals.Ledger.PendingCount));
    }

    [Fact]
    public void A_gain_that_a_blessing_cancels_does_not_fly()
    {
        using TestGame game = FightWithGold(0);
        DungeonInventoryManager.Instance.RegisterNormalCrystalGain(_ => Task.FromResult(0));

        // The task is complete without a single frame, because a gain of 0 has nothing to fly.
        Assert.True(CrystalGainPresenter.GainNormalFromBottleAsync(10).IsCompleted);
        Assert.Equal(0, Crystals.Ledger.PendingCount);
    }

    [Fact]
    public void Treasure_stays_where_it_fell_and_stolen_crystals_are_gone()
    {
        using TestGame game = FightWithGold(0);
        List<SceneObject> copies = [];
        var gem = new Template("Gem", copies.Add);
        game.Await(BattleEffectController.Instance.PlayTreasureBurstAsync(gem, 4, Vector3.Zero, spreadRadius: 2));
        game.Await(BattleEffectController.Instance.PlayStealCrystalEffectAsync(gem, Vector3.Zero, Vector3.UnitY, 3, 1, 0.2f));
        game.Step();

        // The template adds its copies in order: four of the treasure, then three of the theft. A
        // destroyed object compares equal to null although the list still holds it.
        Assert.Equal([true, true, true, true, false, false, false], copies.Select(copy => copy != null));
        Assert.All(copies[..4], copy => Assert.InRange(copy.Position.Length(), 0.7f, 2.6f));
    }

    [Fact]
    public async Task What_goes_into_the_bag_tells_where_it_lay()
    {
        using TestGame game = FightWithGold(0);
        Task<Vector3> drop = Flights.PlayDropAnimationWithConfigAsync(Flights.enemyFlyToBag, Currencies.GoldOid, isConsumableToBag: true);
        // Frame 72 falls in the time when the coin lies still between its burst and its flight to
        // the bag. Other timings in the config would need another frame here.
        game.Step(72);
        Vector3 lying = Drops[0].Position;
        game.Await(drop);

        // The task has finished, so this await only fetches its result, the place where the coin
        // lay.
        Assert.InRange(Vector3.Distance(lying, await drop), 0, 0.001f);
    }

    [Fact]
    public void A_missing_object_is_passed_over_and_the_others_arrive()
    {
        using TestGame game = FightWithGold(0);
        List<int> arrived = [];
        List<SceneObject> things = [new(), null!, new()];
        game.Await(Flights.BurstThenCollectExistingObjects(things, Vector3.Zero, Vector3.One, collectConfig: ObjectFlyConfig.Default));
        game.Await(Flights.CollectFlyAnimationAsync(things, Vector3.Zero, onEachComplete: arrived.Add));

        // The callback gets the position in the list, so the missing middle entry leaves a gap and
        // the last keeps its 2.
        Assert.Equal([0, 2], arrived);
    }

    [Fact]
    public void A_second_badge_replaces_the_first()
    {
        using TestGame game = FightWithGold(0);
        SpriteRenderer coin = new SceneObject().Show(Sprites.Get($"item/{Currencies.GoldOid}"), 0);
        SceneObject tile = BattleViews.Screen!.Object.Box("Tile", (100, 100, 100, 100));
        // The 7 replaces the 3, and the 0 adds no badge and leaves the 7 standing. Single below
        // would throw if two badges were left.
        foreach (int amount in (int[])[3, 7, 0])
        {
            ObjectFlyAmountBadge.AttachTo(coin, amount);
            UIFlyAmountBadge.AttachTo(tile, amount, tile.Rect);
        }

        Assert.Equal("× 7", coin.Object.GetAllInChildren<Label>().Single().Text);
        Label badge = tile.GetAllInChildren<Label>().Single();
        Assert.Equal(("× 7", true), (badge.Text, Vector2.Distance(badge.Rect.AnchoredPosition, new Vector2(62, 4)) < 0.1f));
    }

    [Fact]
    public void A_drop_of_a_template_leaves_neither_copies_nor_sparks_behind()
    {
        using TestGame game = FightWithGold(0);
        List<SceneObject> copies = [];
        var sparks = new ParticlePreset(0.5f);
        game.Await(Flights.PlayDropAnimationWithConfigAsync(
            Flights.dropToMarkContainer with { DropPrefab = new Template("Bead", copies.Add), AdditionalVFX = sparks }));
        // The sparks may outlast the drop itself, so they get plenty of frames to end.
        game.Step(600);

        Assert.Equal([false, false, false], copies.Select(copy => copy != null));
        // Compares the preset by reference, so other effects in the scene do not matter.
        Assert.DoesNotContain(App.Current.Scenes.FindAll<ParticleEffect>(), effect => ReferenceEquals(effect.Preset, sparks));
    }

    [Fact]
    public void A_shy_counter_stays_while_coins_keep_arriving()
    {
        using TestGame game = FightWithGold(0);
        Gold.hideAfterArrival = true;
        for (int coin = 0; coin < 3; coin++)
        {
            Gold.PlayArrivalImpact();
            game.Step(60);
            // Each arrival puts off the hiding: 60 frames later the counter is fully visible, and
            // 90 frames after the last arrival it is gone.
            Assert.Equal(1, Gold.Object.Get<CanvasGroup>()!.Alpha);
        }
        game.Step(30);
        Assert.Equal(0, Gold.Object.Get<CanvasGroup>()!.Alpha);
    }

    [Fact]
    public void Collected_things_set_off_one_after_another_and_all_arrive()
    {
        using TestGame game = FightWithGold(0);
        SceneObject[] things = [new("first"), new("second")];
        var target = new Vector3(3, 4, 0);

        Task flight = BattleEffectController.Instance.PlayCollectAnimationAsync(things, target);
        // Both things start at the origin, so the first one leaving it marks the moment when the
        // second must still be waiting.
        game.Until(() => things[0].Position != Vector3.Zero);
        Assert.Equal(Vector3.Zero, things[1].Position);
        game.Await(flight);

        // A thing may be destroyed on arrival, so being gone counts as much as lying at the
        // target.
        Assert.All(things, thing => Assert.True(thing == null || Vector3.Distance(thing.Position, target) < 0.01f));
    }

    [Fact]
    public void A_flight_into_the_bag_aims_at_the_world_point_under_its_first_free_slot()
    {
        using TestGame game = FightWithGold(0);
        DungeonInventoryPanel bag = DungeonInventoryPanel.Instance!;
        SceneObject free = bag.Slots.First(slot => slot.IsEmpty).Object;
        Assert.Equal(free.Position, bag.GetNextEmptySlotPosition());

        Assert.True(ObjectFlyAnimator.TryResolveWorldFlyTarget(free.Rect, Camera.Main, 2, out Vector3 target));
        // The 2 that was passed in comes back as the depth of the world point.
        Assert.Equal(2, target.Z);
        // Projects the point back onto the screen, where it has to meet the centre of the slot
        // within 0.1.
        Vector2 seen = Camera.Main!.WorldToScreen(new Vector2(target.X, target.Y));
        Assert.Equal(0, Vector2.Distance(free.Rect!.ScreenRect().Center, seen), 0.1f);
        Assert.False(ObjectFlyAnimator.TryResolveWorldFlyTarget(null, Camera.Main, 2, out _));
    }

    [Theory]
    [InlineData("永恒", 1)]
    [InlineData(" ", 0)]
    public void A_word_floats_up_from_a_bare_place_and_leaves_nothing(string word, int popups)
    {
        using TestGame game = FightWithGold(0);
        // Gives popups from the start of the fight time to fade, so that the count below sees only
        // the word.
        game.Step(180);

        MarkEffectPresentation.PlayAtWorldPosition(Vector3.Zero, word, Color.White);
        game.Step(10);
        Assert.Equal(popups, ScreenGame.All<FloatingPopupCtrl>().Count);
        game.Step(180);

        Assert.Empty(ScreenGame.All<FloatingPopupCtrl>());
        // The helper object that marks the bare place has to go along with the popup.
        Assert.True(game.App.Scenes.Find("MarkEffectPresentationAnchor") == null);
    }

    /// <summary>
    /// Sets the gold after the fight has started, so the given amount replaces whatever the start
    /// left. The caller has to dispose the game.
    /// </summary>
    private static TestGame FightWithGold(int gold)
    {
        var game = new TestGame(width: TestGame.SmallWidth, height: TestGame.SmallHeight);
        game.Await(BattleArena.StartAsync(new BattlePlan()));
        GamePlayInfo.Current.GoldCount = gold;
        return game;
    }
}
