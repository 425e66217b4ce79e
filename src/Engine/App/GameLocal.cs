namespace Engine;

/// <summary>
/// A value of the running game that is reached like a static one. Each <see cref="App"/> has its own,
/// so several games run side by side and a new one starts fresh.
/// </summary>
public sealed class GameLocal<T>(Func<T> create)
{
    private readonly int slot = GameLocalSlots.Next();

    public T Value
    {
        get
        {
            if (App.Current.Local(slot) is Box known)
                return known.Value;
            var box = new Box(create());
            App.Current.Local(slot) = box;
            return box.Value;
        }
        set
        {
            if (App.Current.Local(slot) is Box known)
                known.Value = value;
            else
                App.Current.Local(slot) = new Box(value);
        }
    }

    private sealed class Box(T value)
    {
        public T Value = value;
    }
}

internal static class GameLocalSlots
{
    private static int count;

    public static int Next() => Interlocked.Increment(ref count) - 1;
}
