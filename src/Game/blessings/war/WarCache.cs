/*
 * Pays 150 crystals when it is applied, and listens to no later event.
 */
namespace Game;

/// <summary>开战红包</summary>
public sealed class WarCache : BlessingScript
{
    private const int CrystalReward = 150;

    public override string GetDescription() => $"奇物水晶+{CrystalReward}";

    public override Task OnApplyEffect() => GainNormalCrystalAsync(CrystalReward);
}
