namespace WeaponSystem;

/// <summary>
/// One slot of the weapon in the scene, and the only way for a mark into a slot and out of it. What the slot shows and
/// what the battle settles both come from <see cref="GetSettlementValue"/>. It works without a look.
/// </summary>
public sealed partial class WeaponSlotUICtrl : Component, IPointerClick, IMarkDropZone
{
    public const int FilthyMarkOid = 220015;
    public const string EnergyCostMarkValueGuideTargetId = "RunningWeaponSlot.GuideEnergyCostMarkValue";

    public int slotIndex;
    public WeaponSlotType slotType;
    public WeaponSlotLook? look;
    public SlotAttackDisplay? attackDisplay;
    public SceneObject? selfDestructButton;

    private WeaponManager? weaponManager;

    /// <summary>With the slot's index, when it was tapped while empty.</summary>
    public event Action<int>? OnSlotClicked;
    public event Action<int, MistNumber>? OnMarkEquipped;
    public event Action<int, MistNumber>? OnMarkUnequipped;
    public event Action<int, MistNumber>? OnSlotSelfDestructed;

    public WeaponSlot? bindSlot { get; private set; }

    /// <summary>Where the enemy's attacks on this slot are shown, for a guide to point at.</summary>
    public SceneObject? enemyActionIconContainer => attackDisplay != null ? attackDisplay.Object : null;

    /// <summary>What the mark takes off each attack on the slot: the whole part of its value, doubled like the value.</summary>
    public int Defense => HoldsVenom ? 0 : (int)GetMarkValue() * (IsDoubled ? 2 : 1);

    /// <summary>What would get through if the enemy struck now.</summary>
    public int PredictedDamage => bindSlot?.currentAttacks.Sum(attack => attack.DamageThrough(Defense)) ?? 0;

    /// <summary>All that the player would lose by it.</summary>
    public int PredictedLoss => bindSlot?.currentAttacks.Sum(attack => attack.LossThrough(Defense)) ?? 0;

    private bool IsDoubled => bindSlot is { isMarkedForSelfDestruct: true } && GetEquippedMistNumber() is { IsHiddenItem: false };

    /// <summary>A venom mark has left the slot before the enemy strikes, whatever other marks add to it.</summary>
    private bool HoldsVenom => GetEquippedMistNumber() is
    { markType: MarkType.ItemMark, itemMarkSO.oId: Venom.DeadlyOid or Venom.DilutedOid or Venom.HarmlessOid };

    private bool IsLocked => bindSlot is { isLocked: true };

    /// <summary>The mark's value with what effects add to it.</summary>
    public static float GetRuntimeMarkValue(MistNumber? mark) =>
        mark == null ? 0 : MarkDeckService.InstanceOrNull is { } deck ? deck.GetRuntimeModifiedValue(mark) : mark.finalValue;

    /// <summary>Filth clogs the hand: no slot takes it.</summary>
    public static bool IsFilthyMark(MistNumber? mark) =>
        mark != null && mark.markType == MarkType.ItemMark && mark.itemMarkSO?.oId == FilthyMarkOid;

    public static void RegisterEnergyCostMarkValueGuideTarget(MistNumber mark)
    {
        if (mark.Object.Get<DungeonDropNumberShow>() is { } shown)
            GuideTarget.Attach(shown.markValueText.Object, EnergyCostMarkValueGuideTargetId);
    }

    public void SetBindSlot(WeaponSlot slot)
    {
        bindSlot = slot;
        slotIndex = slot.slotIndex;
        slotType = slot.slotType;
        Register();
        RefreshDisplay();
    }

    /// <summary>The mark is found, never stored: one that is destroyed leaves the slot empty.</summary>
    public MistNumber? GetEquippedMistNumber()
    {
        foreach (SceneObject child in Object.Children)
        {
            if (child.Active && child.Get<MistNumber>() is { } mark)
                return mark;
        }
        return null;
    }

    public SceneObject? GetEquippedMarkObject() => GetEquippedMistNumber() is { } mark ? mark.Object : null;

    public bool HasMark() => GetEquippedMistNumber() != null;

    public float GetMarkValue() => GetRuntimeMarkValue(GetEquippedMistNumber());

    /// <summary>What the slot counts for: its mark's value, twice when it is set to self-destruct.</summary>
    public float GetSettlementValue() => GetMarkValue() * (IsDoubled ? 2 : 1);

    public bool CanAcceptMark(MistNumber? mark) => Takes(mark) && !HasMark();

