using SDL;
using static SDL.SDL3;

namespace Desktop;

/// <summary>Draws with the processor, where there is no OpenGL.</summary>
internal sealed unsafe class SurfaceScreen : WindowScreen
{
    private SKSurface? surface;

    public SurfaceScreen(SDL_Window* window) : base(window)
    {
        // Or SDL tries OpenGL once more, and for that replaces the window by one in another place. Other systems need its detour.
        if (SDL_GetCurrentVideoDriver() is "x11" or "windows")
            SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
        FollowWindow();
    }

    public override void EndDrawing() => SDL_UpdateWindowSurface(Window);

    public override void Dispose() => surface?.Dispose();

    protected override SKCanvas BeginSurface()
    {
        // The window may give another memory after any change.
        SDL_Surface* pixels = SDL_GetWindowSurface(Window);
        if (pixels is null)
            throw new PlatformNotSupportedException($"Nothing can be drawn into the window: {SDL_GetError()}");
        surface?.Dispose();
        var format = new SKImageInfo(pixels->w, pixels->h, SKColorType.Bgra8888, SKAlphaType.Opaque);
        surface = SKSurface.Create(format, pixels->pixels, pixels->pitch);
        return surface.Canvas;
    }
}
