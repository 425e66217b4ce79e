using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Desktop;

/// <summary>The window: opens as a tall phone, takes any shape, and plays 60 frames a second whatever the display does.</summary>
internal sealed unsafe class GameWindow : IDisposable
{
    private const int SmallestWidth = 360;
    private const int SmallestHeight = 801;

    /// <summary>Share of the usable screen height that a new window takes.</summary>
    private const float OpeningHeight = 0.94f;

    private const ulong FrameNanoseconds = 1_000_000_000 / 60;

    private readonly SDL_Window* window;

    public GameWindow(string title, (int Width, int Height)? size)
    {
        // One finger is the mouse: touches come as mouse events, which SDL makes of the first finger.
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
            throw CannotOpen();
        (int width, int height) = size ?? OpeningSize();
        OpenGlScreen? gl = null;
        OpenGlScreen.AskForItsBuffers();
        window = Create(title, width, height, SDL_WindowFlags.SDL_WINDOW_OPENGL);
        if (window is not null)
            gl = OpenGlScreen.TryCreate(window);
        if (gl is null)
        {
            Console.Error.WriteLine($"OpenGL can't be used ({SDL_GetError()}): the processor draws instead");
            if (window is not null)
                SDL_DestroyWindow(window);
            window = Create(title, width, height, 0);
        }
        if (window is null)
            throw CannotOpen();
        Screen = gl is not null ? gl : new SurfaceScreen(window);
        // On a low display the smallest window must still fit, or the attack button would lie below the display's edge.
        (int fittingWidth, int fittingHeight) = OpeningSize();
        SDL_SetWindowMinimumSize(window, Math.Min(SmallestWidth, fittingWidth), Math.Min(SmallestHeight, fittingHeight));
        // On Windows the window takes the exe's icon, in the size that fits; one that is handed over would be scaled crudely.
        if (!OperatingSystem.IsWindows())
            ShowIcon();
    }

    public WindowScreen Screen { get; }

    /// <summary>Shows the system's own message box and waits for its button; a player has no console to read.</summary>
    public static void Tell(string title, string text) =>
        SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_INFORMATION, title, text, null);

    /// <summary>Plays until the window is closed or the condition holds.</summary>
    public void Run(App app, Func<bool> isOver, Action beforeFrame)
    {
        var events = new WindowEvents(app, window);
        app.HasFocus = SDL_GetWindowFlags(window).HasFlag(SDL_WindowFlags.SDL_WINDOW_INPUT_FOCUS);
        // Ctrl+C, or the system shuts down: the game ends as if its window were closed, and saves.
        using var interruption = PosixSignalRegistration.Create(PosixSignal.SIGINT, Close);
        using var termination = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Close);
        ulong last = SDL_GetTicksNS();
        ulong due = last;
        while (!events.IsClosed && !isOver())
        {
            events.Read();
            beforeFrame();
            ulong now = SDL_GetTicksNS();
            app.Frame((now - last) / 1e9f);
            last = now;
            // After a hitch the next frame comes at once, but lost frames are not made up for.
            ulong drawn = SDL_GetTicksNS();
            due = Math.Max(due + FrameNanoseconds, drawn);
            SDL_DelayPrecise(due - drawn);
        }
    }

    public void Dispose()
    {
        Screen.Dispose();
        SDL_DestroyWindow(window);
        SDL_Quit();
    }

    private void ShowIcon()
    {
        using SKBitmap? icon = Art.IconFile.Read();
        if (icon is null)
            return;
        SDL_Surface* surface = SDL_CreateSurfaceFrom(icon.Width, icon.Height, SDL_PIXELFORMAT_RGBA32, icon.GetPixels(), icon.RowBytes);
        SDL_SetWindowIcon(window, surface);
        SDL_DestroySurface(surface);
    }

    // Called on another thread.
    private static void Close(PosixSignalContext signal)
    {
        var quit = new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_QUIT };
        signal.Cancel = SDL_PushEvent(&quit);
        // Even a game that hangs must end.
        Task.Delay(TimeSpan.FromSeconds(5)).ContinueWith(_ => Environment.Exit(1));
    }

    private static PlatformNotSupportedException CannotOpen() =>
        new($"No window can be opened here: {SDL_GetError()}. The option --headless plays without one.");

    private static SDL_Window* Create(string title, int width, int height, SDL_WindowFlags flags) =>
        SDL_CreateWindow(
            title, width, height, flags | SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY);

    private static (int Width, int Height) OpeningSize()
    {
        SDL_Rect usable;
        if (!SDL_GetDisplayUsableBounds(SDL_GetPrimaryDisplay(), &usable))
            return (SmallestWidth, SmallestHeight);
        float height = usable.h * OpeningHeight;
        return ((int)(height * Engine.Screen.DesignWidth / Engine.Screen.DesignHeight), (int)height);
    }
}
