namespace TriggerPool;

/// <summary>A game event whose callbacks are awaited one after another. The first failure ends the raise.</summary>
public sealed class EventTriggerPool : TriggerList<Func<Task>>
{
    public async Task InvokeTriggers()
    {
        foreach (var trigger in BuildInvocationSnapshot())
            await trigger();
    }
}

/// <inheritdoc cref="EventTriggerPool"/>
public sealed class EventTriggerPool<T> : TriggerList<Func<T, Task>>
{
    public async Task InvokeTriggers(T input)
    {
        foreach (var trigger in BuildInvocationSnapshot())
            await trigger(input);
    }

    /// <summary>A raise that logs a failing callback and goes on with the next.</summary>
    public async Task InvokeTriggersSafely(T input)
    {
        foreach (var trigger in BuildInvocationSnapshot())
            await Guard.RunAsync(() => trigger(input));
    }
}

/// <inheritdoc cref="EventTriggerPool"/>
public sealed class EventTriggerPool<T1, T2> : TriggerList<Func<T1, T2, Task>>
{
    public async Task InvokeTriggers(T1 input1, T2 input2)
    {
        foreach (var trigger in BuildInvocationSnapshot())
            await trigger(input1, input2);
    }

    /// <inheritdoc cref="EventTriggerPool{T}.InvokeTriggersSafely"/>
    public async Task InvokeTriggersSafely(T1 input1, T2 input2)
    {
        foreach (var trigger in BuildInvocationSnapshot())
            await Guard.RunAsync(() => trigger(input1, input2));
    }
}
