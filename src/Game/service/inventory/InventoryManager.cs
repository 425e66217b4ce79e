namespace Game;

/// <summary>What the player owns between runs, as the town sees it.</summary>
public sealed class InventoryManager : Component
{
    // TODO: the town's inventory. Until it stands no scene has one, and nothing is granted or used through it.
    public readonly Dictionary<SecondTypeEnum, EquipementSO> equipements = [];

    /// <summary>Empty when there is no inventory.</summary>
    public static IEnumerable<EquipementSO> HeldEquipment =>
        ServiceLocator.GetService<InventoryManager>() is { } inventory ? inventory.equipements.Values : [];

    public Task<bool> ObtainItemAsync(int oid, long count) => Task.FromResult(false);

    public void ObtainSpecialItemIfNotOwned(int oid, long count, Action<bool>? onComplete = null) => onComplete?.Invoke(false);

    public ItemSO GetGolden() => NoneOf(Currencies.GoldOid);

    public ItemSO GetSecretGem() => NoneOf(Currencies.SecretGemOid);

    public ItemSO GetOpenGem() => NoneOf(Currencies.OpenGemOid);

    public ItemSO? findItemInMaterialByOid(int oid) => null;

    public void useInventoryItem(ItemSO item, int count, Action<bool> onComplete) => onComplete(false);

    private static ItemSO NoneOf(int oid) => InventoryService.ParseToItemSO(oid, useable: false, count: 0) ?? new ItemSO { oId = oid };
}
