namespace Game;

/// <summary>Putting together things that stand in the world.</summary>
public static class WorldParts
{
    /// <summary>A child so many units from its parent.</summary>
    public static SceneObject At(this SceneObject parent, string name, float x = 0, float y = 0) =>
        new(name, parent) { LocalPosition = new Vector3(x, y, 0) };

    public static SpriteRenderer Show(this SceneObject target, Sprite? sprite, int order) =>
        target.Add<SpriteRenderer>(renderer =>
        {
            renderer.Sprite = sprite;
            renderer.Order = order;
        });

    /// <summary>Text around the object; the pointer passes through it.</summary>
    public static WorldText Print(this SceneObject target, string text, Lettering lettering, int order) => target.Add<WorldText>(label =>
    {
        lettering.ApplyTo(label);
        label.Text = text;
        label.Order = order;
        label.RaycastTarget = false;
    });
}
