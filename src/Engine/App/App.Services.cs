/*
 * Holds the systems that App.Frame drives, and the short steps through which it reaches them:
 * ReadInput, StepMotion, PrepareDrawing and DrawFrame, in that order within a frame. The
 * properties that start as null! are filled by CreateServices, so nothing may use them before the
 * App constructor has called it.
 */
namespace Engine;

/// <summary>The systems behind the frame's steps.</summary>
public sealed partial class App
{
    private DataFolder? data;

    /// <summary>What the game is shown on.</summary>
    public Screen Screen { get; set; } = new(Screen.DesignWidth, Screen.DesignHeight);

    public DrawingSystem Drawing { get; private set; } = null!;

    public InterfaceSystem Interface { get; private set; } = null!;

    public Device Device { get; set; } = new();

    /// <summary>Where the game keeps what must last.</summary>
    public DataFolder Data => data ??= new DataFolder(Options.DataFolder);

    public Pointer Pointer { get; } = new();

    public Keyboard Keyboard { get; } = new();

    public AudioMixer Audio { get; } = new();

    internal ColliderSystem Colliders { get; } = new();

    private PointerSystem PointerEvents { get; set; } = null!;

    internal MotionSystem Motion { get; private set; } = null!;

    internal BackgroundWork Work { get; } = new();

    internal void TreeChanged() => Drawing.OrderChanged();

    internal void DrawOrderChanged() => Drawing.OrderChanged();

    /// <summary>
    /// Runs while the new app is already the thread's current one, so App.Current works inside
    /// these constructors.
    /// </summary>
    private void CreateServices()
    {
        Drawing = new DrawingSystem();
        Interface = new InterfaceSystem();
        PointerEvents = new PointerSystem();
        Motion = new MotionSystem();
    }

    private void ReadInput()
    {
        Keyboard.BeginFrame();
        PointerEvents.Step();
    }

    private void StepMotion() => Motion.Step();

    private void PrepareDrawing() => Interface.Prepare();

    private void DrawFrame()
    {
        // EndDrawing is called only after BeginDrawing has given a canvas.
        if (IsPaused || Screen.BeginDrawing() is not { } canvas)
            return;
        Drawing.Draw(canvas);
        Screen.EndDrawing();
    }

    private void DisposeServices()
    {
        // Asks the field, as the property would create the folder object just to dispose of it.
        data?.Dispose();
    }
}
