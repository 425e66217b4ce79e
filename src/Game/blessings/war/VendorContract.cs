/*
 * Gives one orb for each 5 blessings gained. The base class counts upwards, while the stored value
 * runs down.
 */
namespace Game;

/// <summary>集五换球</summary>
public sealed class VendorContract() : CountingBlessing(ParamCounter, Threshold)
{
    private const string ParamCounter = "counter";
    private const int Threshold = 5;

    /// <summary>Saves hold the gains that are still needed.</summary>
    protected override int Count
    {
        // A stored 2 reads as a count of 3; a missing value reads as 5 still needed, so a count of
        // 0.
        get => Threshold - GetParam(ParamCounter, Threshold);
        set => Store(ParamCounter, Threshold - value);
    }

    public override string GetDescription() => $"每获得{Number(Threshold)}次祝福，命运变换球{NumberChange(1)}。{Standing}";

    protected override void Listen(BlessingHooks on) => on.BlessingGained(Contract);

    protected override Task RewardAsync() => GiveOrbAsync();

    private Task Contract(RogueBuffBase _) => CountAsync();
}
