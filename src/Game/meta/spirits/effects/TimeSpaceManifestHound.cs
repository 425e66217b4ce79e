/*
 * Adds health and attack at each tier of a new run, and the last two tiers also open a choice.
 */
namespace Game;

/// <summary>铜身老祖</summary>
public sealed class TimeSpaceManifestHound : SpiritEffectScript
{
    protected override Task DoBasicEffect() => SpiritGifts.Stats(0.8f, 60);

    protected override Task DoThreeLevelEffect() => SpiritGifts.Stats(0.15f, 20);

    protected override async Task DoSixLevelEffect()
    {
        await SpiritGifts.Stats(0.15f, 15);
        // The choice only joins the run's queue, so this tier ends without waiting for the player.
        await SpiritGifts.Choice(BuffLogicType.PrayerBuff);
    }

    protected override async Task DoNineLevelEffect()
    {
        await SpiritGifts.Stats(0.15f, 15);
        await SpiritGifts.Choice(BuffLogicType.GraceBuff);
    }
}
