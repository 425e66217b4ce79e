using System.Globalization;

namespace Engine;

/// <summary>
/// One running game: its clock, scenes, objects and services. All of it lives on the thread that steps it.
/// </summary>
public sealed partial class App : IDisposable
{
    [ThreadStatic] private static App? current;

    private object?[] locals = new object?[64];
    private bool isDisposed;

    public App(AppOptions? options = null)
    {
        Options = options ?? new AppOptions();
        App? before = current;
        current = this;
        Log = new Log();
        Clock = new Clock(Options.StartUtc ?? TrueStart(isSeeded: Options.Seed is not null));
        Tasks = new MainThread();
        Routines = new RoutineRunner();
        Objects = new ObjectWorld();
        Scenes = new SceneManager();
        CreateServices();
        current = before;
    }

    /// <summary>The game that runs on this thread.</summary>
    public static App Current => current ?? throw new InvalidOperationException("No game runs on this thread.");

    public static bool IsRunning => current is not null;

    public AppOptions Options { get; }
    public Log Log { get; }
    public Clock Clock { get; }
    public SceneManager Scenes { get; }
    internal MainThread Tasks { get; }
    internal RoutineRunner Routines { get; }
    internal ObjectWorld Objects { get; }

    /// <summary>Raised when the window loses focus, and once more before the program ends.</summary>
    public event Action? FocusLost;

    public event Action? FocusGained;

    /// <summary>Raised when the window is hidden (true) and when it is seen again (false).</summary>
    public event Action<bool>? PauseChanged;

    /// <summary>Raised once, after the last loss of focus and before anything is taken down.</summary>
    public event Action? Quitting;

    /// <summary>Raised after the game's own handlers of a lost focus or an end: what the engine still holds goes to the disk.</summary>
    internal event Action? Saving;

    /// <summary>Set by <see cref="Quit"/>; the program closes after this frame.</summary>
    public bool IsQuitting { get; private set; }

    /// <summary>Whether the player's keys go to the game. A program whose window opens behind another says so.</summary>
    public bool HasFocus { get; set; } = true;

    /// <summary>While the window is hidden, frames pass and nothing is drawn.</summary>
    public bool IsPaused { get; private set; }

    public void Quit() => IsQuitting = true;

    /// <summary>Makes this the current game of the thread until the result is disposed.</summary>
    public Scope Enter() => new(this);

    /// <summary>Runs one frame that began <paramref name="elapsed"/> real seconds after the last one.</summary>
    public void Frame(float elapsed)
    {
        using Scope _ = Enter();
        Work.PostResults(Tasks);
        Clock.Advance(elapsed);
        Audio.Step(elapsed);
        ReadInput();
        Objects.RunStarts();
        while (Clock.TakeFixedStep())
            Objects.RunFixedSteps();
        Objects.RunSteps();
        Tasks.Pump();
        Routines.StepFrame();
        StepMotion();
        Clock.CompleteDelays();
        Objects.RunLateSteps();
        Objects.RunFollowSteps();
        PrepareDrawing();
        DrawFrame();
        Routines.StepEndOfFrame();
        Objects.DestroyPending();
    }

    public void LoseFocus()
    {
        using Scope _ = Enter();
        HasFocus = false;
        Guard.Run(FocusLost);
        Guard.Run(Saving);
    }

    public void GainFocus()
    {
        using Scope _ = Enter();
        HasFocus = true;
        Guard.Run(FocusGained);
    }

    public void Pause(bool isPaused)
    {
        using Scope _ = Enter();
        IsPaused = isPaused;
        Guard.Run(PauseChanged, isPaused);
    }

    public void Dispose()
    {
        if (isDisposed)
            return;
        isDisposed = true;
        using Scope _ = Enter();
        Guard.Run(FocusLost);
        Guard.Run(Quitting);
        // Whoever awaits what ends now must not play on among half of the objects. In a foreign context it is queued, for no frame.
        SynchronizationContext.SetSynchronizationContext(new MainThread());
        Scenes.Clear();
        Objects.DestroyAll();
        Guard.Run(Saving);
        DisposeServices();
    }

    internal ref object? Local(int slot)
    {
        if (slot >= locals.Length)
            Array.Resize(ref locals, Math.Max(slot + 1, locals.Length * 2));
        return ref locals[slot];
    }

    // What counts whole seconds of the calendar must see them pass in the same frames each time that a seed is played.
    private static DateTime TrueStart(bool isSeeded)
    {
        DateTime now = DateTime.UtcNow;
        return isSeeded ? now.AddTicks(-(now.Ticks % TimeSpan.TicksPerSecond)) : now;
    }

    public readonly struct Scope : IDisposable
    {
        private readonly App? before;
        private readonly SynchronizationContext? contextBefore;
        private readonly CultureInfo cultureBefore;

        internal Scope(App app)
        {
            before = current;
            contextBefore = SynchronizationContext.Current;
            current = app;
            SynchronizationContext.SetSynchronizationContext(app.Tasks);
            // Texts and files show numbers alike on every machine. Work that starts here takes this along to its own thread.
            cultureBefore = CultureInfo.CurrentCulture;
            CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        }

        public void Dispose()
        {
            current = before;
            SynchronizationContext.SetSynchronizationContext(contextBefore);
            CultureInfo.CurrentCulture = cultureBefore;
        }
    }
}
