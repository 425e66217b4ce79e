namespace Engine.Testing;

/// <summary>Where on the screen a player can touch an object.</summary>
internal static class Reach
{
    /// <summary>The middle first, then points around it for what is partly covered.</summary>
    private static readonly Vector2[] places =
        [new(0.5f, 0.5f), new(0.2f, 0.5f), new(0.8f, 0.5f), new(0.5f, 0.2f), new(0.5f, 0.8f), new(0.1f, 0.1f), new(0.9f, 0.9f)];

    /// <summary>A point at which some object of the name answers a tap; null while none does.</summary>
    public static Vector2? Find(string name) =>
        App.Current.Scenes.AllScenes.SelectMany(scene => scene.Roots).Select(root => Find(root, name))
            .FirstOrDefault(point => point is not null);

    /// <summary>A point at which the object answers a tap; null while it does not.</summary>
    public static Vector2? PointOf(SceneObject target)
    {
        if (target == null || !target.ActiveInHierarchy || target.Get<Control>() is { CanBeUsed: false })
            return null;
        foreach (Vector2 place in places)
        {
            Vector2 point = ToScreen(target, place);
            if (IsOnScreen(point) && Answers(target, point))
                return point;
        }
        return null;
    }

    public static Vector2 MiddleOf(SceneObject target) => ToScreen(target, places[0]);

    private static Vector2? Find(SceneObject at, string name)
    {
        if (!at.ActiveInHierarchy)
            return null;
        if (at.Name == name && PointOf(at) is { } point)
            return point;
        return at.Children.Select(child => Find(child, name)).FirstOrDefault(found => found is not null);
    }

    // A label belongs to the button around it, a picture to the button that it fills.
    private static bool Answers(SceneObject target, Vector2 point) =>
        Answering(App.Current.Interface.TapTarget(point)) is { } answering && (answering.IsWithin(target) || target.IsWithin(answering))
        || World.Picker?.TapTarget(point) is { } picked && picked.IsWithin(target);

    /// <summary>What hears of a press there: the nearest thing upwards that listens, unless it can't be used now.</summary>
    private static SceneObject? Answering(SceneObject? hit)
    {
        for (SceneObject? at = hit; at is not null; at = at.Parent)
        {
            if (at.Get<Control>() is { } control)
                return control.CanBeUsed ? at : null;
            foreach (Component component in at.Components)
            {
                if (component is IPointerClick or IPointerDown or IDrag && component.IsRunning)
                    return at;
            }
        }
        return null;
    }

    private static bool IsOnScreen(Vector2 point) =>
        new Rect(0, 0, App.Current.Screen.Width, App.Current.Screen.Height).Contains(point);

    private static Vector2 ToScreen(SceneObject target, Vector2 place)
    {
        if (target.Rect is { } rect)
            return target.ToScreen(rect.Local.At(place));
        return target.ToScreen(target.GetInChildren<Collider>() is { } collider ? target.ToLocal(collider.Bounds.At(place)) : Vector2.Zero);
    }
}
