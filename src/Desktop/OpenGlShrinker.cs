/*
 * Copies the window's picture into a small bitmap by letting OpenGL scale it on the graphics side.
 * The constructor looks up the entry points, so a context has to be current by then. TryRead
 * scales the window into a renderbuffer of the bitmap's size, which BindTarget makes and keeps
 * between calls, and reads the bitmap from there. OpenGlScreen flushes Skia before the call and
 * resets Skia's idea of the state after it, and takes the slower way when the answer is false.
 */
using static SDL.SDL3;

namespace Desktop;

/// <summary>
/// Reads a small picture of the window. Skia can read the window only through a copy in full size, and on software OpenGL the memory
/// for that copy takes several frames to come by.
/// </summary>
internal sealed unsafe class OpenGlShrinker
{
    private const uint ReadFramebuffer = 0x8CA8;
    private const uint DrawFramebuffer = 0x8CA9;
    private const uint Renderbuffer = 0x8D41;
    private const uint ColorAttachment = 0x8CE0;
    private const uint ColorBit = 0x4000;
    private const uint ScissorTest = 0x0C11;
    private const uint Linear = 0x2601;
    private const uint Rgba = 0x1908;
    private const uint UnsignedByte = 0x1401;

    /// <summary>
    /// The signatures have to match the C declarations of OpenGL, since nothing checks the casts in
    /// the constructor.
    /// </summary>
    private readonly delegate* unmanaged<int, uint*, void> genFramebuffers;
    private readonly delegate* unmanaged<int, uint*, void> genRenderbuffers;
    private readonly delegate* unmanaged<uint, uint, void> bindFramebuffer;
    private readonly delegate* unmanaged<uint, uint, void> bindRenderbuffer;
    private readonly delegate* unmanaged<uint, uint, int, int, void> renderbufferStorage;
    private readonly delegate* unmanaged<uint, uint, uint, uint, void> framebufferRenderbuffer;
    private readonly delegate* unmanaged<int, int, int, int, int, int, int, int, uint, uint, void> blitFramebuffer;
    private readonly delegate* unmanaged<int, int, int, int, uint, uint, nint, void> readPixels;
    private readonly delegate* unmanaged<uint, void> disable;
    private readonly delegate* unmanaged<uint> getError;
    /// <summary>
    /// Set by Find as soon as one function is missing. TryRead then returns before it could call a
    /// null pointer.
    /// </summary>
    private bool lacksFunctions;

    // Both go with the context.
    private uint framebuffer;
    private uint renderbuffer;
    /// <summary>
    /// The size for which the renderbuffer last got its storage.
    /// </summary>
    private SKSizeI storedSize;

    public OpenGlShrinker()
    {
        genFramebuffers = (delegate* unmanaged<int, uint*, void>)Find("glGenFramebuffers");
        genRenderbuffers = (delegate* unmanaged<int, uint*, void>)Find("glGenRenderbuffers");
        bindFramebuffer = (delegate* unmanaged<uint, uint, void>)Find("glBindFramebuffer");
        bindRenderbuffer = (delegate* unmanaged<uint, uint, void>)Find("glBindRenderbuffer");
        renderbufferStorage = (delegate* unmanaged<uint, uint, int, int, void>)Find("glRenderbufferStorage");
        framebufferRenderbuffer = (delegate* unmanaged<uint, uint, uint, uint, void>)Find("glFramebufferRenderbuffer");
        blitFramebuffer = (delegate* unmanaged<int, int, int, int, int, int, int, int, uint, uint, void>)Find("glBlitFramebuffer");
        readPixels = (delegate* unmanaged<int, int, int, int, uint, uint, nint, void>)Find("glReadPixels");
        disable = (delegate* unmanaged<uint, void>)Find("glDisable");
        getError = (delegate* unmanaged<uint>)Find("glGetError");
    }

    /// <summary>False where the driver can't do it. It leaves OpenGL in another state than Skia remembers.</summary>
    public bool TryRead(SKSizeI window, SKBitmap pixels)
    {
        // The bytes are read as RGBA, which fits no other colour type.
        if (lacksFunctions || pixels.ColorType != SKColorType.Rgba8888)
            return false;
        // Asking clears an earlier error, which would be taken for one of these calls.
        getError();
        BindTarget(pixels.Info.Size);
        // Framebuffer 0 is the window, here the source of the blit.
        bindFramebuffer(ReadFramebuffer, 0);
        // A scissor left on by Skia would cut the blit down to its rectangle.
        disable(ScissorTest);
        // Upside down, because OpenGL hands out the lowest row first.
        blitFramebuffer(0, 0, window.Width, window.Height, 0, pixels.Height, pixels.Width, 0, ColorBit, Linear);
        // Reading takes from the read framebuffer, which was the window until here and must now be
        // the small copy.
        bindFramebuffer(ReadFramebuffer, framebuffer);
        readPixels(0, 0, pixels.Width, pixels.Height, Rgba, UnsignedByte, pixels.GetPixels());
        // Both bindings go back to the window, so that later drawing and reading don't land in the
        // small copy.
        bindFramebuffer(ReadFramebuffer, 0);
        bindFramebuffer(DrawFramebuffer, 0);
        // Covers the calls since the error was cleared, those in BindTarget included.
        return getError() == 0;
    }

    private void BindTarget(SKSizeI size)
    {
        if (framebuffer == 0)
        {
            framebuffer = NewName(genFramebuffers);
            renderbuffer = NewName(genRenderbuffers);
        }
        // Bound even when the size is unchanged, because TryRead leaves the window bound at its
        // end.
        bindFramebuffer(DrawFramebuffer, framebuffer);
        // Storage and attachment stay with the framebuffer, so a repeated size needs no more than
        // the binding.
        if (size == storedSize)
            return;
        storedSize = size;
        bindRenderbuffer(Renderbuffer, renderbuffer);
        renderbufferStorage(Renderbuffer, OpenGlScreen.Rgba8, size.Width, size.Height);
        framebufferRenderbuffer(DrawFramebuffer, ColorAttachment, Renderbuffer, renderbuffer);
    }

    private static uint NewName(delegate* unmanaged<int, uint*, void> generate)
    {
        uint name;
        generate(1, &name);
        return name;
    }

    private nint Find(string name)
    {
        nint function = SDL_GL_GetProcAddress(name);
        // Gathers over the lookups: one zero address is enough, and later successes don't undo it.
        lacksFunctions |= function == 0;
        return function;
    }
}
