using System.Runtime.CompilerServices;

namespace Engine;

public enum AssetLoadKind { Load, LoadAll, Instantiate }

/// <summary>
/// A load from the catalog. All who load the same thing get the same handle and are counted; each releases it once.
/// A load never throws: one that fails ends without a result.
/// </summary>
public abstract class AssetHandle
{
    private readonly TaskCompletionSource completion = new();
    private int holders = 1;

    private protected AssetHandle(string address) => Address = address;

    /// <summary>The address or label that was asked for.</summary>
    public string Address { get; }

    public AssetLoadKind Kind { get; internal init; }

    /// <summary>What was asked for; of a label, what each thing is.</summary>
    public abstract Type AssetType { get; }

    /// <summary>Unique within the running game; never 0.</summary>
    public int Id { get; } = App.Current.Objects.NextId();

    /// <summary>False once its last holder has released it.</summary>
    public bool IsValid => holders > 0;

    public bool IsDone => completion.Task.IsCompleted;

    public abstract bool Succeeded { get; }

    public Task Completion => completion.Task;

    /// <summary>Ends the load here and now.</summary>
    internal Action? Hurry { get; set; }

    internal Action? Freed { get; set; }

    /// <summary>Counts one more holder.</summary>
    public void Acquire()
    {
        if (IsValid)
            holders++;
    }

    public void Release()
    {
        if (!IsValid)
            Log.Warning($"[Assets] \"{Address}\" is released more often than it was loaded");
        else if (--holders == 0)
            Freed?.Invoke();
    }

    private protected void MarkDone() => completion.TrySetResult();
}

/// <inheritdoc/>
public sealed class AssetHandle<T> : AssetHandle where T : class
{
    private Action<AssetHandle<T>>? waiting;
    private bool hasEnded;

    internal AssetHandle(string address) : base(address) { }

    /// <summary>Nothing while it loads and when it has failed.</summary>
    public T? Result { get; private set; }

    public override Type AssetType => Kind == AssetLoadKind.LoadAll ? typeof(T).GenericTypeArguments[0] : typeof(T);

    public override bool Succeeded => Result is not null;

    /// <summary>Blocks until the load has ended.</summary>
    public T? Wait()
    {
        if (!hasEnded)
            Hurry?.Invoke();
        return Result;
    }

    /// <summary>Calls back when the load has ended; at once if it has.</summary>
    public void WhenDone(Action<AssetHandle<T>> callback)
    {
        if (hasEnded)
            Guard.Run(callback, this);
        else
            waiting += callback;
    }

    public async Task<T?> AsTask()
    {
        await Completion;
        return Result;
    }

    public TaskAwaiter<T?> GetAwaiter() => AsTask().GetAwaiter();

    internal void End(Func<T?> take)
    {
        if (hasEnded)
            return;
        hasEnded = true;
        Result = take();
        Guard.Run(waiting, this);
        waiting = null;
        Hurry = null;
        MarkDone();
    }
}
