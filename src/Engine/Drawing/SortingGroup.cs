namespace Engine;

/// <summary>Everything below its object is drawn together, as one thing with this layer and order.</summary>
public sealed class SortingGroup : Component
{
    private string sortingLayer = SortingLayers.Default;
    private int order;

    public string SortingLayer
    {
        get => sortingLayer;
        set
        {
            if (sortingLayer == value)
                return;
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

    protected internal override void OnEnabled() => App.Current.DrawOrderChanged();

    protected internal override void OnDisabled() => App.Current.DrawOrderChanged();
}
