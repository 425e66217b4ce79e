namespace Persistence.Save;

/// <summary>Brings a save that was read into the shape that the rules rely on. What only another version knows stays.</summary>
internal static class ProgressRepair
{
    // Far above any purse, and small enough for the screens, which count in 32 bits.
    private const long HighestQuantity = 999_999_999;
    private const int HighestLevel = 1000;

    /// <summary>The table of items has to be loaded.</summary>
    public static void Apply()
    {
        RepairItems(UserItemDataApi.GetUserItemList());
        RepairWarrior(UserStatusDataApi.Data);
    }

    /// <summary>The purse shows the sum of a kind and pays from its first entry, so a kind that stacks has only one.</summary>
    private static void RepairItems(List<UserItemDO> owned)
    {
        List<UserItemDO> sound = [];
        foreach (UserItemDO item in owned)
        {
            if (!DataMgr.StaticItem.TryGet(item.oid, out StaticItemDO? kind) || !kind.stackable)
                sound.Add(item);
            else if (item.quantity > 0)
                Stack(sound, item);
        }
        if (sound.SequenceEqual(owned))
            return;
        Log.Warning("[Save Controller]: Some owned items were out of order and have been stacked anew");
        owned.Clear();
        owned.AddRange(sound);
    }

    private static void Stack(List<UserItemDO> stacks, UserItemDO item)
    {
        long quantity = Math.Min(item.quantity, HighestQuantity);
        if (stacks.Find(stack => stack.oid == item.oid) is { } known)
            known.quantity = Math.Min(known.quantity + quantity, HighestQuantity);
        else
            stacks.Add(item with { quantity = quantity, equipped = false });
    }

    /// <summary>Every run begins with the values of a warrior who has a level; without one it takes the starting values.</summary>
    private static void RepairWarrior(UserStatusData warrior)
    {
        bool canFight = warrior.level <= HighestLevel
            && warrior is { maxHealthPoints: >= 1, attackPower: >= 0, attackMultiplier: > 0, defense: >= 0 }
            && float.IsFinite(warrior.maxHealthPoints * warrior.attackPower * warrior.attackMultiplier * warrior.defense);
        if (warrior.level < 1 || canFight)
            return;
        Log.Warning("[Save Controller]: The warrior's values are unusable; the starting values hold");
        warrior.level = 0;
    }
}
