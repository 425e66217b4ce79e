/*
 * Plays the reveal of the two swamp rivals over a page. PlayAsync lays an overlay on the page,
 * loads the artwork and awaits the sequence that Play builds. That sequence hides the token
 * display first and fades it back in while the artwork flies to its position.
 */
namespace Game;

/// <summary>The two rivals fill the darkened screen, and then shrink into the display of their tokens.</summary>
public static class Area3FactionReveal
{
    public const string OverlayName = "Area3FactionRevealOverlay";

    private const string Artwork = "Area3FactionVS_830005_830004";
    private const float HoldSeconds = 1.64f;
    private const float FlightSeconds = 0.46f;

    private static readonly Color Shade = new(0, 0, 0, 176 / 255f);
    private static readonly Zone ArtworkZone = Zone.Around(606, 1242, 975, 2056);

    /// <summary>However it ends, the overlay is gone and the display is whole.</summary>
    public static async Task PlayAsync(SceneObject page, CanvasGroup display)
    {
        SceneObject overlay = page.Layer(OverlayName);
        try
        {
            await Sprites.SendAheadAsync(Artwork);
            // Checked after the await, since the overlay can be gone by the time the artwork has
            // loaded.
            if (overlay != null)
                await Play(overlay, display);
        }
        finally
        {
            overlay.Destroy();
            display.Alpha = 1;
        }
    }

    private static Tween Play(SceneObject overlay, CanvasGroup display)
    {
        CanvasGroup whole = overlay.Add<CanvasGroup>();
        // Only the alpha of the shade is used, about 0.69, and the veil lets taps through.
        overlay.Veil(Shade.A).RaycastTarget = false;
        Image rivals = overlay.Picture("VsArtwork", ArtworkZone, Artwork);
        whole.Alpha = 0;
        display.Alpha = 0;
        rivals.Color = rivals.Color.WithAlpha(0);
        rivals.Object.LocalScale = new Vector2(1.02f);
        // The longest opening tween takes 0.36 s and the hold 1.64 s, so the flight starts at 2 s
        // and ends at 2.46 s. The display is whole after 0.3 s of the flight, before the overlay
        // has faded.
        return new Sequence()
            .Append(whole.FadeTo(1, 0.18f))
            .Join(rivals.FadeTo(1, 0.24f))
            .Join(rivals.Object.ScaleTo(1, 0.36f).WithEase(Ease.OutCubic))
            .AppendInterval(HoldSeconds)
            .AppendCallback(() => AudioManager.PlaySfx("UI_Popup"))
            .Append(rivals.Object.MoveTo(display.Object.Position, FlightSeconds).WithEase(Ease.InCubic))
            .Join(rivals.Object.ScaleTo(0.1f, FlightSeconds).WithEase(Ease.InCubic))
            .Join(rivals.FadeTo(0, 0.36f).WithEase(Ease.InQuad))
            .Join(whole.FadeTo(0, FlightSeconds).WithEase(Ease.InQuad))
            .Join(display.FadeTo(1, 0.3f).WithEase(Ease.OutCubic))
            .BoundTo(overlay);
    }
}
