namespace TriggerPool;

/// <summary>Functions of a number that can be summed or chained over one input.</summary>
public sealed class EventFuncPool
{
    private readonly List<Func<float, float>> triggerPool = [];

    public void RegisterTrigger(Func<float, float>? trigger)
    {
        if (trigger is null)
        {
            Console.WriteLine("Attempted to add a null trigger.");
            return;
        }
        triggerPool.Add(trigger);
        Console.WriteLine("Trigger registered successfully.");
    }

    public float InvokeTriggersAndSumResults(float input) => triggerPool.Aggregate(0f, (sum, trigger) => sum + trigger(input));

    /// <summary>Hands each function the result of the one before.</summary>
    public float InvokeTriggersInParallel(float input) => triggerPool.Aggregate(input, (value, trigger) => trigger(value));
}
