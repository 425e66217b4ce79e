namespace Engine;

/// <summary>The running game's clock. Every wait of the game goes through it.</summary>
public static class Time
{
    /// <summary>Speed of scaled time; 0 halts it.</summary>
    public static float Scale
    {
        get => App.Current.Clock.Scale;
        set => App.Current.Clock.Scale = MathF.Max(0, value);
    }

    /// <summary>Scaled seconds since the last frame.</summary>
    public static float Delta => App.Current.Clock.Delta;

    public static float UnscaledDelta => App.Current.Clock.UnscaledDelta;

    /// <summary>Scaled seconds since the start.</summary>
    public static float Now => (float)App.Current.Clock.Now;

    public static float UnscaledNow => (float)App.Current.Clock.UnscaledNow;

    public static long Frame => App.Current.Clock.Frame;

    public static DateTime UtcNow => App.Current.Clock.UtcNow;

    /// <summary>Completes after real milliseconds, whatever the time scale.</summary>
    public static Task After(double milliseconds, CancellationToken cancel = default) =>
        App.Current.Clock.After(milliseconds, cancel);

    /// <summary>Completes in the next frame.</summary>
    public static Task NextFrame() => App.Current.Routines.NextFrame();

    /// <summary>Completes in the first frame in which the condition holds; at once if it holds now.</summary>
    public static Task Until(Func<bool> condition) => condition() ? Task.CompletedTask : App.Current.Routines.Until(condition);
}
