/*
 * Checks how the player's stats come about: from equipment in the inventory, through
 * PlayerStatusManager, and from a reply of the game service, through PlayerStatusService.ModelOf.
 * The first test queries the same manager repeatedly, so the order of its steps matters.
 */
namespace Game.Tests.Battle;

public sealed class BaseStatsTests
{
    [Fact]
    public void Equipment_adds_its_values_and_its_upgrades_by_level_once()
    {
        using var game = new TestGame();
        PlayerStatusController player = new SceneObject().Add<PlayerStatusController>();
        PlayerStatusManager stats = new SceneObject().Add<PlayerStatusManager>();
        InventoryManager inventory = InventoryManager.Ensure();
        inventory.equipements[default] = new EquipementSO
        {
            oId = 7,
            itemLevel = 2,
            effectValues = [new Property(CharacterStatus.AttackPower, 4)],
            upgradeEffect = [new Property(CharacterStatus.MaxHealthPoints, 0.2f)],
        };

        game.Await(stats.QueryPlayerStatusRoom());
        Assert.Equal((10, 21, 21), (player.attackPower, player.healthPoints, player.maxHealthPoints));
        // The check compares the given list with what is equipped, so an empty list does not
        // match.
        Assert.Equal((true, false), (stats.handleEquipementCheck([new equipVar(7, 0)]), stats.handleEquipementCheck([])));

        // A further query keeps the wounded player's health. After the reset it is full again,
        // while attack power stays at 10 because the equipment's 4 is not added a second time.
        player.healthPoints = 3;
        game.Await(stats.QueryPlayerStatusRoom());
        Assert.Equal(3, player.healthPoints);
        stats.ResetPlayerStatusCheck("/any");
        game.Await(stats.QueryPlayerStatusRoom());
        Assert.Equal((10, 21), (player.attackPower, player.healthPoints));
    }

    [Fact]
    public void The_answer_of_the_game_service_gives_stats_and_equipment()
    {
        PlayerStatusModel model = Read("""
            { "data": {
                "status": { "attackPower": 8, "attackMultiplier": 1.5, "maxHealthPoints": 40, "defense": 2, "moveSpeed": 9 },
                "equippedList": [{ "oid": 7, "serverId": 9000000000 }] } }
            """)!;
        // The reply's moveSpeed of 9 is not taken over.
        Assert.Equal(
            (8, 1.5f, 40, 2, 0), (model.attackPower, model.attackMultiplier, model.maxHealthPoints, model.defense, model.moveSpeed));
        // This serverId exceeds the range of a 32-bit integer.
        Assert.Equal([new equipVar(7, 9_000_000_000)], model.equipementIds);
        // An empty string in place of the list reads as no equipment, and a missing status is
        // tolerated.
        Assert.Empty(Read("""{ "data": { "equippedList": "" } }""")!.equipementIds);
        Assert.Null(Read("""{ "data": null }"""));

        static PlayerStatusModel? Read(string reply) => PlayerStatusService.ModelOf(GameJson.Read<Response>(reply));
    }
}
