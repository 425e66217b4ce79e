/*
 * Plays a few step scenes without a window and joins one picture of each into a WebP image. Write
 * goes through the moments from left to right, and Take runs a fresh game for each. A moment that
 * doesn't come ends the work before the file is touched.
 */
using Engine.Testing;
using Game;

namespace Desktop;

/// <summary>The picture at the top of the README: moments of step scenes, side by side.</summary>
internal static class ScreenStrip
{
    private const int Width = 360;
    private const int Height = 801;
    private const int Gap = 12;
    private const int Corner = 18;
    private const int Quality = 85;

    /// <summary>
    /// The scene to play, and the name its steps give to the wanted picture.
    /// </summary>
    private static readonly (string Scene, string Picture)[] moments =
    [
        ("WayIn", "signed in"),
        ("Hub", "midway"),
        ("RunningPanel", "the turn"),
        ("FireBlessings", "choice"),
        ("EventRoom", "open"),
    ];

    public static bool Write(string file)
    {
        // No gap follows the last picture: 5 * (360 + 12) - 12 = 1848 pixels.
        using var strip = SKSurface.Create(new SKImageInfo(moments.Length * (Width + Gap) - Gap, Height));
        foreach ((string scene, string picture) in moments)
        {
            using SKImage? screen = Take(scene, picture);
            if (screen is null)
            {
                Console.Error.WriteLine($"The scene {scene} did not come to its picture \"{picture}\".");
                return false;
            }
            // As a shader the picture fills the rounded shape, which leaves the corners
            // transparent.
            using var paint = new SKPaint { Shader = screen.ToShader(), IsAntialias = true };
            strip.Canvas.DrawRoundRect(0, 0, Width, Height, Corner, Corner, paint);
            // Moves the origin, and with it the next shader, one place to the right.
            strip.Canvas.Translate(Width + Gap, 0);
        }
        using SKImage whole = strip.Snapshot();
        using SKData webp = whole.Encode(SKEncodedImageFormat.Webp, Quality);
        File.WriteAllBytes(file, webp.AsSpan());
        return true;
    }

    private static SKImage? Take(string scene, string picture)
    {
        // The fixed seed and the empty data folder give each run the same start.
        using var host = new Headless(GameSetup.Complete(new AppOptions { DataFolder = "", Seed = 1 }), Width, Height);
        SKImage? taken = null;
        // Keeps the first picture of that name. The result stays null if none comes, and otherwise
        // belongs to the caller.
        host.Play(StepScenes.Create(scene)!, name => taken ??= name == picture ? host.App.Screen.TakePicture() : null);
        return taken;
    }
}
