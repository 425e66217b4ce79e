namespace Game;

/// <summary>What a player can tell of a slot and of what the enemy aims at it.</summary>
public sealed class SeenSlot
{
    private const string VoidingWords = "倍率×0";
    private const float UnknownFactor = 0.5f;

    private readonly List<SlotAttackInfo> debuffs;
    private readonly List<int> blows;

    /// <param name="likelyBlow">What is to be feared where the enemy hides whether it strikes.</param>
    public SeenSlot(WeaponSlotUICtrl view, int likelyBlow)
    {
        View = view;
        List<SlotAttackInfo> attacks = view.bindSlot!.currentAttacks.ConvertAll(attack => attack.AsSeen());
        debuffs = attacks.FindAll(attack => attack.attackType == SlotAttackType.Debuff);
        blows = attacks.ConvertAll(attack => attack.attackIcon?.Name == SlotAttackInfo.VeiledIcon ? likelyBlow : attack.DamageThrough(0));
        VoidsAttack = debuffs.Exists(debuff => debuff.GetTooltipText().Contains(VoidingWords));
    }

    public WeaponSlotUICtrl View { get; }

    /// <summary>Its warning says that a mark in it makes the whole attack nothing.</summary>
    public bool VoidsAttack { get; }

    public int DamageThrough(int defense)
    {
        int through = 0;
        foreach (int blow in blows)
            through += Math.Max(0, blow - defense);
        return through;
    }

    /// <summary>How much of the mark's value would count as damage here.</summary>
    public float FactorOn(SeenMark seen)
    {
        float factor = 1;
        foreach (SlotAttackInfo debuff in debuffs)
        {
            if (debuff.damageModifier is { } weigh)
                factor *= seen.Mark.isVisible ? weigh(View.slotIndex, seen.Mark) : UnknownFactor;
        }
        return factor;
    }
}
