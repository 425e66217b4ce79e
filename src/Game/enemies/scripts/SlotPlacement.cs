namespace Game;

/// <summary>Chooses weapon slots and puts attacks on them. Without a weapon it chooses among three and puts nothing.</summary>
public static class SlotPlacement
{
    public const string CommonIcon = "common_attack_icon";
    public const string StrongIcon = "strong_attack_icon";
    public const string BlastIcon = "self_boom_icon";

    private const int UsualCount = 3;

    public static int Count => WeaponManager.InstanceOrNull is { } weapon ? weapon.GetSlotCount() : UsualCount;

    public static int One() => Chance.Rules.Range(0, Count);

    public static int[] All() => [.. Enumerable.Range(0, Count)];

    /// <summary>Both middle slots of four.</summary>
    public static int[] Middle() => Count switch { <= 3 => [1], 4 => [1, 2], _ => [2] };

    public static MistNumber? MarkIn(int slot) => WeaponManager.InstanceOrNull is { } weapon ? weapon.GetMarkBySlotIndex(slot) : null;

    /// <summary>Whether the mark in the slot has this colour, also when the player strikes.</summary>
    public static bool HoldsColor(int slot, ColorType color) =>
        MarkIn(slot) is { } mark && mark.StrikingColor == color;

    /// <summary>Plays a copy of the effect on the slot.</summary>
    public static void PlayOn(int slot, ParticleEffect? effect)
    {
        if (WeaponManager.InstanceOrNull is { } weapon && weapon.GetSlotUIController(slot) is { } view)
            VFXHelper.PlayInstanceAtPosition(effect, view.Object.Position);
    }

    /// <summary>So many different random slots; all of them when there are fewer.</summary>
    public static int[] Distinct(int count)
    {
        int[] slots = All();
        Chance.Rules.Shuffle(slots);
        return [.. slots.Take(count)];
    }

    /// <summary>Replaces what is on each of the slots with a blow.</summary>
    public static void SetDamage(IEnumerable<int> slots, int damage, string? icon = null)
    {
        if (WeaponManager.InstanceOrNull is not { } weapon)
            return;
        Sprite? picture = icon is null ? null : Sprites.Get(icon);
        foreach (int slot in slots)
            weapon.SetSlotAttack(slot, SlotAttackInfo.CreateDamage(damage, picture));
    }

    /// <summary>Changes the blows that lie on the slots, where a rule of the enemy weighs them.</summary>
    public static void ChangeBlows(Action<SlotAttackInfo> change)
    {
        if (WeaponManager.InstanceOrNull is { } weapon)
            weapon.ChangeBlows(change);
    }

    /// <summary>Puts one more attack on a slot.</summary>
    public static void Add(int slot, SlotAttackInfo attack)
    {
        if (WeaponManager.InstanceOrNull is { } weapon)
            weapon.AddSlotAttack(slot, attack);
    }

    /// <summary>Puts something on a slot that the player may want. It stays when the enemy's attack is called off.</summary>
    public static void Offer(int slot, SlotAttackInfo offer)
    {
        offer.isOffer = true;
        Add(slot, offer);
    }
}
