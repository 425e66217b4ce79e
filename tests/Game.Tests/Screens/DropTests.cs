using static Game.CurrencyGainPresentation;

namespace Game.Tests.Screens;

public sealed class DropTests
{
    private static ObjectFlyAnimator Flights => ObjectFlyAnimator.Instance;

    private static CurrencyCounterFeedbackView Gold => BattleViews.Screen!.currencyGainFeedback.goldView;

    private static List<SceneObject> Drops =>
        [.. App.Current.Scenes.FindAll<SpriteRenderer>().Select(icon => icon.Object).Where(drop => drop.Name == ObjectFlyAnimator.DropName)];

    [Fact]
    public void A_counter_catches_up_when_the_last_coin_has_flown_into_it()
    {
        using TestGame game = FightWithGold(50);
        List<(int Shown, float Distance)> arrivals = [];
        List<SceneObject> coins = [];
        Task drop = Flights.PlayDropAnimationWithConfigAsync(Flights.enemyFlyToBag, GoldOid, displayAmount: 12, notifyCurrencyArrival: true,
            onEachCollect: i => arrivals.Add((Gold.Ledger.DisplayBalance, Vector2.Distance(coins[i].Position2, Gold.icon.Object.Position2))));
        coins = Drops;
        Assert.Equal(["× 12"], coins.SelectMany(coin => coin.Children).Select(badge => badge.Get<WorldText>()!.Text));
        game.Await(drop);

        Assert.Equal(Enumerable.Repeat((38, true), 5), arrivals.Select(arrival => (arrival.Shown, arrival.Distance < 0.01f)));
        Assert.Equal(50, Gold.Ledger.DisplayBalance);
    }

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
        Task drop = flights.PlayDropAnimationWithConfigAsync(flights.enemyFlyToBag, GoldOid, currencyPresentation: BeginApplied(GoldOid, 12));
        game.Step(frame);
        if (mishap == "the animator goes")
            flights.Destroy();
        else
            Drops.ForEach(coin => coin.Destroy());
        game.Await(drop, seconds: 2);

        Assert.Equal(50, Gold.Ledger.DisplayBalance);
        Assert.Empty(Drops);
    }

    private static TestGame FightWithGold(int gold)
    {
        var game = new TestGame(width: TestGame.SmallWidth, height: TestGame.SmallHeight);
        game.Await(BattleArena.StartAsync(new BattlePlan()));
        GamePlayInfo.Current.GoldCount = gold;
        return game;
    }
}
