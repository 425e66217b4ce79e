namespace Game.Tests.Deck;

public sealed class MarksInBattleTests
{
    private const int ToughBoss = 830001;

    [Theory]
    [InlineData(NumberType.Normal, 10 + 4, 5)]
    [InlineData(NumberType.Electro, 10 + 4 + 4, 5)]
    [InlineData(NumberType.Burn, (10 + 4) * 1.5f, 5)]
    [InlineData(NumberType.Blackened, 10 + 20 + 4, 5)]
    [InlineData(NumberType.Iron, 10 + 4, 5)]
    [InlineData(NumberType.Boom, (10 + 4) * 3, 4)]
    public void A_dragged_mark_strikes_by_its_type(NumberType type, float damage, int marksLeft)
    {
        using var game = new TestGame(width: 540, height: 1200);
        List<MarkEntity> marks = BattleArena.Marks(4, 1, 1, 1, 1);
        marks[0].numberType = [type];
        game.Await(BattleArena.StartAsync(
            new BattlePlan { Room = 7, EnemyOid = ToughBoss, Marks = marks, AttackPower = 10, HealthPoints = 500 }));
        float settled = 0;
        WeaponManager.Instance.calculator.onCalculationComplete += context => settled = context.GetFinalDamage();

        game.Drag(MarkDeckService.Instance.GetMarkObject(1)!, WeaponManager.Instance.GetSlotUIController(1)!.Object);
        game.Await(BattleArena.EndTurnAsync(), seconds: 60);

        Assert.Equal((damage, marksLeft), (settled, GamePlayInfo.Current.RunMarkEntities.Count));
        Assert.Equal(marksLeft, BattleArena.Hand.Count);
    }

    [Fact]
    public void A_blessing_that_fails_on_the_new_hand_still_lets_the_player_end_the_turn()
    {
        using var game = new TestGame(width: 540, height: 1200) { ExpectsErrors = true };

        game.Await(BattleArena.StartAsync(new BattlePlan
        {
            BeforeFight = () =>
                GameGenerateManager.Instance.OnGenerateMarkActions.RegisterTrigger(_ => throw new InvalidOperationException()),
        }));

        Assert.True(BattleViews.Screen!.IsEndTurnButtonVisible());
        Assert.Single(game.Errors);
    }
}
