/*
 * Holds the current weapon and the registered slot views, and answers lookups between slot index,
 * view and mark. A view has to register before its slot can be found by index; from then on its
 * equip and unequip events drive the recount of the union bonuses. Damage is handed to the
 * calculator, and turn events go to those skills of the weapon that ask for them. The tremble
 * queue and the list of damage results are shared with the handling of enemy attacks.
 */
namespace Game;

/// <summary>The player's weapon in a battle. Its slots are reached by index, through the slot views that register here.</summary>
public sealed partial class WeaponManager : GameManagerBase<WeaponManager>
{
    private const int FirstWeaponId = 1;

    public Weapon? currentWeapon;
    public WeaponCalculator calculator = null!;
    public float prepareIconTrembleIntensity = 0.06f;
    public float prepareIconTrembleDuration = 0.18f;
    public float prepareIconTrembleGap = 0.08f;
    public float damageIconTrembleIntensity = 0.07f;
    public float damageIconTrembleDuration = 0.2f;

    private readonly List<WeaponSlotUICtrl> slotUIControllers = [];
    /// <summary>
    /// Refilled by CalculateEnemyDamage; emptied when the results are consumed or the attacks are
    /// cleared.
    /// </summary>
    private readonly List<(int slotIndex, int damage)> lastEnemyDamageResults = [];
    private readonly Queue<int> prepareIconTrembleQueue = [];
    /// <summary>
    /// True while one loop drains the queue, so that a further entry joins that loop and does not
    /// start a second one.
    /// </summary>
    private bool isProcessingPrepareIconTrembleQueue;

    /// <summary>
    /// Lookups and refreshes go through this filter, while GetSlotCount counts the unfiltered list.
    /// </summary>
    private IEnumerable<WeaponSlotUICtrl> Views => slotUIControllers.Living();

    protected override void OnCreated()
    {
        base.OnCreated();
        // The base call can leave this instance destroyed, and then neither calculator nor weapon
        // is set up.
        if (IsDestroyed)
            return;
        // A calculator set beforehand wins, then one found among the children; only without either
        // is a new one added.
        if (calculator == null)
            calculator = Object.GetInChildren<WeaponCalculator>() is { } found ? found : Object.Add<WeaponCalculator>();
        // A weapon that was set earlier is kept.
        currentWeapon ??= WeaponLoader.GetWeaponById(FirstWeaponId);
    }

    /// <summary>What lies in the slots has changed: each slot tells anew what it adds, and the screen the spell and its cost.</summary>
    public static void RefreshAttackPreview()
    {
        // The screen below is refreshed even when there is no weapon manager.
        if (InstanceOrNull is { } weapons)
            weapons.RefreshShields();
        BattleViews.OnScreen(screen =>
        {
            screen.RefreshSpellNameDisplay(allowPulse: true, forcePulse: false);
            screen.ForceRefreshEnergyPreview();
        });
    }

    public void SetCurrentWeapon(Weapon? weapon) => currentWeapon = weapon;

    public Weapon? GetCurrentWeapon() => currentWeapon;

    public WeaponCalculator GetCalculator() => calculator;

    /// <summary>Null without a weapon, and while another attack is being settled.</summary>
    public async Task<DamageContext?> CalculateWeaponDamageAsync()
    {
        if (currentWeapon is not null)
            return await calculator.CalculateDamageAsync(currentWeapon);
        Log.Warning("No weapon equipped!");
        return null;
    }

    public void OnTurnStart()
    {
        // Without a weapon the loop runs over an empty list.
        foreach (ITurnStartSkill skill in currentWeapon?.skills.OfType<ITurnStartSkill>() ?? [])
            skill.OnTurnStart();
    }

    public void OnTurnEnd()
    {
        foreach (ITurnEndSkill skill in currentWeapon?.skills.OfType<ITurnEndSkill>() ?? [])
            skill.OnTurnEnd();
    }

    public void RegisterSlotUIController(WeaponSlotUICtrl view)
    {
        // A second registration would subscribe the handlers twice, and each equip would then run
        // the recount twice.
        if (slotUIControllers.Contains(view))
            return;
        slotUIControllers.Add(view);
        view.OnMarkEquipped += HandleSlotMarkEquipped;
        view.OnMarkUnequipped += HandleSlotMarkUnequipped;
    }

    public void UnregisterSlotUIController(WeaponSlotUICtrl view)
    {
        // The handlers must go together with the list entry, or a view that is no longer listed
        // would still set off recounts.
        slotUIControllers.Remove(view);
        view.OnMarkEquipped -= HandleSlotMarkEquipped;
        view.OnMarkUnequipped -= HandleSlotMarkUnequipped;
    }

