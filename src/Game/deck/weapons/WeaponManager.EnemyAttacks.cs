namespace Game;

// What the enemy aims at the slots, and how much of it gets through.
public sealed partial class WeaponManager
{
    private const float DamageFeedbackSeconds = 1.5f;

    public static float GetAnimSpeedMultiplier() => SettingsUIPanelCtrl.LoadSavedAnimSpeed();

    /// <summary>Replaces the attacks on the slot.</summary>
    public void SetSlotAttack(int slotIndex, SlotAttackInfo? attackInfo) => Aim(slotIndex, slot => slot.SetAttack(attackInfo));

    public void AddSlotAttack(int slotIndex, SlotAttackInfo? attackInfo) => Aim(slotIndex, slot => slot.AddAttack(attackInfo));

    public void ClearAllSlotAttacks()
    {
        ClearAttacks(slot => slot.ClearAttack());
        Log.Info("[WeaponManager] 已清除所有槽位攻击");
    }

    /// <summary>The enemy's attack is lost; what it offers the player still waits on the slots.</summary>
    public void CallOffAttacks() => ClearAttacks(slot => slot.CallOffAttacks());

    public List<int> GetAttackingSlotIndices() => IndicesWhere(slot => slot.HasAttack());

    public List<int> GetDamageAttackingSlotIndices() => IndicesWhere(slot => slot.GetDamageAttacks().Count > 0);

    /// <summary>The whole part of the mark's value, before self-destruction doubles it.</summary>
    public int GetSlotDefenseValue(int slotIndex) => (int)GetRuntimeModifiedValue(GetMarkBySlotIndex(slotIndex));

    public int GetPredictedSlotDamage(int slotIndex) => GetSlotUIController(slotIndex) is { } view ? view.PredictedDamage : 0;

    /// <summary>Each slot tells anew what gets through it; for when the enemy's rules may weigh its blows differently.</summary>
    public void RefreshShields()
    {
        foreach (WeaponSlotUICtrl view in Views)
            view.RefreshShieldIndicator();
    }

    /// <summary>Changes the blows that lie on the slots.</summary>
    public void ChangeBlows(Action<SlotAttackInfo> change)
    {
        foreach (WeaponSlotUICtrl view in Views)
            view.bindSlot?.GetDamageAttacks().ForEach(change);
        RefreshAllSlots();
    }

    /// <summary>The enemy strikes: debuffs act, and the answer is the damage that the marks let through.</summary>
    public int CalculateEnemyDamage()
    {
        lastEnemyDamageResults.Clear();
        int total = 0;
        foreach (int slotIndex in GetAttackingSlotIndices())
        {
            if (GetSlotUIController(slotIndex) is { bindSlot: { } slot } view && Strike(slot, view.Defense) is { } damage)
            {
                lastEnemyDamageResults.Add((slotIndex, damage));
                total += damage;
            }
        }
        return total;
    }

    /// <summary>What the last strike did to each slot that it hit, also where all of it was blocked.</summary>
    public List<(int slotIndex, int damage)> ConsumeLastEnemyDamageResults()
    {
        List<(int slotIndex, int damage)> results = [.. lastEnemyDamageResults];
        lastEnemyDamageResults.Clear();
        return results;
    }

    /// <summary>Shows the hits one after the other. The callback deals each slot's damage and says whether to go on.</summary>
    public async Task PlayEnemyDamageFeedbackSerialAsync(
        IReadOnlyList<(int slotIndex, int damage)>? slotResults, Func<int, Task<bool>>? onSlotDamageApplied = null)
    {
        foreach ((int slotIndex, int damage) in slotResults ?? [])
        {
            PlayEnemyDamageFeedback(slotIndex, damage);
            await Pace.AfterSeconds(DamageFeedbackSeconds);
            if (damage >= 1 && onSlotDamageApplied is not null && !await onSlotDamageApplied(damage))
                return;
        }
    }

    /// <summary>The slot says how much the player loses by it.</summary>
    public void PlayEnemyDamageFeedback(int slotIndex, int damage)
    {
        if (GetSlotUIController(slotIndex) is { } view)
            view.PlayEnemyDamageFeedback(damage, damageIconTrembleIntensity, damageIconTrembleDuration);
    }

    public void EnqueuePrepareIconTremble(int slotIndex)
    {
        prepareIconTrembleQueue.Enqueue(slotIndex);
        if (!isProcessingPrepareIconTrembleQueue)
            TrembleInTurnAsync().Forget();
    }

    private void ClearAttacks(Action<WeaponSlot> clear)
    {
        prepareIconTrembleQueue.Clear();
        lastEnemyDamageResults.Clear();
        foreach (WeaponSlotUICtrl view in Views)
        {
            if (view.bindSlot is { } slot)
                clear(slot);
        }
        RefreshAllSlots();
    }

    private void Aim(int slotIndex, Action<WeaponSlot> place)
    {
        if (GetSlotUIController(slotIndex) is not { bindSlot: { } slot } view)
            return;
        place(slot);
        view.RefreshDisplay();
        EnqueuePrepareIconTremble(slotIndex);
    }

    /// <summary>Null when nothing but debuffs were aimed at the slot.</summary>
    private static int? Strike(WeaponSlot slot, int defense)
    {
        int? damage = null;
        // A debuff may change the attacks of its own slot.
        foreach (SlotAttackInfo attack in slot.currentAttacks.ToArray())
        {
            if (attack.attackType == SlotAttackType.Debuff)
            {
                attack.onEnemyDamagePhase?.Invoke(slot.slotIndex);
                Log.Info($"[WeaponManager] Slot {slot.slotIndex}: execute debuff {attack.debuffType}");
            }
            else if (attack.attackType == SlotAttackType.Damage)
            {
                int through = attack.DamageThrough(defense);
                damage = (damage ?? 0) + through;
                Log.Info($"[WeaponManager] Slot {slot.slotIndex}: attack {attack.damageValue} - defense {defense} = {through}");
            }
        }
        return damage;
    }

    private async Task TrembleInTurnAsync()
    {
        isProcessingPrepareIconTrembleQueue = true;
        try
        {
            while (prepareIconTrembleQueue.TryDequeue(out int slotIndex))
            {
                if (GetSlotUIController(slotIndex) is not { } view)
                    continue;
                view.PlayEnemyActionIconTremble(prepareIconTrembleIntensity, prepareIconTrembleDuration, realtime: false);
                await Pace.AfterSeconds(prepareIconTrembleGap);
            }
        }
        finally
        {
            isProcessingPrepareIconTrembleQueue = false;
        }
    }

    private List<int> IndicesWhere(Func<WeaponSlot, bool> holds) =>
        [.. Views.Where(view => view.bindSlot is { } slot && holds(slot)).Select(view => view.slotIndex)];
}
