namespace Game;

/// <summary>What the player owns between runs, as the town sees it. The store is the only truth: the items handed out are copies.</summary>
public sealed class InventoryManager : Component
{
    public readonly Dictionary<SecondTypeEnum, EquipementSO> equipements = [];

    public event Action? OnInventoryChanged;

    /// <summary>Empty when there is no inventory.</summary>
    public static IEnumerable<EquipementSO> HeldEquipment =>
        ServiceLocator.GetService<InventoryManager>() is { } inventory ? inventory.equipements.Values : [];

    /// <summary>The manager, which is made when there is none yet.</summary>
    public static InventoryManager Ensure() =>
        ServiceLocator.GetService<InventoryManager>() is { } known
            ? known
            : new SceneObject(nameof(InventoryManager)).Add<InventoryManager>();

    public static ItemSO CreateEmptyItem(int oid) =>
        InventoryService.ParseToItemSO(oid, useable: true, count: 0) ?? new ItemSO { oId = oid };

    public ItemSO GetGolden() => GetMaterialItemOrEmpty(Currencies.GoldOid);

    public ItemSO GetSecretGem() => GetMaterialItemOrEmpty(Currencies.SecretGemOid);

    public ItemSO GetOpenGem() => GetMaterialItemOrEmpty(Currencies.OpenGemOid);

    public ItemSO GetMaterialItemOrEmpty(int oid) => findItemInMaterialByOid(oid) ?? CreateEmptyItem(oid);

    public ItemSO? findItemInMaterialByOid(int oid) =>
        InventoryLocalService.QueryItem(oid).FirstOrDefault(item => item.categeryType == ItemTypeEnum.MATERIAL);

    /// <summary>What is worn comes first.</summary>
    public List<ItemSO> GetInventoryItems(ItemTypeEnum type, SecondTypeEnum secondColumn)
    {
        if (type is not (ItemTypeEnum.EQUIPEMENT or ItemTypeEnum.CONSUMABLE or ItemTypeEnum.MATERIAL))
            throw new ArgumentOutOfRangeException(nameof(type), $"Invalid item type: {type}");
        return
        [
            .. InventoryLocalService.queryInventoryPlayerRoom(type)
                .Where(item => secondColumn == SecondTypeEnum.ALL || item.secondaryType == secondColumn)
                .OrderByDescending(item => item.isEquipped),
        ];
    }

    /// <summary>Takes the item from the store, lowers the given copy and lets the item act. A refusal is only logged.</summary>
    public void useInventoryItem(ItemSO item, int count, Action<bool>? onComplete = null) => UseAsync(item, count, onComplete).Forget();

    /// <returns>False, with nothing granted, when the store refuses.</returns>
    public bool ObtainItem(int oid, long count) => ObtainItem(new Dictionary<int, long> { [oid] = count });

    /// <inheritdoc cref="ObtainItem(int, long)"/>
    public bool ObtainItem(IReadOnlyDictionary<int, long> numMap) => Change(() => InventoryLocalService.ObtainItemBatch(numMap));

    public bool ObtainSpecialItemIfNotOwned(int oid, long count) =>
        ObtainSpecialItemsIfNotOwned(new Dictionary<int, long> { [oid] = count });

    /// <summary>For what may be owned only once. True also when nothing was left to grant.</summary>
    public bool ObtainSpecialItemsIfNotOwned(IReadOnlyDictionary<int, long> numMap)
    {
        Dictionary<int, long> missing = [];
        foreach ((int oid, long count) in numMap.Where(entry => entry is { Key: > 0, Value: > 0 }))
        {
            if (InventoryLocalService.CountOf(oid) is > 0 and var owned)
                Log.Info($"[Inventory] 特殊道具已拥有，跳过发放 oid={oid}, owned={owned}");
            else
                missing[oid] = count;
        }
        return missing.Count == 0 || ObtainItem(missing);
    }

    /// <summary>
    /// The one way to pay in town: all costs are taken and the product is given, or nothing changes. Without a product it only pays.
    /// </summary>
    public bool TryPay(IEnumerable<CostItem> costs, int productOid = 0, long productAmount = 1)
    {
        SubItem[] totals =
        [
            .. from cost in costs
               where cost.Amount > 0
               group (long)cost.Amount by cost.Oid into amounts
               select new SubItem { Oid = amounts.Key, Num = amounts.Sum() },
        ];
        KeyValuePair<int, long>[] product = productOid > 0 && productAmount > 0 ? [new(productOid, productAmount)] : [];
        return totals.All(total => InventoryLocalService.CountOf(total.Oid) >= total.Num)
            && Change(() => UserItemService.Exchange(totals, product));
    }

    /// <summary>For those who have changed the store themselves.</summary>
    public void RaiseInventoryChanged() => Guard.Run(OnInventoryChanged);

    protected override void OnCreated()
    {
        if (ServiceLocator.GetService<InventoryManager>() != null)
        {
            Object.Destroy();
            return;
        }
        ServiceLocator.RegisterServiceReplace(this);
        Object.KeepAcrossScenes();
    }

    private bool Change(Action request)
    {
        try
        {
            request();
        }
        catch (VvgException)
        {
            // The store has logged why.
            return false;
        }
        RaiseInventoryChanged();
        return true;
    }

    private async Task UseAsync(ItemSO item, int count, Action<bool>? onComplete)
    {
        OperationScript? effect = item.onUseEffect is null ? null : item.getUseEffect();
        InventoryLocalService.useInventoryItem(item, count);
        item.reduceItemWithNum(count);
        if (effect is not null)
            await effect.DoEffectAsync(ItemUseContext.Empty);
        Guard.Run(onComplete, true);
        RaiseInventoryChanged();
    }
}
