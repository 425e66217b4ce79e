namespace Engine;

/// <summary>Anything that can be seen.</summary>
public abstract class Visual : Component
{
    private string sortingLayer = SortingLayers.Default;
    private int order;

    public Color Color { get; set; } = Color.White;

    /// <summary>World things sort by layer, order and depth; what lies in a canvas follows the tree instead.</summary>
    public string SortingLayer
    {
        get => sortingLayer;
        set
        {
            sortingLayer = value;
            App.Current.DrawOrderChanged();
        }
    }

    public int Order
    {
        get => order;
        set
        {
            if (order == value)
                return;
            order = value;
            App.Current.DrawOrderChanged();
        }
    }

    /// <summary>Draws in the object's own space: y grows upwards, the origin is its place.</summary>
    public abstract void Draw(Painter painter);

    /// <summary>True for what is drawn in the order of its canvas's tree.</summary>
    internal virtual bool FollowsCanvas => false;
}
