/*
 * Paints one enemy on a card of 228 by 232. Landscape, light, lacquered figure and vignette are
 * drawn in turn inside a clip of the rounded window, later ones over earlier ones, and the rim
 * comes after the clip so that it is not cut. Rank sets the width allowed, the boss's rays, the
 * elite's ring and the rim's colour.
 */
namespace Art;

internal static class EnemyCard
{
    /// <summary>An enemy in a window on its land, for the collection.</summary>
    public static void Draw(Stage s, Unit enemy, Land land)
    {
        var window = new Box(0, 0, 228, 232);
        var glass = Shape.Rect(window, 14);
        float k = .34f, foot = window.Bottom - 26;
        s.Line(glass, Palette.Black.Alpha(.8f), 8, 2);
        s.Clip(glass, () =>
        {
            s.Image(Landscape.Of(land), (window.Cx - 615 * k, foot - 1190 * k, Landscape.W * k, Landscape.H * k));
            if (enemy.Rank == Rank.Boss) s.Rays(window.Cx, foot - 90, 50, 190, 24, enemy.Colour.Live(), .28f);
            s.Shade(window.Cx, foot - 80, 120, .40f);
            s.Shade(window.Cx, foot - 2, 100, .8f, .16f);

            // As wide as its rank allows, and never higher than the window.
            var wide = enemy.Rank switch { Rank.Boss => 204f, Rank.Elite => 184f, _ => 170f };
            var b = Glyph.Bounds(enemy.Motif.Glyph);
            // The smaller scale wins: a boss's glyph with bounds of 400 by 400 gets min(.51,
            // .455), so the height of 182 sets its size.
            var size = Glyph.Size * MathF.Min(wide / b.Width, 182 / b.Height);
            s.Lacquer(window.Cx + size * (.5f - b.MidX / Glyph.Size), Glyph.Middle(enemy.Motif.Glyph, foot, size), size, enemy.Motif,
                enemy.Colour.Live(),
                ring: enemy.Rank == Rank.Elite, detail: 2);

            s.Gradient((0, window.Bottom - 46, window.W, 46), (0, Palette.Ink950.Alpha(0)), (1, Palette.Ink950.Alpha(.55f)));
            s.Line(glass, Palette.Black.Alpha(.75f), 14, 7);
        });
        s.Rim(window, 14, enemy.Rank switch { Rank.Boss => "#FF8A6A", Rank.Elite => Palette.Brass400, _ => Palette.Glass400 }, 3, 1);
    }
}
