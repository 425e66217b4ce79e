namespace Game;

/// <summary>The player's stats from what is stored on this device.</summary>
public static class PlayerStatusLocalService
{
    private const int GainPerLevel = 2;

    // TODO: the warriors' choice adds to attack, hit points and multiplier once the town has it.
    public static Task<PlayerStatusModel> QueryPlayerStatus()
    {
        var stored = UserStatusDataApi.TryGet();
        int gain = GainPerLevel * stored.level;
        return Task.FromResult(new PlayerStatusModel
        {
            moveSpeed = stored.moveSpeed,
            attackSpeed = stored.attackSpeed,
            attackPower = stored.attackPower + gain,
            attackMultiplier = stored.attackMultiplier,
            maxHealthPoints = stored.maxHealthPoints + gain,
            defense = stored.defense + gain,
            equipementIds = [.. InventoryManager.HeldEquipment.Select(piece => new equipVar(piece.oId, piece.serverId))],
        });
    }
}
