/*
 * Lets a simulated player live in a midway town until the rings are gone, then checks what it
 * achieved: three recipes completed, all the moss used, at most one secret gem left and every
 * piece of gear with a stat above zero.
 */
namespace Game.Tests.Town;

public sealed class HouseVisitTests
{
    [Fact]
    public void The_simulated_player_sells_crafts_and_fits_gear_between_the_keepers_speeches()
    {
        const int Moss = 300001;
        using var game = new TestGame(new AppOptions { Seed = 1 });
        game.Await(SampleTown.EnterAsync(TownProgress.Midway, hearsStories: true));
        var player = new AutoPlayer(game.Finger);
        Towns.Store.ObtainItem(Moss, 3);

        game.PlayUntil(player, () => !RingRotationManager.IsAlive, seconds: 600);

        Assert.All((string[])["910020", "910010", "930012"], id => Assert.True(AlchemyWorkshopManager.IsCompleted(id), id));
        Assert.Equal(0, Towns.Held(Moss));
        Assert.InRange(Towns.Held(Currencies.SecretGemOid), 0, 1);
        Assert.All(Enum.GetValues<EquipmentType>(), piece => Assert.True(WarriorsChoiceManager.StatOf(piece) > 0));
    }
}
