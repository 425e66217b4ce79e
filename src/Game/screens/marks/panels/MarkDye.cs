/*
 * Lays the old colour's background over a look that already has the new one, and shrinks it
 * towards the top while a wave follows its lower edge. Play puts it all under one temporary child
 * of the body, which is destroyed when the sequence ends. The sequence is unscaled, so it also
 * runs while the game's time stands still.
 */
namespace Game;

/// <summary>A mark's new colour rises through the bead behind a wavy edge, and a few drops spill over.</summary>
public static class MarkDye
{
    private const float Seconds = 0.35f;
    private const float Radius = MarkPose.Diameter / 2;
    private const int Drops = 6;

    /// <summary>For a look that already shows the new colour.</summary>
    public static void Play(DungeonDropNumberShow look, ColorType before)
    {
        if (look.colorType == before || !look.background.Object.Active)
            return;

        // A second change during the animation replaces the first, so that two covers never lie on
        // each other.
        if (look.body.Find(nameof(MarkDye)) is { } earlier)
            earlier.Destroy();
        SceneObject dye = look.body.At(nameof(MarkDye));
        SpriteRenderer old = dye.At("Old").Show(DungeonDropChoiceShow.GetBackgroundByColor(before), 3);
        old.Mode = SpriteMode.Filled;
        old.Fill = FillMethod.FromTop;
        SpriteRenderer wave = dye.At("Wave").Show(Sprites.Get("case/wave"), 4);
        wave.Color = Palette.ShineOf(look.colorType);

        float seconds = Pace.Seconds(Seconds);
        Sequence rise = new Sequence().Append(Tween.Run(seconds, Rise).WithEase(Ease.InOutSine));
        // The drops start halfway and last as long as the rise, so the whole runs 1.5 times
        // seconds.
        for (int drop = 0; drop < Drops; drop++)
            rise.Insert(seconds / 2, Spill(dye, Palette.Of(look.colorType), seconds));
        Rise(0);
        rise.Unscaled().BoundTo(dye).OnComplete(dye.Destroy);

        void Rise(float level)
        {
            // Height runs from -1 to 1 across the bead, and the root gives the half-width of a
            // circle there: at level 0.25 height is -0.5 and the scale 0.88 * 0.866 = 0.76. Max
            // keeps a rounding error from giving the root of a negative number.
            float height = 2 * level - 1;
            old.FillAmount = 1 - level;
            wave.Object.LocalPosition = new Vector3(0, Radius * height, 0);
            wave.Object.LocalScale = new Vector2(0.88f * MathF.Sqrt(MathF.Max(0, 1 - height * height)));
        }
    }

    private static Tween Spill(SceneObject dye, Color color, float seconds)
    {
        SpriteRenderer drop = dye.At("Drop").Show(Sprites.Get("ui/glow"), 7);
        drop.Color = color;
        drop.Object.LocalScale = Vector2.Zero;
        var direction = Vector3.Normalize(new Vector3(Chance.Looks.Range(-1.4f, 1.4f), 1, 0));
        float size = Chance.Looks.Range(0.1f, 0.18f);
        return Tween.Run(seconds, done =>
        {
            drop.Object.LocalPosition = direction * Radius * (0.8f + 0.7f * done);
            drop.Object.LocalScale = new Vector2(size * MathF.Sin(MathF.PI * done));
        });
    }
}
