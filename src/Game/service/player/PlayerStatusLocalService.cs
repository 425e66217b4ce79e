/*
 * Works out the player's status on the device from the stored base stats, the level and the stats
 * that WarriorsChoiceManager gives for three equipment types, and returns it in an already
 * completed task.
 */
namespace Game;

/// <summary>The player's stats from what is stored on this device.</summary>
public static class PlayerStatusLocalService
{
    private const int GainPerLevel = 2;

    public static Task<PlayerStatusModel> QueryPlayerStatus()
    {
        var stored = UserStatusDataApi.TryGet();
        // At level 5 this adds 10 each to attack power, maximum health and defense.
        int gain = GainPerLevel * stored.level;
        // Gauntlets multiply by their stat plus one, so a stat of 0 leaves the stored multiplier
        // unchanged.
        return Task.FromResult(new PlayerStatusModel
        {
            moveSpeed = stored.moveSpeed,
            attackSpeed = stored.attackSpeed,
            attackPower = stored.attackPower + gain + WarriorsChoiceManager.StatOf(EquipmentType.Weapon),
            attackMultiplier = (WarriorsChoiceManager.StatOf(EquipmentType.Gauntlets) + 1) * stored.attackMultiplier,
            maxHealthPoints = stored.maxHealthPoints + gain + WarriorsChoiceManager.StatOf(EquipmentType.Chestplate),
            defense = stored.defense + gain,
            equipementIds = [.. InventoryManager.HeldEquipment.Select(piece => new equipVar(piece.oId, piece.serverId))],
        });
    }
}
