/*
 * Reaching a tier does not switch off the lower ones, so the first two check ActiveSpiritLevel and
 * give nothing once a better tier takes over: at level 4 only the second gives an item.
 */
namespace Game;

/// <summary>杂货担子: one item, from a wider choice with each tier.</summary>
public sealed class DimensionVesselPivot : SpiritEffectScript
{
    protected override Task DoBasicEffect() => ActiveSpiritLevel < 3 ? SpiritGifts.RandomItem([ItemRarityEnum.Common]) : Task.CompletedTask;

    protected override Task DoThreeLevelEffect() =>
        ActiveSpiritLevel < 6 ? SpiritGifts.RandomItem([ItemRarityEnum.Common, ItemRarityEnum.Good]) : Task.CompletedTask;

    protected override Task DoSixLevelEffect() => SpiritGifts.RandomItem(Enum.GetValues<ItemRarityEnum>(), withoutOrb: true);

    protected override Task DoNineLevelEffect() => SpiritGifts.ItemSlot();
}
