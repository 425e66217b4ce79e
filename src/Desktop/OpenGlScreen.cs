using SDL;
using static SDL.SDL3;

namespace Desktop;

/// <summary>Draws through OpenGL.</summary>
internal sealed unsafe class OpenGlScreen : WindowScreen
{
    public const uint Rgba8 = 0x8058;

    private const int StencilBits = 8;

    /// <summary>Above what a fight needs, so that no picture is sent to the graphics side twice.</summary>
    private const long PictureMemory = 384 << 20;

    private readonly SDL_GLContextState* context;
    private readonly GRContext skia;
    private readonly OpenGlShrinker shrinker = new();
    private SKSurface? surface;

    private OpenGlScreen(SDL_Window* window, SDL_GLContextState* context, GRContext skia) : base(window)
    {
        this.context = context;
        this.skia = skia;
        skia.SetResourceCacheLimit(PictureMemory);
        FollowWindow();
    }

    /// <summary>What pictures, letters and buffers take on the graphics side at the moment, in bytes.</summary>
    public long UsedMemory
    {
        get
        {
            skia.GetResourceCacheUsage(out _, out long bytes);
            return bytes;
        }
    }

    /// <summary>To be called before the window is made: clips and paths need a stencil, nothing needs depth.</summary>
    public static void AskForItsBuffers()
    {
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, StencilBits);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 0);
    }

    /// <summary>Null where there is no OpenGL that can be drawn with.</summary>
    public static OpenGlScreen? TryCreate(SDL_Window* window)
    {
        SDL_GLContextState* context = SDL_GL_CreateContext(window);
        if (context is null)
            return null;
        SDL_GL_SetSwapInterval(0);
        // On a GLX context the EGL functions are found, but crash when called.
        using GRGlInterface? functions = GRGlInterface.Create(name => name.StartsWith("egl") ? 0 : SDL_GL_GetProcAddress(name));
        if (functions is not null && GRContext.CreateGl(functions) is { } skia)
            return new OpenGlScreen(window, context, skia);
        SDL_GL_DestroyContext(context);
        return null;
    }

    public override void EndDrawing()
    {
        // The last frame must be finished: a slow driver would pile frames up, answer late, and stall for all of them at once.
        skia.Submit(synchronous: true);
        skia.Flush();
        SDL_GL_SwapWindow(Window);
    }

    public override void Practise(SKPicture frame)
    {
        BeginSurface().DrawPicture(frame);
        skia.Flush();
    }

    public override void ReadShrunk(SKSurface drawn, SKBitmap pixels)
    {
        if (drawn.Handle != surface?.Handle || !TryReadWindow(pixels))
            base.ReadShrunk(drawn, pixels);
    }

    // Skia keeps the texture of a picture that is gone, in case another of the very same size comes, until its cache is full.
    public override void ReleaseUnused()
    {
        // Only at the end of a purge does it learn which pictures have gone since its last frame.
        skia.PurgeUnlockedResources(scratchResourcesOnly: true);
        skia.PurgeUnlockedResources(scratchResourcesOnly: true);
    }

    /// <summary>Returns when the graphics side has really drawn all that it was given.</summary>
    public void WaitForDrawing() => skia.Flush(submit: true, synchronous: true);

    public override SKImage TakePicture()
    {
        App.Current.Drawing.Draw(BeginDrawing() ?? BeginSurface());
        using SKImage picture = surface!.Snapshot();
        return picture.ToRasterImage(ensurePixelData: true);
    }

    public override void Dispose()
    {
        surface?.Dispose();
        skia.Dispose();
        SDL_GL_DestroyContext(context);
    }

    protected override SKCanvas BeginSurface()
    {
        if (surface is null || surface.Canvas.DeviceClipBounds.Size != new SKSizeI(Width, Height))
        {
            surface?.Dispose();
            using var target = new GRBackendRenderTarget(Width, Height, 0, StencilBits, new GRGlFramebufferInfo(0, Rgba8));
            surface = SKSurface.Create(skia, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888);
        }
        return surface.Canvas;
    }

    private bool TryReadWindow(SKBitmap pixels)
    {
        skia.Flush();
        bool isRead = shrinker.TryRead(new SKSizeI(Width, Height), pixels);
        skia.ResetContext();
        return isRead;
    }
}
