using Desktop;
using SDL;

namespace Bench;

/// <summary>Shows a game through OpenGL without a window on the screen.</summary>
internal sealed class Display : IDisposable
{
    public const int Width = 1080;
    public const int Height = 1920;

    private readonly Headless game;
    private readonly GameWindow window;
    private readonly Screen before;

    public Display(Headless game)
    {
        SDL3.SDL_SetHint(SDL3.SDL_HINT_VIDEO_DRIVER, "offscreen");
        this.game = game;
        window = new GameWindow("Bench", (Width, Height));
        before = game.App.Screen;
        game.App.Screen = window.Screen;
    }

    /// <summary>What the graphics side holds at the moment.</summary>
    public double Megabytes => (window.Screen as OpenGlScreen)?.UsedMemory / (double)(1 << 20) ?? double.NaN;

    /// <summary>Plays a frame and waits until it has really been drawn.</summary>
    public void Step()
    {
        game.Step();
        (window.Screen as OpenGlScreen)?.WaitForDrawing();
    }

    public void Dispose()
    {
        game.App.Screen = before;
        window.Dispose();
    }
}
