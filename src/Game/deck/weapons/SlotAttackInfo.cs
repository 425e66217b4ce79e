namespace Game;

/// <summary>One thing that the enemy aims at a slot: plain damage, or a debuff that acts through its callbacks.</summary>
public sealed class SlotAttackInfo
{
    /// <summary>The picture of a blow that must not be told from a decoy.</summary>
    public const string VeiledIcon = "hide_attack_icon";

    public SlotAttackType attackType;
    public int damageValue;
    public string? debuffType;
    public EnemyDescription? debuffDescription;
    public Sprite? attackIcon;
    public Color attackIconTint = Color.White;

    /// <summary>It offers the player something, and no attack that is called off takes it away.</summary>
    public bool isOffer;

    /// <summary>The effect that greets the attack on its slot; <see cref="GetActionEffect"/> chooses one when this is empty.</summary>
    public string? effectAssetName;

    /// <summary>Awaited with the slot's index when the player's attack reaches the slot, before its mark counts.</summary>
    public Func<int, Task>? onPlayerAttackPhase;

    /// <summary>Called with the slot's index when the enemy strikes.</summary>
    public Action<int>? onEnemyDamagePhase;

    /// <summary>The factor on the value of the mark in the slot.</summary>
    public Func<int, MistNumber, float>? damageModifier;

    /// <summary>The factor on what gets past the mark. It is asked anew each time, so that it can follow what the player does.</summary>
    public Func<int>? blowFactor;

    /// <summary>What the player will lose by it behind such a defence, where that is not just what gets past the mark.</summary>
    public Func<int, int>? foreseenLoss;

    public static SlotAttackInfo CreateDamage(int damage, Sprite? icon = null, string? effectName = null) =>
        new() { attackType = SlotAttackType.Damage, damageValue = damage, attackIcon = icon, effectAssetName = effectName };

    public static SlotAttackInfo CreateDebuff(
        EnemyDescription? description, Sprite? icon = null, Func<int, Task>? onPlayerAttack = null, Action<int>? onEnemyDamage = null,
        Func<int, MistNumber, float>? dmgModifier = null, Color? iconTint = null, string? effectName = null) => new()
        {
            attackType = SlotAttackType.Debuff,
            debuffType = description?.title ?? "",
            debuffDescription = description,
            attackIcon = icon,
            attackIconTint = iconTint ?? Color.White,
            effectAssetName = effectName,
            onPlayerAttackPhase = onPlayerAttack,
            onEnemyDamagePhase = onEnemyDamage,
            damageModifier = dmgModifier,
        };

    public static SlotAttackInfo CreateDebuff(
        string title, string content, Sprite? icon = null, Func<int, Task>? onPlayerAttack = null, Action<int>? onEnemyDamage = null,
        Func<int, MistNumber, float>? dmgModifier = null, Color? iconTint = null, string? effectName = null) =>
        CreateDebuff(
            new EnemyDescription { title = title, content = content }, icon, onPlayerAttack, onEnemyDamage, dmgModifier, iconTint,
            effectName);

    public static SlotAttackInfo CreateDecoy() => CreateDebuff("暗影警示", "夜晚降临后，真实攻击预警被隐藏；该槽位可能受到攻击。", Sprites.Get(VeiledIcon));

    /// <summary>What the player is shown of it.</summary>
    public SlotAttackInfo AsSeen() => attackType == SlotAttackType.Damage && attackIcon?.Name == VeiledIcon ? CreateDecoy() : this;

    public bool HasAttack() => attackType != SlotAttackType.None;

    /// <summary>What gets past a mark; each attack meets the whole of its defence.</summary>
    public int DamageThrough(int defense) => attackType == SlotAttackType.Damage && damageValue > defense
        ? (damageValue - defense) * (blowFactor?.Invoke() ?? 1)
        : 0;

    /// <summary>All that the player will lose by it, as things are now.</summary>
    public int LossThrough(int defense) => foreseenLoss?.Invoke(defense) ?? DamageThrough(defense);

    public string GetTooltipText() => attackType switch
    {
        SlotAttackType.Debuff when debuffDescription is { } text => $"<align=\"center\"><b>{text.title}</b></align>\n{text.content}",
        SlotAttackType.Damage => $"攻击伤害: {damageValue}",
        _ => "",
    };

    public void Clear()
    {
        attackType = SlotAttackType.None;
        damageValue = 0;
        debuffType = null;
        debuffDescription = null;
        attackIcon = null;
        attackIconTint = Color.White;
        effectAssetName = null;
        isOffer = false;
        onPlayerAttackPhase = null;
        onEnemyDamagePhase = null;
        damageModifier = null;
        blowFactor = null;
        foreseenLoss = null;
    }

    /// <summary>The address of the effect that suits the attack's icon and name; the first rule that fits decides.</summary>
    public static string? GetActionEffect(SlotAttackInfo? attack)
    {
        if (attack is null)
            return null;
        string icon = attack.attackIcon?.Name ?? "";
        string name = attack.debuffType ?? "";

        if (Has(icon, "lock", "block", "trap", "head_icon", "fruit_call", "light_icon"))
            return null;
        if (Has(icon, "true_damage", "self_boom", "hide_attack", "crash", "steal_crystal", "potion")
            || Has(name, "警示", "仇恨", "头颅", "符咒", "污垢", "破阵", "自爆"))
            return "SoulsInWeaponSlot";
        if (Has(name, "毒", "蛛", "罗网") || Has(icon, "poison"))
            return "PoisonInWeaponSlot";
        if (Has(icon, "lava", "snow", "item_icon", "vulnerable") || Has(name, "获得", "免疫", "防御", "明灯", "颜色", "交易"))
            return "ShieldInWeaponSlot";
        if (Has(icon, "strong_attack"))
            return "SlashInWeaponSlot";
        if (Has(icon, "common_attack") || icon == "" && attack.attackType == SlotAttackType.Damage)
            return "AttackInWeaponSlot";
        return Has(name, "格挡") ? "GuardianInWeaponSlot" : null;

        static bool Has(string text, params string[] words) => words.Any(text.Contains);
    }

    public static string? GetDefaultEffectForDebuff(string? debuffName) => GetActionEffect(new SlotAttackInfo { debuffType = debuffName });
}
