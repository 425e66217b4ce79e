namespace Engine;

/// <summary>Corners and colours of single characters while something else than the layout decides them.</summary>
internal sealed partial class TextShape
{
    private Vector2[] corners = [];
    private Color[] colors = [];
    private int count;
    private Color color;
    private Color foot;

    /// <summary>Whether some character may differ from its layout.</summary>
    public bool IsActive { get; private set; }

    public Span<Vector2> Corners => corners.AsSpan(0, count * 4);

    public Span<Color> Colors => colors.AsSpan(0, count * 4);

    public void Reset() => IsActive = false;

    /// <summary>Takes over the layout, unless that was done before. A new colour of the label wins over those of its characters.</summary>
    public void Follow(TextLayout text, Color newColor)
    {
        Color newFoot = text.Style.Foot ?? newColor;
        if (IsActive && newColor == color && newFoot == foot)
            return;
        color = newColor;
        foot = newFoot;
        count = text.Characters.Length;
        if (colors.Length < count * 4)
        {
            Array.Resize(ref colors, count * 4);
            Array.Resize(ref corners, count * 4);
        }
        for (int i = 0; i < count; i++)
        {
            SetColors(text, i, Colors.Slice(i * 4, 4));
            if (!IsActive)
                SetCorners(text.Characters[i].Box, Corners.Slice(i * 4, 4));
        }
        IsActive = true;
    }

    /// <summary>Ends it when every character is back where the layout has it.</summary>
    public void Relax(TextLayout text)
    {
        Span<Vector2> laidOut = stackalloc Vector2[4];
        Span<Color> inked = stackalloc Color[4];
        for (int i = 0; i < count; i++)
        {
            SetCorners(text.Characters[i].Box, laidOut);
            SetColors(text, i, inked);
            if (!laidOut.SequenceEqual(Corners.Slice(i * 4, 4)) || !inked.SequenceEqual(Colors.Slice(i * 4, 4)))
                return;
        }
        IsActive = false;
    }

    private static void SetCorners(Rect box, Span<Vector2> into)
    {
        into[0] = box.Min;
        into[1] = new Vector2(box.X, box.Top);
        into[2] = box.Max;
        into[3] = new Vector2(box.Right, box.Y);
    }

    private void SetColors(TextLayout text, int index, Span<Color> into)
    {
        if (text.FormatOf(text.Characters[index]).Color is { } own)
        {
            into.Fill(own.WithAlpha(own.A * color.A));
            return;
        }
        into[0] = into[3] = foot.WithAlpha(foot.A * (text.Style.Foot is null ? 1 : color.A));
        into[1] = into[2] = color;
    }
}
