namespace KelmoroScript.SceneSystem;

/// <summary>
/// What the town gets from a run besides its loot, each once. The town's save keeps a receipt, and the run's save knows what was paid:
/// when the town's could not be written, a restart pays again.
/// </summary>
public sealed partial class GameManager
{
    private const string ReceiptsKey = "Run_BossGemRoom";
    private const string Victory = "Victory";

    /// <summary>Each begins with the run's id: those of another run count for nothing.</summary>
    private static string[] Receipts =>
    [
        .. CommonMapDataApi.GetString(ReceiptsKey).Split(',', StringSplitOptions.RemoveEmptyEntries)
            .Where(receipt => receipt.StartsWith(Run.GameSaveData.RunId, StringComparison.Ordinal)),
    ];

    private static int GuardiansPaid => Receipts.Count(receipt => !receipt.EndsWith(Victory, StringComparison.Ordinal));

    /// <summary>False when the gem of this room's guardian has been claimed before: a restart may let him fall once more.</summary>
    public static bool TryClaimBossGem() => TryClaimForTown($"{Run.GameSaveData.RoomIndex}");

    /// <summary>All that the town gets for this room's guardian: his gem, the kill and the land's achievement.</summary>
    public static void PayTownForGuardian() => PayTownForGuardian(Run.GameSaveData.RoomIndex);

    private static void PayTownForGuardian(int room)
    {
        if (ServiceLocator.GetService<InventoryManager>() is not { } inventory || !TryClaimForTown($"{room}"))
            return;
        inventory.ObtainItem(EnemyUniqueScriptBase.BossGemRewardOid, EnemyUniqueScriptBase.BossGemRewardCount);
        CountKillForTown();
        Guard.Run(AchievementTrigger.OnZoneBossDefeated, GameInfoManager.LocationOfRoom(room));
    }

    /// <returns>The spirit dust that the run's scents have earned, which is in the store already.</returns>
    private static int PayTownForVictory()
    {
        if (!TryClaimForTown(Victory))
            return 0;
        int dust = 0;
        Guard.Run(() => dust = MagicScentManager.Instance.SettleCurrentRunReward());
        if (dust > 0)
            Log.Info($"[SettleCurrentGame] 魔香奖励结算：容器{MagicScentManager.Instance.GetCurrentRunContainerOid()}获得{dust}精灵粉尘");
        Guard.Run(AchievementTrigger.OnRunCompleted);
        return dust;
    }

    private static void PayTownAgain()
    {
        foreach (string paid in Run.GameSaveData.PaidToTown.ToList())
        {
            if (paid == Victory)
                PayTownForVictory();
            else if (int.TryParse(paid, out int room))
                PayTownForGuardian(room);
        }
    }

    private static bool TryClaimForTown(string what)
    {
        GameSaveData save = Run.GameSaveData;
        string receipt = save.RunId + what;
        if (Receipts.Contains(receipt))
            return false;
        CommonMapDataApi.SetString(ReceiptsKey, string.Join(',', [.. Receipts, receipt]));
        save.PaidToTown = [.. save.PaidToTown.Union([what])];
        return true;
    }
}
