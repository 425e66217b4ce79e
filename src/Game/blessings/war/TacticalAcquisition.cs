/*
 * Counts the blessings gained and pays 50 crystals for each 7. Which blessing was gained, and what
 * it is worth, makes no difference to the count.
 */
namespace Game;

/// <summary>满七返现</summary>
public sealed class TacticalAcquisition() : CountingBlessing("blessCounter", Threshold)
{
    private const int Threshold = 7;
    private const int CrystalReward = 50;

    public override string GetDescription() => $"每获得{Number(Threshold)}次祝福，奇物水晶+{CrystalReward}。{Standing}";

    protected override void Listen(BlessingHooks on) => on.BlessingGained(tachBless);

    protected override Task RewardAsync() => GainNormalCrystalAsync(CrystalReward);

    private Task tachBless(RogueBuffBase _) => CountAsync();
}
