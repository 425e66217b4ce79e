/*
 * Splits the offers of the FactoryMaterialManager beside it into two lists, and lets OpenPage
 * choose which of them is presented. Creation finds the factory and starts LoadAsync, which
 * prepares the factory's table before splitting it. Crafting requests are passed on to the
 * factory.
 */
namespace Game;

/// <summary>Shows the offers of the factory on its own object, on a page of materials and a page of consumables.</summary>
public sealed class CraftingTableManager : GameManagerBase<CraftingTableManager>
{
    public List<ShopItemModel> onPresent = [];
    public List<ShopItemModel> MaterialPresent = [];
    public List<ShopItemModel> ConsumablePresent = [];

    private FactoryMaterialManager? factoryMaterialManager;

    /// <summary>
    /// Any type but CONSUMABLE opens the materials. It takes the list as it stands, so call it
    /// after loading, which replaces both lists.
    /// </summary>
    public void OpenPage(ItemTypeEnum openType) => onPresent = openType == ItemTypeEnum.CONSUMABLE ? ConsumablePresent : MaterialPresent;

    public void SubmitCraftOperation(ShopItemModel shopItem, int craftNum, Action? recall)
    {
        // Without a factory nothing happens, and recall is not called.
        if (factoryMaterialManager != null)
            factoryMaterialManager.SubmitCraftOperation(shopItem, craftNum, recall);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        factoryMaterialManager = Object.Get<FactoryMaterialManager>();
        if (factoryMaterialManager == null)
            Log.Error("add FactoryMaterialManager in CraftingTablemanager");
        else
            LoadAsync(factoryMaterialManager).Forget();
    }

    private async Task LoadAsync(FactoryMaterialManager factory)
    {
        await factory.InitialManager();
        factory.OpenTableSync();
        // FindAll keeps the order, so buyable offers stay first on each page.
        MaterialPresent = factory.shopItemModels.FindAll(offer => offer.shopItem.categeryType == ItemTypeEnum.MATERIAL);
        ConsumablePresent = factory.shopItemModels.FindAll(offer => offer.shopItem.categeryType == ItemTypeEnum.CONSUMABLE);
    }
}
