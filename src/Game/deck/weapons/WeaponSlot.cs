/*
 * Keeps a slot's level, its lock and self-destruct flags, and the list of attacks and offers aimed
 * at it. The level stays between 1 and the maximum that the configuration gives for the slot type,
 * as long as it is changed through Upgrade and SetLevel. The methods change only the state and
 * write the log; redrawing the slot's view is left to the caller.
 */
namespace Game;

/// <summary>One slot of a weapon, with what the enemy has aimed at it for the coming turn.</summary>
public sealed class WeaponSlot(int id, WeaponSlotType type, int index)
{
    public readonly int slotId = id;
    public readonly WeaponSlotType slotType = type;

    /// <summary>From 0; views, marks and enemies address the slot by it.</summary>
    public readonly int slotIndex = index;
    /// <summary>
    /// In the order of arrival; currentAttack is the first entry.
    /// </summary>
    public readonly List<SlotAttackInfo> currentAttacks = [];
    public int level = 1;
    public bool isLocked;
    public bool isSelfDestructed;
    public bool isMarkedForSelfDestruct;

    public int MaxLevel => SlotLevelConfigManager.GetMaxLevel(slotType);

    public SlotAttackInfo? currentAttack => currentAttacks.FirstOrDefault();

    public bool IsMaxLevel() => level >= MaxLevel;

    /// <summary>
    /// False, with the level unchanged, when the slot is already at its maximum.
    /// </summary>
    public bool Upgrade()
    {
        if (IsMaxLevel())
        {
            Log.Warning($"Slot {slotId} is already at max level {MaxLevel}");
            return false;
        }
        level++;
        Log.Info($"Slot {slotId} upgraded to level {level}");
        return true;
    }

    public bool SetLevel(int targetLevel)
    {
        // Out of range values are refused, not clamped: with a maximum of 5, both 0 and 6 leave
        // the level as it was.
        if (targetLevel < 1 || targetLevel > MaxLevel)
        {
            Log.Warning($"Invalid level {targetLevel}. Valid range: 1-{MaxLevel}");
            return false;
        }
        level = targetLevel;
        return true;
    }

    public float GetLevelBonus() => SlotLevelConfigManager.GetBonusForLevel(slotType, level);

    public SlotLevelConfig? GetLevelConfig(int targetLevel) => SlotLevelConfigManager.GetLevelConfig(slotType, targetLevel);

    public SlotLevelConfig? GetCurrentLevelConfig() => GetLevelConfig(level);

    /// <summary>
    /// From here CanUnequip is false until Unlock, which also takes back the mark for
    /// self-destruction.
    /// </summary>
    public void SelfDestructAndLock() => isLocked = isSelfDestructed = true;

    public void Unlock() => isLocked = isSelfDestructed = isMarkedForSelfDestruct = false;

    public bool CanUnequip() => !isLocked;

    public void SetAttack(SlotAttackInfo? attackInfo)
    {
        // Null therefore just empties the slot, whereas AddAttack ignores null and leaves the list
        // alone.
        currentAttacks.Clear();
        if (attackInfo is not null)
            currentAttacks.Add(attackInfo);
        Log.Info($"[WeaponSlot] 槽位 {slotIndex} 设置攻击: {attackInfo?.attackType}, 伤害: {attackInfo?.damageValue}");
    }

    public void AddAttack(SlotAttackInfo? attackInfo)
    {
        if (attackInfo is null)
            return;
        currentAttacks.Add(attackInfo);
        Log.Info($"[WeaponSlot] 槽位 {slotIndex} 添加攻击: {attackInfo.attackType}, 伤害: {attackInfo.damageValue}");
    }

    public void ClearAttack()
    {
        currentAttacks.Clear();
        Log.Info($"[WeaponSlot] 槽位 {slotIndex} 清除所有攻击");
    }

    /// <summary>What the enemy offers stays.</summary>
    public void CallOffAttacks()
    {
        currentAttacks.RemoveAll(attack => !attack.isOffer);
        Log.Info($"[WeaponSlot] 槽位 {slotIndex} 清除攻击，保留馈赠");
    }

    public bool HasAttack() => currentAttacks.Count > 0;

    /// <summary>
    /// The list is new but its entries are the slot's own objects: changing an entry changes the
    /// attack on the slot, while adding to or removing from the list does not.
    /// </summary>
    public List<SlotAttackInfo> GetDamageAttacks() => currentAttacks.FindAll(attack => attack.attackType == SlotAttackType.Damage);

    public List<SlotAttackInfo> GetDebuffAttacks() => currentAttacks.FindAll(attack => attack.attackType == SlotAttackType.Debuff);
}
