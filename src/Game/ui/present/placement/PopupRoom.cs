/*
 * Chooses a side of the source for a popup and computes the rectangle it would fill there, without
 * moving anything. ChooseSide walks the sides in the order set by the expand mode and takes the
 * first that fits, else the one that hides least of the source. PlaceOn takes the ideal centre
 * from CenterOn and pushes it into Safe through Inside; the test of fit and the fallback rest on
 * the same steps, so the choice matches the final place. Y grows upward: Top is the largest Y of a
 * box.
 */
namespace Game;

/// <summary>The room around a source in which a popup of some size looks for its place. All in pixels of the screen.</summary>
internal readonly record struct PopupRoom(Rect Safe, Rect Source, Vector2 PopupSize, float Gap, PopupPlacementOptions Options)
{
    public const float Epsilon = 0.01f;

    /// <summary>The first side on which the popup fits; the least bad one when there is none.</summary>
    public PopupPlacementDirection ChooseSide()
    {
        PopupPlacementDirection[] sides = SidesInOrder();
        PopupPlacementDirection best = sides[0];
        foreach (PopupPlacementDirection side in sides)
        {
            if (Fits(side))
                return side;
            if (IsBetterFallback(side, best))
                best = side;
        }

        return best;
    }

    /// <summary>The popup on a side, pushed into the safe area, or centred on it where it is too large.</summary>
    public Rect PlaceOn(PopupPlacementDirection side)
    {
        Vector2 center = CenterOn(side);
        return Rect.Around(new Vector2(Inside(center, Axis.Horizontal), Inside(center, Axis.Vertical)), PopupSize);
    }

    private static bool IsVertical(PopupPlacementDirection side) => side is PopupPlacementDirection.Above or PopupPlacementDirection.Below;

    /// <summary>
    /// Order matters, as the first side that fits wins. Only the modes that go through
    /// RoomiestFirst look at the room before that.
    /// </summary>
    private PopupPlacementDirection[] SidesInOrder() => Options.expandMode switch
    {
        PopupExpandMode.VerticalOnly => [PopupPlacementDirection.Above, PopupPlacementDirection.Below],
        PopupExpandMode.HorizontalOnly => RoomiestFirst([PopupPlacementDirection.Right, PopupPlacementDirection.Left]),
        PopupExpandMode.AbovePreferredThenSide =>
            [PopupPlacementDirection.Above, PopupPlacementDirection.Right, PopupPlacementDirection.Left, PopupPlacementDirection.Below],
        _ => RoomiestFirst(Enum.GetValues<PopupPlacementDirection>()),
    };

    /// <summary>
    /// The sort is stable, so sides equal in both keys keep the order in which they were passed.
    /// </summary>
    private PopupPlacementDirection[] RoomiestFirst(PopupPlacementDirection[] sides) =>
        [.. sides.OrderByDescending(SpaceOn).ThenByDescending(FacesLargerPart)];

    /// <summary>
    /// Ignores the popup's size and may be negative. With Safe.Top at 1000, Source.Top at 900 and a
    /// gap of 20, 80 is left above.
    /// </summary>
    private float SpaceOn(PopupPlacementDirection side) => side switch
    {
        PopupPlacementDirection.Above => Safe.Top - Source.Top - Gap,
        PopupPlacementDirection.Below => Source.Y - Safe.Y - Gap,
        PopupPlacementDirection.Right => Safe.Right - Source.Right - Gap,
        _ => Source.X - Safe.X - Gap,
    };

    /// <summary>
    /// Breaks ties in room: a source above the divide favours Below, one at or under it Above;
    /// likewise Left when it is right of the middle, else Right.
    /// </summary>
    private bool FacesLargerPart(PopupPlacementDirection side)
    {
        Vector2 divide = Safe.At(new Vector2(0.5f, Math.Clamp(Options.screenMidRatio, 0, 1)));
        return IsVertical(side)
            ? Source.Center.Y > divide.Y == (side == PopupPlacementDirection.Below)
            : Source.Center.X > divide.X == (side == PopupPlacementDirection.Left);
    }

    private Vector2 CenterOn(PopupPlacementDirection side)
    {
        Vector2 half = PopupSize / 2;
        // With Source.Top at 500 and a popup 200 high, StartEdge gives a centre of 400, so both
        // tops are at 500.
        float level = Options.crossAxisAlignment == PopupCrossAxisAlignment.StartEdge ? Source.Top - half.Y : Source.Center.Y;
        return side switch
        {
            PopupPlacementDirection.Above => new Vector2(Source.Center.X, Source.Top + Gap + half.Y),
            PopupPlacementDirection.Below => new Vector2(Source.Center.X, Source.Y - Gap - half.Y),
            PopupPlacementDirection.Right => new Vector2(Source.Right + Gap + half.X, level),
            _ => new Vector2(Source.X - Gap - half.X, level),
        };
    }

    private float Inside(Vector2 center, Axis axis)
    {
        float least = (Safe.Min + PopupSize / 2).Along(axis);
        float most = (Safe.Max - PopupSize / 2).Along(axis);
        // Math.Clamp throws when its bounds are reversed, as they are for a popup larger than
        // Safe: 140 in 0 to 100 gives 70 and 30, hence the middle, 50.
        return least > most ? (least + most) / 2 : Math.Clamp(center.Along(axis), least, most);
    }

    private bool Fits(PopupPlacementDirection side)
    {
        Axis away = IsVertical(side) ? Axis.Vertical : Axis.Horizontal;
        Axis across = IsVertical(side) ? Axis.Horizontal : Axis.Vertical;
        bool mayBeTooWide = Options.expandMode == PopupExpandMode.VerticalOnly
            || Options.expandMode == PopupExpandMode.AbovePreferredThenSide && side == PopupPlacementDirection.Above;
        Vector2 spare = Safe.Size - PopupSize;
        Vector2 center = CenterOn(side);
        // A side fits when pushing inside would not move the popup along the axis leading away
        // from the source. The spare room is tested too, because a popup that is too large gets
        // centred and might happen to land on its ideal centre.
        return MathF.Abs(Inside(center, away) - center.Along(away)) <= Epsilon
            && spare.Along(away) >= -Epsilon
            && (mayBeTooWide || spare.Along(across) >= -Epsilon);
    }

    // Pushed inside, the popup sticks out equally on every side: what counts is how much of its source it hides.
    private bool IsBetterFallback(PopupPlacementDirection side, PopupPlacementDirection best)
    {
        float hidesMore = HiddenBy(side) - HiddenBy(best);
        // Space decides only when the hidden areas are about equal; on a full tie the earlier side
        // stays.
        return MathF.Abs(hidesMore) > Epsilon ? hidesMore < 0 : SpaceOn(side) > SpaceOn(best) + Epsilon;
    }

    private float HiddenBy(PopupPlacementDirection side)
    {
        Rect hidden = PlaceOn(side).Intersect(Source);
        return hidden.Width * hidden.Height;
    }
}
