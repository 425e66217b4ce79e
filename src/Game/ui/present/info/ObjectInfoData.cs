namespace Game;

/// <summary>What the information popup tells about a thing, and where on the screen that thing is.</summary>
public sealed class ObjectInfoData(string name, Sprite? image, string description, Vector2 screenPos, float sourceHeight)
{
    /// <summary>No title is shown when it is empty.</summary>
    public string ObjectName = name;
    public Sprite? ObjectImage = image;
    public string ObjectDescription = description;

    /// <summary>Text mixed with pictures; only a popup of several records shows it.</summary>
    public List<DialogContent>? CompositeDescription;

    /// <summary>The middle of the thing, in pixels of the screen.</summary>
    public Vector2 ScreenPosition = screenPos;
    public float SourceObjectHeight = sourceHeight;

    public ObjectInfoData(string name, Sprite? image, List<DialogContent> compositeDescription, Vector2 screenPos, float sourceHeight)
        : this(name, image, "", screenPos, sourceHeight) => CompositeDescription = compositeDescription;
}
