/*
 * Gives three orbs and one more at each later tier, six in all, to a new run only.
 */
namespace Game;

/// <summary>玻璃珠贩</summary>
public sealed class TimeSpaceSprite : SpiritEffectScript
{
    protected override Task DoBasicEffect() => SpiritGifts.Orbs(3);

    protected override Task DoThreeLevelEffect() => SpiritGifts.Orbs(1);

    protected override Task DoSixLevelEffect() => SpiritGifts.Orbs(1);

    protected override Task DoNineLevelEffect() => SpiritGifts.Orbs(1);
}
