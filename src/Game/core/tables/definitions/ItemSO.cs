using System.Reflection;

namespace Game;

/// <summary>An item: what the content says of it and, in a copy, how it is held.</summary>
public class ItemSO : BaseSO
{
    /// <summary>Stays in the bag when its charges have run out.</summary>
    public const int ShopOrbOid = 210001;

    public ItemTypeEnum categeryType;
    public SecondTypeEnum secondaryType;
    public OperationScript? onUseEffect;
    public List<ItemTagBasic> tags = [];
    public bool isStackable;
    public bool isUnique;
    public ItemRarityEnum itemRarity;

    /// <summary>How many are held; for a consumable, its charges.</summary>
    public int collapseNum;
    public int maxNum = 9999;
    public bool isEquipped;
    public bool useable;
    public bool newItem;
    public int itemId;
    public int itemLevel;
    public int maxLevel;
    public bool isLevelable;
    public bool isDungeonConsumable;
    public bool isReachNum = true;

    /// <summary>This copy gives what it gives while it is held.</summary>
    public bool isHoldEffectOn;

    /// <summary>Runs when the item is used up or thrown away.</summary>
    public Action? RemoveAction;

    /// <summary>Runs at every use.</summary>
    public Action? OnUseAction;

    /// <summary>The item as one of a finer class. Both share the list of tags.</summary>
    public static T ToSubclass<T>(ItemSO baseItem) where T : ItemSO, new()
    {
        var item = new T();
        foreach (FieldInfo field in typeof(ItemSO).GetFields(BindingFlags.Instance | BindingFlags.Public))
            field.SetValue(item, field.GetValue(baseItem));
        return item;
    }

    public OperationScript? getUseEffect()
    {
        if (useable)
            return onUseEffect;
        Log.Error("This item is not useable. Please check the item's useable property.");
        return null;
    }

    /// <returns>Whether the item is still held.</returns>
    public bool reduceItemWithNum(int num)
    {
        collapseNum -= num;
        OnUseAction?.Invoke();
        if (collapseNum > 0 || oId == ShopOrbOid)
            return true;
        TriggerRemoveEffect();
        return false;
    }

    public void equipeItem() => isEquipped = true;

    public void disEquipeItem() => isEquipped = false;

    public void AddTag(ItemTagBasic tag)
    {
        tag.receivingEffect(this);
        RemoveAction += tag.removingEffect;
        tags.Add(tag);
    }

    public void TriggerRemoveEffect() => RemoveAction?.Invoke();
}
