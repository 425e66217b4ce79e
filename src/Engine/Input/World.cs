namespace Engine;

/// <summary>Asks what stands where in the world, and keeps the pointer from it while popups are open.</summary>
public static class World
{
    public const int AllLayers = ~0;

    /// <summary>Some popup keeps the pointer from the world.</summary>
    public static bool IsBlocked => App.Current.Colliders.IsBlocked;

    /// <summary>What turns presses into taps on things of the world; absent while nothing does.</summary>
    public static IWorldPicker? Picker
    {
        get => App.Current.Colliders.Picker;
        set => App.Current.Colliders.Picker = value;
    }

    /// <summary>Keeps new presses from the world until the owner unblocks it or is destroyed.</summary>
    public static void Block(EngineObject owner) => App.Current.Colliders.Block(owner);

    public static void Unblock(EngineObject owner) => App.Current.Colliders.Unblock(owner);

    /// <summary>Replaces the list's contents by all colliders that contain a point.</summary>
    public static void OverlapPoint(Vector2 point, List<Collider> found, int layers = AllLayers) => OverlapCircle(point, 0, found, layers);

    /// <summary>Replaces the list's contents by all colliders that a circle touches.</summary>
    public static void OverlapCircle(Vector2 center, float radius, List<Collider> found, int layers = AllLayers)
    {
        found.Clear();
        foreach (Collider collider in App.Current.Colliders.All)
        {
            if ((layers & 1 << collider.Object.Layer) != 0 && Vector2.Distance(collider.ClosestPoint(center), center) <= radius)
                found.Add(collider);
        }
    }
}
