/*
 * Chooses a rectangle for the card without keeping any state. Place lists the candidates a
 * placement allows, pushes each into the safe area and returns the one with the lowest score. All
 * rectangles and the gap must be in the same space.
 */
namespace Narrative.Guide;

/// <summary>Where the guide's card goes: above or below what it speaks of, covering as little of it as it can. Y grows upwards.</summary>
public static class GuideCardPlacement
{
    /// <summary>
    /// Covering a single square unit of the focus costs as much as 100,000 units of distance, so
    /// distance decides only between cards that cover about equally little.
    /// </summary>
    private const float OverlapWeight = 100_000;
    private const float OverflowWeight = 1000;

    public static GuideTextPlacement Parse(string? name) => name?.Trim().ToLowerInvariant() switch
    {
        "top" => GuideTextPlacement.Top,
        "bottom" => GuideTextPlacement.Bottom,
        "center" => GuideTextPlacement.Center,
        _ => GuideTextPlacement.Auto,
    };

    public static Rect Place(GuideTextPlacement placement, Rect focus, Vector2 size, Rect safe, float gap)
    {
        // For a focus from 100 to 200, a gap of 24 and a height of 250, the middle above is 200 +
        // 24 + 125 = 349. Below it is -49; a safe area starting at 0 lifts that card to 0..250,
        // across the focus, so Auto takes the one above.
        Rect above = At(focus.Top + gap + size.Y / 2);
        Rect below = At(focus.Y - gap - size.Y / 2);
        Rect[] candidates = placement switch
        {
            GuideTextPlacement.Top => [above],
            GuideTextPlacement.Bottom => [below],
            GuideTextPlacement.Center => [At(safe.Center.Y)],
            _ => focus.Center.Y < safe.Center.Y ? [above, below] : [below, above],
        };
        // The first candidate wins a tie, hence the roomier side is listed first.
        return candidates.MinBy(card => Score(card, focus, safe));

        Rect At(float middle) => ClampInside(Rect.Around(safe.Center with { Y = middle }, size), safe);
    }

    private static float Score(Rect card, Rect focus, Rect safe) =>
        Overlap(card, focus) * OverlapWeight + Overflow(card, safe) * OverflowWeight + Vector2.Distance(card.Center, safe.Center);

    private static float Overlap(Rect one, Rect other)
    {
        // Without the floor at zero, rectangles apart on both axes would multiply two negative
        // sides into a false overlap.
        Vector2 shared = Vector2.Max(Vector2.Zero, Vector2.Min(one.Max, other.Max) - Vector2.Max(one.Min, other.Min));
        return shared.X * shared.Y;
    }

    private static float Overflow(Rect card, Rect bounds)
    {
        Vector2 beyond = Vector2.Max(Vector2.Zero, bounds.Min - card.Min) + Vector2.Max(Vector2.Zero, card.Max - bounds.Max);
        return card.Height * beyond.X + card.Width * beyond.Y;
    }

    private static Rect ClampInside(Rect card, Rect bounds)
    {
        // The size is cut before the corner is set; a card larger than the bounds would otherwise
        // stick out at the far side.
        Vector2 size = Vector2.Min(card.Size, bounds.Size);
        Vector2 corner = Vector2.Max(bounds.Min, Vector2.Min(card.Min, bounds.Max - size));
        return new Rect(corner.X, corner.Y, size.X, size.Y);
    }
}
