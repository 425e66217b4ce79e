namespace Game;

/// <summary>多看少拿: the option is added to those that the player sees, also when others have taken more than there were.</summary>
public sealed class CHaosCost : HookedBlessing
{
    private const int MoreOptions = 1;
    private const int SlotCost = 1;

    private int addedOptions;

    public override string GetDescription() => $"可选祝福选项{NumberChange(MoreOptions)}，可持有祝福上限{NumberChange(-SlotCost)}";

    /// <summary>No choice shows more than three, so it helps only who sees fewer.</summary>
    public override bool IsOfUseFor(int price) =>
        Run.OpenBuffRandNum - MagicScentManager.Instance.GetRewardChoiceReduction() < BlessingOffer.MaxOfferChoiceCount;

    protected override async Task BeginAsync()
    {
        addedOptions = Run.OpenBuffRandNum + MoreOptions - Run.BuffOptionBalance;
        Run.BuffOptionBalance += addedOptions;
        await Run.ChangeGraceBuffCapacityAsync(-SlotCost);
        await Say($"符印可选项+{MoreOptions}，恩泽祝福上限-{SlotCost}");
    }

    protected override Task EndAsync()
    {
        Run.BuffOptionBalance -= addedOptions;
        return Run.ChangeGraceBuffCapacityAsync(SlotCost);
    }
}
