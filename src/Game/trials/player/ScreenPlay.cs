namespace Game;

/// <summary>
/// What the <see cref="AutoPlayer"/> does on one screen. Every subclass is found by its type; each player has an instance of
/// its own, which may remember what it has done.
/// </summary>
public abstract class ScreenPlay
{
    public abstract PlayPriority Priority { get; }

    /// <summary>Asked in each frame in which the finger is free. Starts the next gestures, if the screen waits for some.</summary>
    /// <returns>Whether it did; no screen of a lower priority is asked then.</returns>
    public abstract bool TryPlay(AutoPlayer player);
}
