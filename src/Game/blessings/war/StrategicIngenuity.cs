/*
 * Counts attacks and pays 50 crystals for each 15.
 */
namespace Game;

/// <summary>按次计酬</summary>
public sealed class StrategicIngenuity() : CountingBlessing("soulReleaseCount", Threshold)
{
    private const int Threshold = 15;
    private const int CrystalReward = 50;

    public override string GetDescription() => $"每攻击{Number(Threshold)}次，奇物水晶+{CrystalReward}。{Standing}。";

    protected override void Listen(BlessingHooks on) => on.Attack(OnSoulRelease);

    protected override Task RewardAsync() => GainNormalCrystalAsync(CrystalReward);

    /// <summary>
    /// The slots are ignored: an attack with one mark counts as much as an attack with several.
    /// </summary>
    private Task OnSoulRelease(Dictionary<int, MistNumber> _) => CountAsync();
}
