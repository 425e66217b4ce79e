namespace WeaponSystem;

/// <summary>The weapon on the desk: binds its slot views to the slots of the player's weapon. The presenter slides it in and out.</summary>
public sealed class WeaponUIController : Component
{
    public const string PanelAddress = "WeaponPanel";

    private const int SlotCount = 3;
    private const float SlotPitch = 3.4f;
    private const float BladeY = -2.45f;

    public List<WeaponSlotUICtrl> slotUIList = [];
    public Label? weaponNameText;
    public bool autoBindOnStart = true;

    private Weapon? currentWeapon;

    /// <summary>Where a slot lies in the world while the weapon is shown.</summary>
    public static Vector2 PlaceOfSlot(int index) => new((index - 1) * SlotPitch, BladeY);

    /// <summary>
    /// All that the player handles in a fight, for the world's origin: the weapon, which is at rest there and carries the
    /// slots and the tray, and the hand with its path, which stays where it is.
    /// </summary>
    [Template(PanelAddress)]
    public static void Build(SceneObject panel)
    {
        SceneObject weapon = panel.At("Weapon");
        weapon.Stand("fight/blade", WeaponSlotLook.SocketOrder - 2);
        weapon.Stand("fight/tray", WeaponSlotLook.SocketOrder - 2);
        foreach (WeaponSlotUICtrl slot in AddSlots(weapon).slotUIList)
        {
            slot.look = WeaponSlotLook.Build(slot.Object);
            slot.attackDisplay = SlotAttackDisplay.Build(slot.Object);
            slot.selfDestructButton = SelfDestructButtonCtrl.Build(slot.Object.At($"SelfDestruct{slot.slotIndex}", 0, -1.82f), slot);
        }

        SceneObject hand = panel.At("Hand");
        hand.Add<MarkDeckUIController>();
        HandMarkSplineController.Build(hand);
    }

    /// <summary>Slots without a look, bound at once: enough for a fight that nobody watches.</summary>
    public static WeaponUIController CreateUnseen()
    {
        WeaponUIController weapon = AddSlots(new SceneObject("Weapon"));
        weapon.BindToWeaponManager();
        return weapon;
    }

    public void BindToWeaponManager()
    {
        if (WeaponManager.InstanceOrNull is { } weapons)
            BindWeapon(weapons.currentWeapon);
        else
            Log.Warning("[WeaponUIController] WeaponManager instance not found!");
    }

    public void BindWeapon(Weapon? weapon)
    {
        currentWeapon = weapon;
        if (weapon is null)
        {
            Log.Warning("[WeaponUIController] No weapon to bind!");
            ClearDisplay();
            return;
        }
        ShowName(weapon.weaponName);
        BindSlots(weapon.slots);
        Log.Info($"[WeaponUIController] Bound weapon: {weapon.weaponName} with {weapon.slots.Count} slots");
    }

    public void ClearDisplay()
    {
        ShowName("");
        BindSlots([]);
    }

    /// <summary>Views for which there is no slot are hidden.</summary>
    public void BindSlots(List<WeaponSlot> slots)
    {
        foreach ((int index, WeaponSlotUICtrl view) in slotUIList.Index())
        {
            view.Object.Active = index < slots.Count;
            if (index < slots.Count)
                view.SetBindSlot(slots[index]);
        }
    }

    public Weapon? GetCurrentWeapon() => currentWeapon;

    public WeaponSlotUICtrl? GetSlotUI(int index) => slotUIList.ElementAtOrDefault(index).IfAlive();

    public void RefreshAllSlots() => slotUIList.ForEach(view => view.RefreshDisplay());

    public void RefreshSlot(int slotIndex)
    {
        if (GetSlotUI(slotIndex) is { } view)
            view.RefreshDisplay();
    }

    public void SetSlotHighlight(int slotIndex, bool on)
    {
        if (GetSlotUI(slotIndex) is { } view)
            view.SetHighlight(on);
    }

    public void ClearAllHighlights() => slotUIList.ForEach(view => view.SetHighlight(false));

    protected override void OnCreated() => Register();

    protected override void OnStart()
    {
        Register();
        if (autoBindOnStart)
            BindToWeaponManager();
    }

    private void ShowName(string name)
    {
        if (weaponNameText != null)
            weaponNameText.Text = name;
    }

    private void Register()
    {
        if (BattleEffectController.InstanceOrNull is { } presenter)
            presenter.weaponObject = this;
    }

    private static WeaponUIController AddSlots(SceneObject weapon) => weapon.Add<WeaponUIController>(panel => panel.slotUIList =
    [
        .. Enumerable.Range(0, SlotCount)
            .Select(index => weapon.At($"Slot{index}", PlaceOfSlot(index).X, BladeY).Add<WeaponSlotUICtrl>(slot => slot.slotIndex = index)),
    ]);
}
