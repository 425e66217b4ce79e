namespace Game;

/// <summary>Makes the player's stored stats and equipment the numbers that a run starts from.</summary>
public sealed class PlayerStatusManager : GameManagerBase<PlayerStatusManager>
{
    /// <summary>The stats have been applied, and nothing was posted to the game service since.</summary>
    public bool isStatusChecked;

    private static IEnumerable<EquipementSO> Equipment => InventoryManager.HeldEquipment;

    public async Task QueryPlayerStatusRoom()
    {
        if (isStatusChecked || await PlayerStatusLocalService.QueryPlayerStatus() is not { } model)
            return;
        PlayerStatusController.Instance.SetBasicValues(model);
        await handleEquipementSetUp();
        isStatusChecked = true;
    }

    public async Task handleEquipementSetUp()
    {
        PlayerStatusController player = PlayerStatusController.Instance;
        player.RestoreToBasicValues();
        foreach (EquipementSO piece in Equipment.ToArray())
        {
            await player.ApplyEffectValues(piece.effectValues);
            await player.ApplyEffectValues(piece.ScaleUpgradeEffectInPlace());
        }
    }

    public List<BuffBase> getEquippedBuff() => [.. Equipment.SelectMany(piece => piece.ItemBuff)];

    /// <summary>Whether the list names exactly the equipment that is held, in any order.</summary>
    public bool handleEquipementCheck(List<equipVar> input) =>
        ServiceLocator.GetService<InventoryManager>() != null
        && input.Count == Equipment.Count()
        && input.TrueForAll(named => Equipment.Any(piece => piece.oId == named.oId && piece.serverId == named.serverId));

    public void ResetPlayerStatusCheck(string url) => isStatusChecked = false;

    protected override void OnStart()
    {
        if (ServiceLocator.GetService<ApiSocket>() is { } client)
            client.RegisterPostMethod(ResetPlayerStatusCheck);
    }

    protected override void OnDestroyed()
    {
        if (ServiceLocator.GetService<ApiSocket>() is { } client)
            client.Unregister(ResetPlayerStatusCheck);
        base.OnDestroyed();
    }
}
