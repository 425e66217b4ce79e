using SDL;
using static SDL.SDL3;

namespace Desktop;

/// <summary>Draws with the processor, where there is no OpenGL.</summary>
internal sealed unsafe class SurfaceScreen : WindowScreen
{
    private SKSurface? surface;

    public SurfaceScreen(SDL_Window* window) : base(window) => FollowWindow();

    public override void EndDrawing() => SDL_UpdateWindowSurface(Window);

    public override void Dispose() => surface?.Dispose();

    protected override SKCanvas BeginSurface()
    {
        // The window may give another memory after any change.
        SDL_Surface* pixels = SDL_GetWindowSurface(Window);
        surface?.Dispose();
        surface = SKSurface.Create(new SKImageInfo(pixels->w, pixels->h, SKColorType.Bgra8888, SKAlphaType.Opaque), pixels->pixels, pixels->pitch);
        return surface.Canvas;
    }
}
