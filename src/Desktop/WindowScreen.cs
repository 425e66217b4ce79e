using SDL;
using static SDL.SDL3;

namespace Desktop;

/// <summary>The screen of a window; what no camera fills stays in the colour of the bars.</summary>
internal abstract unsafe class WindowScreen(SDL_Window* window) : Screen(1, 1), IDisposable
{
    private static readonly SKColor bars = new(0x0D, 0x12, 0x17);

    public override bool IsFullScreen
    {
        get => SDL_GetWindowFlags(window).HasFlag(SDL_WindowFlags.SDL_WINDOW_FULLSCREEN);
        set => SDL_SetWindowFullscreen(window, value);
    }

    public override bool IsWatched => true;

    public override float Dpi => 96 * SDL_GetWindowDisplayScale(window);

    protected SDL_Window* Window => window;

    public sealed override SKCanvas? BeginDrawing()
    {
        SKCanvas canvas = BeginSurface();
        canvas.Clear(bars);
        return canvas;
    }

    /// <summary>Takes the size that the window has now.</summary>
    public void FollowWindow()
    {
        int width, height;
        if (SDL_GetWindowSizeInPixels(window, &width, &height))
            Resize(width, height);
    }

    public abstract void Dispose();

    /// <summary>The surface for the next frame, in the screen's size.</summary>
    protected abstract SKCanvas BeginSurface();
}
