/*
 * Sizes its rectangle so that width divided by height equals Ratio. Both setters, the start of
 * running and the rectangle's Resized event lead to Fit, which picks the side to change by Mode.
 */
namespace Engine;

/// <summary>Keeps its rectangle in one shape.</summary>
public sealed class AspectFitter : Component
{
    public AspectMode Mode
    {
        get;
        set
        {
            field = value;
            Fit();
        }
    }

    /// <summary>Width divided by height.</summary>
    public float Ratio
    {
        get;
        set
        {
            // Fit divides by the ratio, so it is kept above zero.
            field = MathF.Max(0.001f, value);
            Fit();
        }
    } = 1;

    internal override void Attached()
    {
        if (Object.Rect is null)
            Object.Add<RectNode>();
    }

    internal override void BeganRunning()
    {
        Object.Rect!.Resized += Fit;
        Fit();
    }

    internal override void CeasedRunning() => Object.Rect!.Resized -= Fit;

    private void Fit()
    {
        if (!IsRunning)
            return;
        RectNode rect = Object.Rect!;
        switch (Mode)
        {
            case AspectMode.WidthControlsHeight:
                rect.Height = rect.Width / Ratio;
                break;
            case AspectMode.HeightControlsWidth:
                rect.Width = rect.Height * Ratio;
                break;
            case AspectMode.FitInParent or AspectMode.CoverParent:
                rect.Fill();
                // Read only after Fill, or the room would be the size that an earlier Fit left.
                Vector2 room = rect.Size;
                bool isTooWide = room.X > room.Y * Ratio;
                // With a ratio of 1 in a room of 200 by 100, isTooWide is true: fitting cuts the
                // width to 100, covering raises the height to 200.
                rect.Size = isTooWide == (Mode == AspectMode.FitInParent)
                    ? room with { X = room.Y * Ratio }
                    : room with { Y = room.X / Ratio };
                break;
        }
    }
}
