/*
 * Takes 2 off the run's blessing options while it is held, and pays 200 crystals for each blessing
 * gained.
 */
namespace Game;

/// <summary>少挑多赚</summary>
public sealed class DesperateMove : HookedBlessing
{
    private const int FewerOptions = 2;
    private const int CrystalReward = 200;

    public override string GetDescription() => $"祝福选项数量{NumberChange(-FewerOptions)}。后续获得祝福时，奇物水晶+{CrystalReward}";

    protected override void Listen(BlessingHooks on) => on.BlessingGained(DespearBut);

    protected override Task BeginAsync()
    {
        // Changes the balance by a difference, so that copies add up; EndAsync must give back the
        // same amount.
        Run.BuffOptionBalance -= FewerOptions;
        return Task.CompletedTask;
    }

    protected override Task EndAsync()
    {
        Run.BuffOptionBalance += FewerOptions;
        return Task.CompletedTask;
    }

    private Task DespearBut(RogueBuffBase _) => GainNormalCrystalAsync(CrystalReward);
}