    public bool CanSwapMark(MistNumber? mark) => Takes(mark) && bindSlot is not null && GetEquippedMistNumber() is { } held && held != mark;

    public void OnMarkDropped(MistNumber? mark)
    {
        if (mark == null || bindSlot is null)
            return;
        if (CanAcceptMark(mark))
            EquipMark(mark);
        else
            Log.Warning($"[WeaponSlotUICtrl] Slot {slotIndex} cannot accept mark");
    }

    public void OnPointerClick(PointerEvent pointer)
    {
        if (HasMark())
            return;
        AudioManager.PlaySfx("UI_Click_Small");
        if (look != null)
            look.Dip();
        OnSlotClicked?.Invoke(slotIndex);
    }

    /// <summary>Does not ask whether the slot accepts the mark.</summary>
    public void EquipMark(MistNumber mark)
    {
        AudioManager.PlaySfx("SFX_Equip_Item");
        mark.Object.SetParent(Object);
        mark.GlideTo(Object.Position);
        if (mark.Object.Get<DraggableMarkCtrl>() is { } drag)
            drag.SyncEquippedSlot(this);
        if (MarkDeckService.InstanceOrNull is { } deck)
            deck.SyncEquipFromWeapon(mark.uid);
        RefreshDisplay();
        if (look != null)
            look.Receive(mark);
        OnMarkEquipped?.Invoke(slotIndex, mark);
        BattleViews.OnScreen(screen => screen.ForceRefreshEnergyPreview());
        Guard.Run(() => Teach(mark));
        Log.Info($"[WeaponSlotUICtrl] Equipped mark {mark.finalValue} to slot {slotIndex}");
    }

    /// <summary>Null when the slot is empty or locked. Where the mark goes next is up to the caller.</summary>
    public MistNumber? UnequipMark()
    {
        if (!IsLocked || !HasMark())
            return ReleaseMark();
        Log.Warning($"[WeaponSlotUICtrl] Slot {slotIndex} is locked!");
        return null;
    }

    /// <summary>Takes the mark out whether the slot is locked or not.</summary>
    public MistNumber? ReleaseMark()
    {
        if (GetEquippedMistNumber() is not { } mark)
            return null;
        AudioManager.PlaySfx("SFX_Equip_Item");
        CancelSelfDestruct();
        if (mark.Object.Get<DraggableMarkCtrl>() is { } drag)
            drag.SyncEquippedSlot(null);
        mark.Object.SetParent(null);
        if (MarkDeckService.InstanceOrNull is { } deck)
            deck.SyncUnequipFromWeapon(mark.uid);
        RefreshDisplay();
        OnMarkUnequipped?.Invoke(slotIndex, mark);
        BattleViews.OnScreen(screen => screen.ForceRefreshEnergyPreview());
        if (TutorialManager.InstanceOrNull is { } tutorial)
            tutorial.RefreshCombatHoldDragHint(null);
        Log.Info($"[WeaponSlotUICtrl] Unequipped mark {mark.finalValue} from slot {slotIndex}");
        return mark;
    }

    protected override void OnStart() => Register();

    protected override void OnDestroyed()
    {
        if (weaponManager != null)
            weaponManager.UnregisterSlotUIController(this);
    }

    private void Register()
    {
        weaponManager = WeaponManager.InstanceOrNull;
        if (weaponManager != null)
            weaponManager.RegisterSlotUIController(this);
    }

    private bool Takes(MistNumber? mark) => mark != null && !IsFilthyMark(mark) && !IsLocked;

    /// <summary>The lessons that wait for a mark to be put into a slot.</summary>
    private void Teach(MistNumber mark)
    {
        TutorialManager? tutorial = TutorialManager.InstanceOrNull;
        if (tutorial != null && tutorial.IsCombatHoldDrillActive)
            tutorial.RefreshCombatHoldDragHint(mark);
        else if (tutorial == null || !tutorial.ShouldKeepAllInDragHint())
            GuideGestureHand.Hide();

        if (tutorial != null && tutorial.TryConsumeOpeningCombatEnergyCostHint())
        {
            RegisterEnergyCostMarkValueGuideTarget(mark);
            DataMgr.FireAsync(TriggerPoint.OnTutorialCombatEnergyCostHint).Forget();
        }
        if (MarkDeckService.InstanceOrNull is { } deck)
            deck.TryFireArmorOverloadDemo(this, mark);
        if (tutorial != null)
            tutorial.TryFireInterceptBlockResult(slotIndex);
    }
}
