namespace Engine;

/// <summary>
/// A scene object or component. From the call that destroys it on it equals null, although the reference stays:
/// compare with <c>== null</c>, never with <c>is null</c>, <c>?.</c> or <c>??</c>.
/// </summary>
public abstract class EngineObject
{
    protected EngineObject() => InstanceId = App.Current.Objects.NextId();

    public int InstanceId { get; }

    public bool IsDestroyed { get; internal set; }

    public abstract string Name { get; set; }

    /// <summary>Removes it at the end of the frame.</summary>
    public abstract void Destroy();

    /// <summary>Removes it inside the call.</summary>
    public abstract void DestroyNow();

    /// <summary>Removes it after so many scaled seconds.</summary>
    public void Destroy(float seconds) => App.Current.Objects.DestroyLater(this, seconds);

    public static bool operator ==(EngineObject? a, EngineObject? b)
    {
        if (ReferenceEquals(a, b))
            return true;
        bool aIsGone = a is null || a.IsDestroyed;
        bool bIsGone = b is null || b.IsDestroyed;
        return aIsGone && bIsGone;
    }

    public static bool operator !=(EngineObject? a, EngineObject? b) => !(a == b);

    public sealed override bool Equals(object? other) => ReferenceEquals(this, other);

    public sealed override int GetHashCode() => InstanceId;

    public override string ToString() => IsDestroyed ? "(destroyed)" : $"{Name} ({GetType().Name})";
}
