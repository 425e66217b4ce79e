using static Game.BattleController;
using static Game.LayeredCellRole;

namespace Game.Tests.Screens;

public sealed class EnergyTests
{
    private static EnergyDisplay Display => BattleViews.Screen!.energy;

    [Theory]
    [InlineData(MarkContainerOidStandard, 3, 999, 8, 0)]
    [InlineData(MarkContainerOidStandard, 0, 999, 5, 0)]
    [InlineData(MarkContainerOidStandard, 3, 4, 0, 2)] // The gain is cut at the maximum before anything is paid.
    [InlineData(MarkContainerOidPoor, 3, 999, 4, 0)]
    [InlineData(MarkContainerOidCostly, 0, 999, 4, 0)]
    [InlineData(MarkContainerOidMerchant, 7, 4, 57, 0)]
    public void The_battle_takes_what_was_foretold(int bottle, int held, int most, int left, int healthLost)
    {
        using var game = new TestGame();
        game.Await(BattleArena.StartAsync(
            new BattlePlan { BottleOid = bottle, Energy = held, HasViews = false, Marks = BattleArena.Marks(1, 4, 2, 3, 6) }));
        (BattleArena.Player.maxActionPoint, GamePlayInfo.Current.CrystalCount) = (most, held);
        BattleArena.Slot(1, 0, selfDestructs: true);
        BattleArena.Slot(4, 1);
        float health = BattleArena.Player.healthPoints;

        EnergyPreviewData foretold = EnergyDisplay.CalculateEnergyPreviewData();
        game.Await(BattleArena.Battle.ProcessActionPointsAsync());

        Assert.Equal((left, healthLost), (foretold.FinalAp, foretold.HpDeduct));
        Assert.Equal(left, EnergyDisplay.CalculateEnergyPreviewData().CurrentAp);
        Assert.Equal(health - healthLost, BattleArena.Player.healthPoints);
    }

    [Fact]
    public void The_spend_burns_what_returns_before_what_is_held()
    {
        var bar = LayeredEnergyBarState.Of(EnergyPreviewData.InEnergy(new EnergyBill(Gain: 3, Payment: 5), 4, 999));

        Assert.Equal(
            [(Blue, Hidden), (Blue, Hidden), (Red, Blue), (Red, Blue), (Red, Green), (Red, Green), (Red, Green)],
            Enumerable.Range(0, bar.CellCount).Select(bar.CellAt).Select(cell => (cell.Role, cell.Beneath)));
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(5, 1)]
    [InlineData(150, 15)]
    [InlineData(152, 16)]
    [InlineData(630, 50)]
    [InlineData(int.MaxValue, 50)]
    public void Ten_crystals_are_a_cell_until_the_row_is_full(int crystals, int cells) =>
        Assert.Equal(cells, LayeredEnergyBarState.Holding(crystals, isCrystalMode: true).CellCount);

    [Fact]
    public void A_hidden_mark_is_not_given_away()
    {
        using TestGame game = Fight(energy: 3, 9, 1);
        BattleArena.Hand[0].isVisible = false;
        Display.Foretell();
        game.Step(120);

        Assert.Equal("能量：3（预计??）", Display.Summary.Text);
        Assert.Equal([Blue, Blue, Blue], Seen().Select(cell => cell.Look.Role));
    }

    [Fact]
    public void A_cost_in_life_is_told_even_while_the_bar_is_already_on_its_way()
    {
        using TestGame game = Fight(energy: 1, 9, 1);
        BattleArena.Slot(9, 0);
        game.Step(2);
        WeaponManager.Instance.GetSlotUIController(0)!.SelfDestruct();

        Assert.Contains("-8生命值", Display.Summary.Text);
    }

    [Fact]
    public void Flames_stay_in_their_row_however_hastily_the_energy_changes()
    {
        using TestGame game = Fight(energy: 3, 1);
        foreach ((int energy, int frames) in ((int, int)[])[(45, 20), (2, 7), (80, 200), (10, 30), (30, 3), (0, 200)])
        {
            BattleArena.Player.SetActionPoint(energy);
            for (int frame = 0; frame < frames; frame++)
            {
                game.Step();
                Assert.All(Seen(), cell => Assert.InRange(cell.Flame.Rect.AnchoredPosition.X, -370, 370));
            }
        }
        Assert.Equal([Green], Seen().Select(cell => cell.Look.Role));
    }

    [Fact]
    public void A_settlement_ends_and_leaves_no_flame_behind_when_the_screen_goes()
    {
        using TestGame game = Fight(energy: 3, 2, 4);
        Task settlement = BattleArena.Battle.ProcessActionPointsAsync();
        game.Until(() => Flyers() == 2);
        BattleViews.Screen!.Object.Active = false;
        game.Await(settlement, seconds: 1);

        Assert.Equal((9, 0), (BattleArena.Player.actionPoint, Flyers()));

        static int Flyers() => App.Current.Scenes.FindAll<Trail>().Count(tail => tail.Name == EnergyRecoveryFlyController.FlyerName);
    }

    private static IEnumerable<EnergyCell> Seen() => Display.Bar.Cells.Where(cell => cell.Look.Role != Hidden && cell.Alpha > 0.25f);

    private static TestGame Fight(int energy, params int[] marks)
    {
        var game = new TestGame(width: TestGame.SmallWidth, height: TestGame.SmallHeight);
        game.Await(BattleArena.StartAsync(new BattlePlan { Energy = energy, Marks = BattleArena.Marks(marks) }));
        return game;
    }
}
