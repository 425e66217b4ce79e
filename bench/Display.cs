using System.Diagnostics;
using Desktop;
using SDL;
using SkiaSharp;

namespace Bench;

/// <summary>Shows a game through OpenGL without a window on the screen, and waits until each frame has really been drawn.</summary>
internal sealed class Display : Screen, IDisposable
{
    public new const int Width = 1080;
    public new const int Height = 1920;

    private readonly Headless game;
    private readonly GameWindow window;
    private readonly Screen before;
    private TimeSpan drawing;

    public Display(Headless game) : base(Width, Height)
    {
        SDL3.SDL_SetHint(SDL3.SDL_HINT_VIDEO_DRIVER, "offscreen");
        this.game = game;
        window = new GameWindow("Bench", (Width, Height));
        before = game.App.Screen;
        game.App.Screen = this;
    }

    public override bool IsWatched => true;

    /// <summary>What the graphics side holds at the moment.</summary>
    public double Megabytes => (window.Screen as OpenGlScreen)?.UsedMemory / (double)(1 << 20) ?? double.NaN;

    /// <summary>The last frame without the graphics side: rules, motion, layout, and saying what is to be drawn.</summary>
    public double CodeMilliseconds { get; private set; }

    /// <summary>Asked when a frame is about to be drawn; false leaves the drawing out.</summary>
    public Func<bool> ShouldDraw { get; set; } = () => true;

    public int DrawnFrames { get; private set; }

    public void Step(float seconds = Headless.FrameTime)
    {
        long start = Stopwatch.GetTimestamp();
        drawing = TimeSpan.Zero;
        game.Step(seconds: seconds);
        CodeMilliseconds = (Stopwatch.GetElapsedTime(start) - drawing).TotalMilliseconds;
    }

    public override SKCanvas? BeginDrawing() => ShouldDraw() ? window.Screen.BeginDrawing() : null;

    public override void Practise(SKPicture frame) => window.Screen.Practise(frame);

    public override void ReadShrunk(SKSurface drawn, SKBitmap pixels) => window.Screen.ReadShrunk(drawn, pixels);

    public override void ReleaseUnused() => window.Screen.ReleaseUnused();

    public override void EndDrawing()
    {
        long start = Stopwatch.GetTimestamp();
        window.Screen.EndDrawing();
        (window.Screen as OpenGlScreen)?.WaitForDrawing();
        drawing = Stopwatch.GetElapsedTime(start);
        DrawnFrames++;
    }

    public void Dispose()
    {
        game.App.Screen = before;
        window.Dispose();
    }
}
