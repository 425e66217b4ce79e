/*
 * Collects rectangles whose layout or size changed and works them off in Settle. MarkDirty queues
 * the outermost group or fitter, SizeMayChange queues rectangles for NoticeSize. A round first
 * lays out the dirty ones, then notices sizes, and whatever that queues waits for the next round.
 * The counter running tells SizeMayChange whether a layout is at work.
 */
namespace Engine;

/// <summary>Lays out what changed, from the outside in, until nothing changes any more.</summary>
internal sealed class LayoutSystem
{
    /// <summary>Layouts that keep changing each other go on in the next frame.</summary>
    private const int MaxRounds = 16;

    private readonly Stack<List<RectNode>> spareLists = [];
    private List<RectNode> dirty = [];
    private List<RectNode> resized = [];
    private int running;

    public void MarkDirty(SceneObject at)
    {
        if (at.Rect is not { } root)
            return;
        // A child's wish can alter each group above it, so the layout has to start at the
        // outermost one.
        while (root.ParentGroup is { } group)
            root = group.Rect;
        if ((root.Group is not null || root.Fitter is not null) && !dirty.Contains(root))
            dirty.Add(root);
    }

    public void SizeMayChange(RectNode rect)
    {
        if (rect.Change == SizeChange.None)
            resized.Add(rect);
        // ByOthers is not overwritten here: a size changed from outside and then by a layout still
        // counts as changed from outside.
        if (rect.Change != SizeChange.ByOthers)
            rect.Change = running > 0 ? SizeChange.ByLayout : SizeChange.ByOthers;
    }

    public void Settle()
    {
        // What is left after the last round stays queued for the next call.
        for (int round = 0; round < MaxRounds && dirty.Count + resized.Count > 0; round++)
        {
            RunDirty();
            NoticeSizes();
        }
    }

    private void RunDirty()
    {
        List<RectNode> batch = Take(ref dirty);
        // Outer rectangles go first, so that inner ones are laid out within the sizes these have
        // given them.
        batch.Sort(static (a, b) => Depth(a.Object).CompareTo(Depth(b.Object)));
        foreach (RectNode rect in batch)
            Run(rect);
        GiveBack(batch);
    }

    private void NoticeSizes()
    {
        List<RectNode> batch = Take(ref resized);
        foreach (RectNode rect in batch)
            rect.NoticeSize();
        GiveBack(batch);
    }

    private void Run(RectNode rect)
    {
        if (rect == null || !rect.Object.ActiveInHierarchy)
            return;
        running++;
        try
        {
            // The order matters: a height may depend on the settled width, as in a flexible grid.
            Measure(rect, Axis.Horizontal);
            Arrange(rect, Axis.Horizontal);
            Measure(rect, Axis.Vertical);
            Arrange(rect, Axis.Vertical);
        }
        catch (Exception failure)
        {
            // Logged and swallowed, so the rest of the batch is still laid out and the counter
            // below is lowered.
            Log.Error($"[Layout] {rect.Object} could not be laid out", failure);
        }
        running--;
    }

    // From the inside out: a fitter has settled its size when the group around it asks.
    private static void Measure(RectNode rect, Axis axis)
    {
        if (rect.Group is { } group)
        {
            // Collected once per run; the other three passes use the same members.
            if (axis == Axis.Horizontal)
                group.CollectChildren();
            foreach (RectNode child in group.Members)
                Measure(child, axis);
            group.MeasureAlong(axis);
        }
        rect.Fitter?.Fit(rect, axis);
    }

    private static void Arrange(RectNode rect, Axis axis)
    {
        if (rect.Group is not { } group)
            return;
        // From the outside in: a child that is itself a group needs its own size before it
        // arranges its members.
        group.ArrangeAlong(axis);
        foreach (RectNode child in group.Members)
            Arrange(child, axis);
    }

    private static int Depth(SceneObject at)
    {
        int depth = 0;
        for (SceneObject? above = at.Parent; above is not null; above = above.Parent)
            depth++;
        return depth;
    }

    private List<RectNode> Take(ref List<RectNode> list)
    {
        // Swapping in an empty list lets code mark rectangles while the batch is being walked,
        // without disturbing the loop. Spares are a stack because a nested Settle takes lists of
        // its own.
        List<RectNode> taken = list;
        list = spareLists.TryPop(out List<RectNode>? spare) ? spare : [];
        return taken;
    }

    private void GiveBack(List<RectNode> list)
    {
        list.Clear();
        spareLists.Push(list);
    }
}
