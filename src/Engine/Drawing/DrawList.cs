/*
 * Walks the active objects of all scenes and flattens their visuals into one list, world first and
 * overlays last. Collect passes a Surroundings value down the tree, changed at each canvas, group
 * or mask, and fills nested bundles that are sorted only once the walk is complete. Refresh
 * repeats the walk only after MarkStale, but works out the opacities on each call. Items refer to
 * their opacity group by its index in groups, which alphas shares.
 */
namespace Engine;

/// <summary>
/// All visuals in drawing order. World things sort by layer, order, depth and place in the tree. A canvas and a sorting
/// group take part as one thing: within a canvas the tree alone decides, within a group its things sort among themselves.
/// </summary>
internal sealed class DrawList
{
    private readonly List<DrawItem> items = [];
    private readonly List<(CanvasGroup Group, int Outer)> groups = [];
    private readonly List<float> alphas = [];
    private readonly List<DrawBundle> bundles = [];
    /// <summary>
    /// Bundles before this index belong to the present walk; the others wait to be used again.
    /// </summary>
    private int usedBundles;
    private bool isStale = true;

    public IReadOnlyList<DrawItem> Items => items;

    /// <summary>From here on the items lie over all cameras.</summary>
    public int OverlayStart { get; private set; }

    /// <summary>
    /// Needed after any change to the tree, sorting, masks or canvases, since these are read only
    /// during the walk. A changed opacity needs no mark.
    /// </summary>
    public void MarkStale() => isStale = true;

    public void Refresh()
    {
        if (isStale)
            Collect();
        alphas.Clear();
        // An outer group is added before those inside it, so its opacity is already known here.
        // Two nested groups of 0.5 give 0.25; if the inner one ignores its parents it gives 0.5,
        // and if it is disabled it passes on the outer 0.5.
        foreach ((CanvasGroup group, int outer) in groups)
            alphas.Add(group.Enabled ? group.Alpha * (group.IgnoresParents ? 1 : AlphaOf(outer)) : AlphaOf(outer));
    }

    /// <summary>Opacity of a group and all above it.</summary>
    public float AlphaOf(int group) => group < 0 ? 1 : alphas[group];

    private void Collect()
    {
        isStale = false;
        groups.Clear();
        usedBundles = 0;
        DrawBundle worldBundle = NewBundle();
        DrawBundle overlayBundle = NewBundle();
        var above = new Surroundings(worldBundle, null, null, -1, null);
        foreach (Scene scene in App.Current.Scenes.AllScenes)
        {
            foreach (SceneObject root in scene.Roots)
                Collect(root, above, overlayBundle);
        }
        items.Clear();
        worldBundle.SortInto(items);
        OverlayStart = items.Count;
        overlayBundle.SortInto(items);
    }

    private void Collect(SceneObject at, Surroundings around, DrawBundle overlayBundle)
    {
        if (!at.ActiveInHierarchy)
            return;
        ClipNode? clip = around.Clip;
        bool hasVisuals = false;
        foreach (Component component in at.ComponentList)
        {
            switch (component)
            {
                case Visual:
                    hasVisuals = true;
                    break;
                case Canvas canvas:
                    if (!canvas.Enabled)
                        return;
                    around = Enter(canvas, around, overlayBundle);
                    break;
                case SortingGroup { Enabled: true } group:
                    around = around with { Sorted = Bundle(around, KeyOf(group.SortingLayer, group.Order, at)) };
                    break;
                // Disabled groups are entered too, so that switching one on takes effect without a
                // new walk.
                case CanvasGroup group:
                    groups.Add((group, around.Group));
                    around = around with { Group = groups.Count - 1 };
                    break;
                case IClip:
                    clip = new ClipNode(component, clip);
                    break;
            }
        }
        // Waits for the end of the loop so that a canvas or group on the same object counts
        // whatever the order of the components.
        if (hasVisuals)
            AddVisuals(at, around);
        if (at.Children.Count == 0)
            return;
        // A mask limits only the children; the object's own visuals were added with the clip from
        // above.
        around = around with { Clip = clip };
        foreach (SceneObject child in at.ChildList)
            Collect(child, around, overlayBundle);
    }

    private static void AddVisuals(SceneObject at, Surroundings around)
    {
        foreach (Component component in at.ComponentList)
        {
            if (component is not Visual visual)
                continue;
            var item = new DrawItem(visual, around.Canvas, around.Group, around.Clip);
            // Equal default keys leave the order to the index of adding, which is the order of the
            // tree: a parent before its children.
            if (visual.FollowsCanvas && around.Tree is not null)
                around.Tree.Add(default, item);
            else
                around.Sorted.Add(KeyOf(visual.SortingLayer, visual.Order, at), item);
        }
    }

    private Surroundings Enter(Canvas canvas, Surroundings around, DrawBundle overlayBundle)
    {
        // A nested canvas without its own sorting draws in the tree of the outer one. With it, it
        // gets a separate bundle but keeps the outermost canvas as its root.
        if (around.Canvas is not null && !canvas.OverrideSorting)
            return around;
        Canvas root = around.Canvas ?? canvas;
        // Replacing Sorted takes the overlay, and whatever sorts inside it, out of any sorting
        // group above.
        if (around.Canvas is null && root.Mode == CanvasMode.Overlay)
            around = around with { Sorted = overlayBundle };
        DrawBundle tree = Bundle(around, KeyOf(canvas.SortingLayer, canvas.Order, canvas.Object));
        return around with { Canvas = root, Tree = tree };
    }

    private DrawBundle Bundle(Surroundings around, DrawKey key)
    {
        DrawBundle bundle = NewBundle();
        around.Sorted.Add(key, bundle);
        return bundle;
    }

    private DrawBundle NewBundle()
    {
        if (usedBundles == bundles.Count)
            bundles.Add(new DrawBundle());
        DrawBundle bundle = bundles[usedBundles++];
        bundle.Clear();
        return bundle;
    }

    private static DrawKey KeyOf(string layer, int order, SceneObject at) => new(SortingLayers.IndexOf(layer), order, at.Position.Z);

    /// <summary>What an object inherits from those above it.</summary>
    /// <param name="Sorted">Takes what sorts by layer and order.</param>
    /// <param name="Tree">Takes what is drawn in the order of its canvas's tree.</param>
    private readonly record struct Surroundings(DrawBundle Sorted, DrawBundle? Tree, Canvas? Canvas, int Group, ClipNode? Clip);
}
