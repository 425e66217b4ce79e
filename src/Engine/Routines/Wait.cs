namespace Engine;

/// <summary>What a routine may yield to wait for more than the next frame.</summary>
public abstract class Wait
{
    /// <summary>After this frame has been drawn.</summary>
    public static readonly Wait EndOfFrame = new Condition(() => true);

    /// <summary>Scaled seconds; 0 means the next frame.</summary>
    public static Wait Seconds(float seconds)
    {
        Clock clock = App.Current.Clock;
        double due = clock.Now + float.MaxNumber(0, seconds);
        return new Condition(() => clock.Now >= due);
    }

    /// <summary>Seconds that pass at time scale 0 as well.</summary>
    public static Wait UnscaledSeconds(float seconds)
    {
        Clock clock = App.Current.Clock;
        double due = clock.UnscaledNow + float.MaxNumber(0, seconds);
        return new Condition(() => clock.UnscaledNow >= due);
    }

    public static Wait Until(Func<bool> condition) => new Condition(condition);

    public static Wait While(Func<bool> condition) => new Condition(() => !condition());

    internal abstract bool IsOver();

    private sealed class Condition(Func<bool> holds) : Wait
    {
        internal override bool IsOver() => holds();
    }
}
