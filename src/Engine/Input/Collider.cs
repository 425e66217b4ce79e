namespace Engine;

/// <summary>An area of the world that the pointer and queries meet.</summary>
public abstract class Collider : Component
{
    /// <summary>Its middle, from the object's place.</summary>
    public Vector2 Offset { get; set; }

    /// <summary>The upright rectangle around it in the world.</summary>
    public abstract Rect Bounds { get; }

    public bool Contains(Vector2 world) => ClosestPoint(world) == world;

    /// <summary>The point of the area that is nearest to one in the world; that one itself when it lies inside.</summary>
    public abstract Vector2 ClosestPoint(Vector2 world);

    internal override void BeganRunning() => App.Current.Colliders.Add(this);

    internal override void CeasedRunning() => App.Current.Colliders.Remove(this);
}
