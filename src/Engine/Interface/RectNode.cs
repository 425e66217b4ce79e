namespace Engine;

/// <summary>
/// The rectangle of an interface object. It hangs between two anchors in its parent's rectangle:
/// its size is the distance of the anchors plus <see cref="SizeDelta"/>.
/// </summary>
public sealed partial class RectNode : Component
{
    private static readonly Vector2 middle = new(0.5f, 0.5f);

    private Vector2 anchorMin = middle;
    private Vector2 anchorMax = middle;
    private Vector2 pivot = middle;
    private Vector2 anchoredPosition;
    private Vector2 sizeDelta = new(100, 100);
    private Vector2 size;
    private bool isSizeStale = true;

    /// <summary>Lower left anchor as a fraction of the parent.</summary>
    public Vector2 AnchorMin
    {
        get => anchorMin;
        set => Set(ref anchorMin, value);
    }

    public Vector2 AnchorMax
    {
        get => anchorMax;
        set => Set(ref anchorMax, value);
    }

    /// <summary>The point of this rectangle that is placed, turned and scaled about.</summary>
    public Vector2 Pivot
    {
        get => pivot;
        set => Set(ref pivot, value);
    }

    /// <summary>From the anchors' reference point to the pivot.</summary>
    public Vector2 AnchoredPosition
    {
        get => anchoredPosition;
        set
        {
            if (anchoredPosition == value || IsDestroyed)
                return;
            anchoredPosition = value;
            Object.MarkPlaceChanged();
        }
    }

    public Vector2 SizeDelta
    {
        get => sizeDelta;
        set => Set(ref sizeDelta, value);
    }

    /// <summary>Lower left corner, measured from the lower left anchor.</summary>
    [NotCopied]
    public Vector2 OffsetMin
    {
        get => anchoredPosition - sizeDelta * pivot;
        set
        {
            Vector2 change = value - OffsetMin;
            SizeDelta -= change;
            AnchoredPosition += change * (Vector2.One - pivot);
        }
    }

    /// <summary>Upper right corner, measured from the upper right anchor.</summary>
    [NotCopied]
    public Vector2 OffsetMax
    {
        get => anchoredPosition + sizeDelta * (Vector2.One - pivot);
        set
        {
            Vector2 change = value - OffsetMax;
            SizeDelta += change;
            AnchoredPosition += change * pivot;
        }
    }

    [NotCopied]
    public Vector2 Size
    {
        get
        {
            Refresh();
            return size;
        }
        set
        {
            Vector2 between = (anchorMax - anchorMin) * ParentRect.Size;
            SizeDelta = value - between;
        }
    }

    [NotCopied]
    public float Width
    {
        get => Size.X;
        set => Size = Size with { X = value };
    }

    [NotCopied]
    public float Height
    {
        get => Size.Y;
        set => Size = Size with { Y = value };
    }

    /// <summary>The rectangle in the object's own space, in which the pivot is the origin.</summary>
    public Rect Local
    {
        get
        {
            Vector2 extent = Size;
            return new Rect(-pivot.X * extent.X, -pivot.Y * extent.Y, extent.X, extent.Y);
        }
    }

    internal Vector2 LocalPivot
    {
        get => ParentRect.At(anchorMin + (anchorMax - anchorMin) * pivot) + anchoredPosition;
        set => AnchoredPosition += value - LocalPivot;
    }

    private Rect ParentRect
    {
        get
        {
            SceneObject? parent = Object.Parent;
            return parent is null || parent.Rect is null ? default : parent.Rect.Local;
        }
    }

    /// <summary>Fills the parent, less the margins.</summary>
    public RectNode Fill(float left = 0, float top = 0, float right = 0, float bottom = 0)
    {
        AnchorMin = Vector2.Zero;
        AnchorMax = Vector2.One;
        OffsetMin = new Vector2(left, bottom);
        OffsetMax = new Vector2(-right, -top);
        return this;
    }

    /// <summary>A box in pixels from the parent's upper left corner, as designs give it; the pivot is its middle.</summary>
    public RectNode Place(float x, float y, float width, float height)
    {
        AnchorMin = AnchorMax = new Vector2(0, 1);
        SizeDelta = new Vector2(width, height);
        AnchoredPosition = new Vector2(x + width * pivot.X, -y - height * (1 - pivot.Y));
        return this;
    }

    internal override void Attached()
    {
        Object.Rect = this;
        Object.MarkPlaceChanged();
        Layout.MarkDirty(Object);
    }

    /// <summary>The size may be another one by now: it is computed when it is asked for.</summary>
    internal void MarkStale()
    {
        // Whoever asks for a child's size computes its parents first: below a stale rectangle all stretched ones are stale.
        if (isSizeStale)
            return;
        isSizeStale = true;
        WatchSize();
        foreach (SceneObject child in Object.ChildList)
        {
            if (child.Rect is { } rect && rect.anchorMin != rect.anchorMax)
                rect.MarkStale();
        }
    }

    private void Set(ref Vector2 field, Vector2 value)
    {
        if (field == value || IsDestroyed)
            return;
        field = value;
        MarkStale();
        Object.MarkPlaceChanged();
    }

    private void Refresh()
    {
        if (!isSizeStale)
            return;
        isSizeStale = false;
        size = (anchorMax - anchorMin) * ParentRect.Size + sizeDelta;
    }
}
