namespace Game;

/// <summary>A piece of gear.</summary>
public class EquipementSO : ItemSO
{
    public SecondTypeEnum equipementType;

    /// <summary>What it changes while it is worn.</summary>
    public List<Property> effectValues = [];

    /// <summary>What it changes for each of its levels.</summary>
    public List<Property> upgradeEffect = [];

    /// <summary>The buffs that it grants for a run.</summary>
    public List<BuffBase> ItemBuff = [];

    public EquipementSO() => categeryType = ItemTypeEnum.EQUIPEMENT;

    /// <summary>What its level is worth, as a new list.</summary>
    public List<Property> ScaleUpgradeEffectInPlace() =>
        [.. upgradeEffect.Select(effect => effect with { value = effect.value * itemLevel })];
}