    /// <summary>
    /// If two views share an index, the one registered first is found.
    /// </summary>
    public WeaponSlotUICtrl? GetSlotUIController(int slotIndex) => Views.FirstOrDefault(view => view.slotIndex == slotIndex);

    /// <summary>The view of the slot in which the mark sits.</summary>
    public WeaponSlotUICtrl? GetSlotHolding(int markUid) =>
        Views.FirstOrDefault(view => view.GetEquippedMistNumber() is { } mark && mark.uid == markUid);

    public int GetSlotCount() => slotUIControllers.Count;

    /// <summary>The marks in the slots, by slot index.</summary>
    public Dictionary<int, MistNumber> GetAllEquippedMarks()
    {
        Dictionary<int, MistNumber> marks = [];
        foreach (WeaponSlotUICtrl view in Views)
        {
            // An empty slot gets no entry, so the keys may have gaps.
            if (view.GetEquippedMistNumber() is { } mark)
                marks[view.slotIndex] = mark;
        }
        return marks;
    }

    public MistNumber? GetMarkBySlotIndex(int slotIndex) =>
        GetSlotUIController(slotIndex) is { } view ? view.GetEquippedMistNumber() : null;

    /// <summary>
    /// -1 when the mark sits in no slot.
    /// </summary>
    public int GetSlotIndexByMarkUid(int markUid) => GetSlotHolding(markUid) is { } view ? view.slotIndex : -1;

    public int GetSlotIndexByMark(MistNumber? mark) => mark == null ? -1 : GetSlotIndexByMarkUid(mark.uid);

    /// <summary>
    /// Slot indices start at 0, so only the -1 for "not found" fails the test.
    /// </summary>
    public bool IsMarkEquipped(int markUid) => GetSlotIndexByMarkUid(markUid) >= 0;

    /// <summary>
    /// OfType drops the nulls that empty slots give.
    /// </summary>
    public List<MistNumber> GetMarksBySlotType(WeaponSlotType slotType) =>
        [.. Views.Where(view => view.slotType == slotType).Select(view => view.GetEquippedMistNumber()).OfType<MistNumber>()];

    /// <summary>
    /// Goes by the weapon's own slots, not by the views: a slot without a view or a mark is still
    /// listed, with a null mark. Without a weapon the list is empty.
    /// </summary>
    public List<(int slotIndex, WeaponSlotType slotType, MistNumber? mark, bool isLocked)> GetAllSlotInfo() =>
        [.. (currentWeapon?.slots ?? [])
            .Select(slot => (slot.slotIndex, slot.slotType, GetMarkBySlotIndex(slot.slotIndex), slot.isLocked))];

    public float GetRuntimeModifiedValue(MistNumber? mark) => WeaponSlotUICtrl.GetRuntimeMarkValue(mark);

    /// <summary>At the end of a round: no slot stays locked or set to self-destruct.</summary>
    public void ResetSlot()
    {
        // Unlocking comes first so that the views redraw the unlocked state.
        UnlockSlots();
        RefreshAllSlots();
        Log.Info("[WeaponManager] 回合结束重置完成");
    }

    /// <summary>
    /// Unlike ResetSlot, this does not redraw the views.
    /// </summary>
    public void UnlockAllSlots()
    {
        UnlockSlots();
        Log.Info("[WeaponManager] 已解锁所有武器槽");
    }

    public void RefreshAllSlots()
    {
        foreach (WeaponSlotUICtrl view in Views)
            view.RefreshDisplay();
    }

    public void PrintWeaponStatus()
    {
        if (currentWeapon is null)
        {
            Log.Info("[WeaponManager] 当前没有装备武器");
            return;
        }
        Log.Info("[WeaponManager] ===== 武器状态 =====");
        Log.Info($"武器名称: {currentWeapon.weaponName} (ID: {currentWeapon.weaponId})");
        Log.Info($"槽位数量: {currentWeapon.slots.Count}");
        foreach (WeaponSlot slot in currentWeapon.slots)
        {
            string state = GetMarkBySlotIndex(slot.slotIndex) is { } mark
                ? $"刻印数值={GetRuntimeModifiedValue(mark)}, 颜色={mark.colorType}"
                : "空";
            Log.Info($"  槽位[{slot.slotIndex}]: 类型={slot.slotType}, 等级={slot.level}, 状态={state}");
        }
    }

    private void UnlockSlots()
    {
        // Slots are reached through their views, so a slot that no view is bound to keeps its
        // state.
        foreach (WeaponSlotUICtrl view in Views)
            view.bindSlot?.Unlock();
    }
}
