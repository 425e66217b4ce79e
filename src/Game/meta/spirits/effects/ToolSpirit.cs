/*
 * Puts the subclass's item in the bag, then adds 20 crystals twice and a random common item by
 * tier, to a new run only.
 */
namespace Game;

/// <summary>Brings one certain item, and some pocket money.</summary>
public abstract class ToolSpirit(int itemOid) : SpiritEffectScript
{
    protected override Task DoBasicEffect() => SpiritGifts.Item(itemOid);

    protected override Task DoThreeLevelEffect() => SpiritGifts.Crystals(20);

    protected override Task DoSixLevelEffect() => SpiritGifts.Crystals(20);

    protected override Task DoNineLevelEffect() => SpiritGifts.RandomItem([ItemRarityEnum.Common]);
}
