namespace Game;

/// <summary>Counts every loss of hit points that is asked for, and pays with a choice among the fire god's graces.</summary>
public abstract class LossCountingBlessing(int threshold) : CountingBlessing("deductionCounter", threshold)
{
    public sealed override string GetDescription() => $"每减少{Number(Progress.Needed)}次生命值，获得{Number(1)}次火神祝福。{Standing}";

    protected sealed override void Listen(BlessingHooks on) => on.HealthChanging(OnHealthChange);

    protected sealed override Task RewardAsync()
    {
        Bag.SaveAfterChoice(Flow.EnqueueBuffSelection(BuffType.FIRE, BuffLogicType.NoPrayerBuff));
        return Say("获得火神祝福");
    }

    private async Task<int> OnHealthChange(int change)
    {
        if (change < 0)
            await CountAsync();
        return change;
    }
}
