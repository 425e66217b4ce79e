namespace Engine;

/// <summary>Anything that can be seen.</summary>
public abstract class Visual : Component
{
    private MaterialUse? materialUse;
    private ShaderValues? overrides;

    public Color Color { get; set; } = Color.White;

    /// <summary>How it is put on the screen; plainly when absent. Others may share it.</summary>
    public Material? Material { get; set; }

    /// <summary>Values that its material's shader sees on this visual only.</summary>
    public ShaderValues Overrides => overrides ??= new ShaderValues();

    /// <summary>World things sort by layer, order and depth; what lies in a canvas follows the tree instead.</summary>
    public string SortingLayer
    {
        get;
        set => SortingLayers.Change(ref field, value);
    } = SortingLayers.Default;

    public int Order
    {
        get;
        set => SortingLayers.Change(ref field, value);
    }

    /// <summary>All that it may cover in its own space; null when that is not known.</summary>
    public virtual Rect? LocalBounds => null;

    /// <summary>The upright rectangle in the world around <see cref="LocalBounds"/>; empty at its place when those are not known.</summary>
    public Rect Bounds =>
        LocalBounds is { } local ? local.Transform(Object.WorldMatrix) : new Rect(Object.Position.X, Object.Position.Y, 0, 0);

    /// <summary>Draws in the object's own space: y grows upwards, the origin is its place.</summary>
    public abstract void Draw(Painter painter);

    /// <summary>True for what is drawn in the order of its canvas's tree.</summary>
    internal virtual bool FollowsCanvas => false;

    /// <summary>True when it draws in world coordinates, whatever its object's place.</summary>
    internal virtual bool IsInWorldSpace => false;

    /// <summary>It fills its bounds without a gap, and needs nothing that is drawn before it.</summary>
    internal virtual bool IsOpaque => false;

    /// <summary>Drawing it has failed and was reported.</summary>
    internal bool HasFailed { get; set; }

    internal NativeSkia.ShaderSlot? ShaderFor(Material material, Sprite sprite) =>
        (materialUse ??= new MaterialUse()).ShaderFor(material, overrides, sprite.Shader);
}
