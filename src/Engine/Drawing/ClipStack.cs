/*
 * Keeps the open masks as one chain from the outermost inwards, so that visuals with common outer
 * masks don't begin them again. ChangeTo first ends masks from the top until the rest encloses the
 * wanted one, then begins what is missing; null ends them all.
 */
namespace Engine;

/// <summary>The masks that limit the canvas at the moment.</summary>
internal sealed class ClipStack
{
    private readonly Stack<(ClipNode Node, int Saved)> open = [];

    /// <summary>Ends the masks that do not hold for the next visual and begins those that do.</summary>
    public void ChangeTo(ClipNode? wanted, SKCanvas canvas, Matrix3x2 view)
    {
        if (ReferenceEquals(wanted, open.TryPeek(out (ClipNode Node, int Saved) top) ? top.Node : null))
            return;
        while (open.TryPeek(out top) && !IsWithin(wanted, top.Node))
            End(open.Pop(), canvas, view);
        Begin(wanted, canvas, view);
    }

    private void Begin(ClipNode? node, SKCanvas canvas, Matrix3x2 view)
    {
        // The count of open masks equals the depth of the top one, so a node no deeper is open
        // already. With A and B open and C wanted inside A, B ends, A stays at depth 1, and only C
        // begins. A mask that isn't running is pushed too, to keep this count true.
        if (node is null || node.Depth <= open.Count)
            return;
        Begin(node.Outer, canvas, view);
        open.Push((node, canvas.Save()));
        if (!node.Mask.IsRunning)
            return;
        canvas.SetMatrix((node.Mask.Object.WorldMatrix * view).ToSkia());
        ((IClip)node.Mask).Begin(canvas);
    }

    private static void End((ClipNode Node, int Saved) clip, SKCanvas canvas, Matrix3x2 view)
    {
        if (clip.Node.Mask.IsRunning)
        {
            canvas.SetMatrix((clip.Node.Mask.Object.WorldMatrix * view).ToSkia());
            ((IClip)clip.Node.Mask).End(canvas);
        }
        canvas.RestoreToCount(clip.Saved);
    }

    private static bool IsWithin(ClipNode? node, ClipNode outer)
    {
        for (; node is not null && node.Depth >= outer.Depth; node = node.Outer)
        {
            if (ReferenceEquals(node, outer))
                return true;
        }
        return false;
    }
}
