namespace Art;

/// <summary>The lands as pictures of 1200 × 1400, from the sky to the enemy's feet; each is drawn once.</summary>
internal static class Landscape
{
    public const float W = 1200, H = 1400;

    private static readonly Kept<Land, SKImage> drawn = new(Draw);

    public static SKImage Of(Land land) => drawn[land];

    private static SKImage Draw(Land land)
    {
        using var s = new Stage(W, H);
        s.Backdrop(land);
        return s.Snapshot();
    }
}
