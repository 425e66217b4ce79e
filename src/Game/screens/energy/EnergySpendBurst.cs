/*
 * Replaces a cell's flame with three tinted copies that swell and then fade out. Play makes the
 * copies, hides the cell, and runs two phases through the local Phase, which poses the copies from
 * one progress value; the finally block destroys them. Play is an iterator, so nothing happens
 * until the caller advances it. It leaves the cell's alpha at 0 when it ends.
 */
using System.Collections;

namespace Game;

/// <summary>A flame flares up as three copies of itself, a sharp one in two hazy ones, and fades.</summary>
public static class EnergySpendBurst
{
    /// <param name="Drift">How much further it grows while it fades, as a share of its peak.</param>
    private readonly record struct Sheath(string Name, Color Tint, float Start, float Peak, float Drift, float StartAlpha, float PeakAlpha);

    public static IEnumerator Play(EnergyCell source, float peakScale, float seconds)
    {
        float peak = MathF.Max(1, peakScale);
        // Growing takes 0.08 seconds, or 45% of a short burst: 0.1 seconds splits into 0.045 to
        // grow and 0.055 to fade.
        float grow = MathF.Min(0.08f, 0.45f * seconds);
        // The core's peak has a floor of 1.35: a peak of 1 would give only 0.86, while a peak of 2
        // gives 1.72.
        Sheath[] sheaths =
        [
            new("SpendBurstBlurOuter", new Color(0.18f, 0.75f, 1), 0.82f, 1.26f * peak, 0.18f, 0.2f, 0.12f),
            new("SpendBurstBlurInner", new Color(0.55f, 0.96f, 1), 0.92f, 1.08f * peak, 0.12f, 0.34f, 0.24f),
            new("SpendBurstCore", Color.White, 1, MathF.Max(1.35f, 0.86f * peak), 0.08f, 1, 0.5f),
        ];
        Image[] copies = Array.ConvertAll(sheaths, sheath => Copy(source.Flame, sheath.Name));
        // Goes by position, so the two hazy sheaths must stay first in the array.
        copies[0].Material = copies[1].Material = Assets.Get<Material>(EnergyCell.SilhouetteMaterial);
        source.Alpha = 0;
        try
        {
            yield return Phase(grow, (sheath, progress) => (
                float.Lerp(sheath.Start, sheath.Peak, Ease.OutBack(progress)),
                float.Lerp(sheath.StartAlpha, sheath.PeakAlpha, Ease.OutQuad(progress))));
            // At progress 0 this gives the peak scale and alpha that the first phase ended on, so
            // there is no jump.
            yield return Phase(seconds - grow, (sheath, progress) => (
                sheath.Peak * (1 + progress * sheath.Drift),
                sheath.PeakAlpha * (1 - Ease.InQuad(progress))));
        }
        finally
        {
            foreach (Image copy in copies)
                copy.Object.Destroy();
        }

        IEnumerator Phase(float duration, Func<Sheath, float, (float Scale, float Alpha)> pose) => Glide.Over(duration, progress =>
        {
            foreach ((Sheath sheath, Image copy) in sheaths.Zip(copies))
            {
                (float scale, float alpha) = pose(sheath, progress);
                copy.Object.LocalScale = new Vector2(scale);
                copy.Color = sheath.Tint.WithAlpha(alpha);
            }
        });
    }

    private static Image Copy(Image flame, string name)
    {
        Image copy = flame.Object.Parent!.Picture(name, (0, 0, flame.Rect.Width, flame.Rect.Height));
        copy.Sprite = flame.Sprite;
        // The zone gave only the size; this lays the copy over the flame.
        copy.Object.Position = flame.Object.Position;
        return copy;
    }
}
