namespace Engine;

/// <summary>One visual with what it inherits from the tree above it.</summary>
internal readonly record struct DrawItem(Visual Visual, CanvasGroup? Group, bool IsOverlay);

/// <summary>
/// All visuals in drawing order. World things sort by layer, order, depth and place in the tree; a canvas takes part
/// as one thing, within which the tree alone decides.
/// </summary>
internal sealed class DrawList
{
    private readonly List<Entry> entries = [];
    private readonly List<DrawItem> items = [];
    private bool isStale = true;

    public IReadOnlyList<DrawItem> Items => items;

    public void MarkStale() => isStale = true;

    public void Refresh()
    {
        if (!isStale)
            return;
        isStale = false;
        entries.Clear();
        foreach (Scene scene in App.Current.Scenes.AllScenes)
        {
            foreach (SceneObject root in scene.Roots)
                Collect(root, null, null, default);
        }
        entries.Sort();
        items.Clear();
        foreach (Entry entry in entries)
            items.Add(entry.Item);
    }

    private void Collect(SceneObject at, Canvas? canvas, CanvasGroup? group, Key canvasKey)
    {
        if (!at.ActiveInHierarchy)
            return;
        foreach (Component component in at.Components)
        {
            if (!component.IsRunning)
                continue;
            switch (component)
            {
                case Canvas own:
                    if (canvas is null || own.OverrideSorting)
                        canvasKey = KeyOf(own.SortingLayer, own.Order, at);
                    canvas = canvas ?? own;
                    break;
                case CanvasGroup own:
                    group = own;
                    break;
                case Visual visual:
                    Key key = visual.FollowsCanvas && canvas is not null ? canvasKey : KeyOf(visual.SortingLayer, visual.Order, at);
                    entries.Add(new Entry(key, entries.Count, new DrawItem(visual, group, canvas is { Mode: CanvasMode.Overlay })));
                    break;
            }
        }
        foreach (SceneObject child in at.Children)
            Collect(child, canvas, group, canvasKey);
    }

    private static Key KeyOf(string layer, int order, SceneObject at) => new(SortingLayers.IndexOf(layer), order, at.Position.Z);

    private readonly record struct Key(int Layer, int Order, float Depth) : IComparable<Key>
    {
        // Greater z lies further away.
        public int CompareTo(Key other)
        {
            int result = Layer.CompareTo(other.Layer);
            if (result == 0)
                result = Order.CompareTo(other.Order);
            return result != 0 ? result : other.Depth.CompareTo(Depth);
        }
    }

    private readonly record struct Entry(Key Key, int Index, DrawItem Item) : IComparable<Entry>
    {
        public int CompareTo(Entry other)
        {
            int result = Key.CompareTo(other.Key);
            return result != 0 ? result : Index.CompareTo(other.Index);
        }
    }
}
