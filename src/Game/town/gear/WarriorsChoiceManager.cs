namespace Game;

/// <summary>
/// The gear that every run wears: each piece is unlocked, raised level by level, and may be taken apart for all that it
/// cost.
/// </summary>
public sealed class WarriorsChoiceManager : GameManagerBase<WarriorsChoiceManager>
{
    public static EquipmentStaticData GetStaticData(EquipmentType type) => TownTables.Current.Gear[(int)type];

    /// <summary>Needs no manager in the scene.</summary>
    public static EquipmentStatus GetStoredEquipmentState(EquipmentType type)
    {
        EquipmentStaticData piece = GetStaticData(type);
        int level = Math.Clamp(CommonMapDataApi.GetNumber(KeyOf(type, "Level")), 0, piece.MaxLevel);
        return new EquipmentStatus(piece, level > 0 && CommonMapDataApi.GetFlag(KeyOf(type, "IsUnlocked")), level);
    }

    /// <summary>What a run gets from a piece; 0 while it is locked.</summary>
    public static float StatOf(EquipmentType type) => GetStoredEquipmentState(type).StatValue;

    public List<EquipmentStatus> GetAllEquipmentStatuses() => [.. Enum.GetValues<EquipmentType>().Select(GetStoredEquipmentState)];

    public Dictionary<EquipmentType, float> GetTotalStats() => Enum.GetValues<EquipmentType>().ToDictionary(type => type, StatOf);

    /// <param name="status">The piece afterwards, also when nothing has changed.</param>
    public bool UnlockSlot(EquipmentType type, out EquipmentStatus status)
    {
        status = GetStoredEquipmentState(type);
        return IsConfigured(nameof(UnlockSlot)) && !status.IsUnlocked && TryBuyLevel(ref status, 1);
    }

    /// <inheritdoc cref="UnlockSlot"/>
    public bool UpgradeSlot(EquipmentType type, out EquipmentStatus status)
    {
        status = GetStoredEquipmentState(type);
        return IsConfigured(nameof(UpgradeSlot)) && status.CanUpgrade && TryBuyLevel(ref status, status.Level + 1);
    }

    /// <returns>What was refunded.</returns>
    public int ResetSlot(EquipmentType type)
    {
        EquipmentStatus piece = GetStoredEquipmentState(type);
        if (!IsConfigured(nameof(ResetSlot)) || piece.Level == 0 || !InventoryManager.Ensure().TryPay([], piece.CostItemOid, piece.Refund))
            return 0;
        SetLevel(type, 0);
        return piece.Refund;
    }

    /// <summary>Nothing is paid. Level 0 locks the piece.</summary>
    public static void SetLevel(EquipmentType type, int level)
    {
        CommonMapDataApi.Store(KeyOf(type, "IsUnlocked"), level > 0);
        CommonMapDataApi.Store(KeyOf(type, "Level"), level);
        CommonMapDataApi.Store(KeyOf(type, "StatValue"), StatOf(type));
    }

    private static string KeyOf(EquipmentType type, string value) => $"WarriorsChoice_{type}_{value}";

    private static bool TryBuyLevel(ref EquipmentStatus piece, int level)
    {
        if (!InventoryManager.Ensure().TryPay([new CostItem(piece.CostItemOid, piece.NextCost)]))
            return false;
        SetLevel(piece.Type, level);
        piece = GetStoredEquipmentState(piece.Type);
        return true;
    }

    private static bool IsConfigured(string operation)
    {
        if (!TownTables.Current.HasGear)
        {
            Log.Error($"WarriorsChoiceManager.{operation}: warriorsChoice config unavailable, "
                + "operation refused to avoid default-cost charges/refunds.");
        }
        return TownTables.Current.HasGear;
    }
}
