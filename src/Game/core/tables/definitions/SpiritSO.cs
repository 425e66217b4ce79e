/*
 * Holds a spirit's level and collected state, passes activation on to its effect script and raises
 * the level in exchange for spirit dust.
 */
namespace Game;

/// <summary>A spirit that accompanies runs.</summary>
public class SpiritSO : BaseSO
{
    /// <summary>
    /// The numbers differ from SpiritRarity, where Unknown takes 0: 1 is EPIC here but Rare there,
    /// so convert by name, not by cast.
    /// </summary>
    public enum SpiritType
    {
        RARE = 0,
        EPIC = 1,
        LEGENDARY = 2,
    }

    public SpiritEffectScript? spiritEffectScript;
    public string SpiritName = "";

    public int SpiritLevel { get; set; }

    public bool Collected { get; set; }

    public SpiritType Type { get; set; }

    /// <summary>
    /// Without a script this does nothing.
    /// </summary>
    public void ActiveSpiritEffect() => spiritEffectScript?.ActiveSpiritEffect(SpiritLevel, oId, SpiritName);

    public void DeactiveSpiritEffect() => spiritEffectScript?.DeactiveSpiritEffect(SpiritLevel);

    /// <summary>Pays spirit dust for one level more.</summary>
    internal void useUpMaterial(int count)
    {
        InventoryManager? inventory = ServiceLocator.GetService<InventoryManager>();
        if (inventory != null && inventory.findItemInMaterialByOid(Currencies.SpiritDustOid) is { } dust)
            inventory.useInventoryItem(dust, count, Finish);
        else
            Finish(false);

        // The inventory reports the payment through this callback, so the level rises only once it
        // is called with true. Having no inventory or no dust counts as unpaid.
        void Finish(bool isPaid)
        {
            if (isPaid)
                SpiritLevel++;
            else
                Log.Error("升级失败");
        }
    }
}
