/*
 * Pays 110 crystals, which fly from the used slot if there is one.
 */
namespace Game;

/// <summary>晶石小包</summary>
public sealed class CrystalParcel : OperationScript
{
    private const int Crystals = 110;

    public override Task DoEffectAsync(ItemUseContext context) => UsedSlot.PayCrystalsAsync(Crystals);
}
