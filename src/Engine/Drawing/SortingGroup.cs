namespace Engine;

/// <summary>Everything below its object is drawn together, as one thing with this layer and order.</summary>
public sealed class SortingGroup : Component
{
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

    protected internal override void OnEnabled() => App.Current.DrawOrderChanged();

    protected internal override void OnDisabled() => App.Current.DrawOrderChanged();
}
