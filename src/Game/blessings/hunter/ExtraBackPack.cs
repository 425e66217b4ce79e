/*
 * Raises the limit of carried items by two while it is in force.
 */
namespace Game;

/// <summary>缝两个兜</summary>
public sealed class ExtraBackPack : HookedBlessing
{
    private const int CapacityBonus = 2;

    public override string GetDescription() => $"消耗品携带上限{NumberChange(CapacityBonus)}";

    protected override Task BeginAsync()
    {
        Run.ChangeMaxConsumableNum(CapacityBonus);
        return Say($"消耗品上限+{CapacityBonus}");
    }

    protected override Task EndAsync()
    {
        // Mirrors BeginAsync through the same constant; unequal amounts would leave the run's
        // limit shifted.
        Run.ChangeMaxConsumableNum(-CapacityBonus);
        return Task.CompletedTask;
    }
}
