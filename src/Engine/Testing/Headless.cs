namespace Engine.Testing;

/// <summary>The true game without window, sound device or player: virtual frames pass as fast as the machine allows.</summary>
public class Headless : IDisposable
{
    public const float FrameTime = 1 / 60f;

    private readonly App.Scope scope;

    public Headless(AppOptions? options = null, int width = Screen.DesignWidth, int height = Screen.DesignHeight)
    {
        App = new App(options) { Screen = new Screen(width, height) };
        scope = App.Enter();
    }

    public App App { get; }

    public Finger Finger { get; } = new();

    public void Step(int frames = 1, float seconds = FrameTime)
    {
        for (int i = 0; i < frames; i++)
        {
            WaitForBackground();
            Finger.Step();
            App.Frame(seconds);
        }
    }

    /// <summary>Virtual time stands still for work on other threads, where a window would go on showing frames.</summary>
    public void WaitForBackground() => App.Work.WaitForAll();

    /// <summary>Steps until the condition holds; throws when the virtual time is over.</summary>
    public void Until(Func<bool> condition, float seconds = 30, string what = "the condition")
    {
        for (float waited = 0; !condition(); waited += FrameTime)
        {
            if (waited >= seconds)
                throw new TimeoutException($"Within {seconds} s of virtual time {what} did not come.");
            Step();
        }
    }

    /// <summary>Steps until the task has ended, and hands on its failure.</summary>
    public void Await(Task task, float seconds = 30)
    {
        Until(() => task.IsCompleted, seconds, "the end of a task");
        task.GetAwaiter().GetResult();
    }

    /// <summary>Loads a scene and steps until it stands.</summary>
    public void Load(string scene)
    {
        SceneLoad load = App.Scenes.Load(scene) ?? throw new ArgumentException($"There is no scene \"{scene}\".");
        Await(load.Completion);
    }

    /// <summary>Taps the first object of the name that can be reached, and waits for that as a player would.</summary>
    public void Tap(string name) => Finish(() => Finger.Tap(name));

    public void Tap(SceneObject target) => Finish(() => Finger.Tap(target));

    public void Tap(Component target) => Tap(target.Object);

    public void Drag(SceneObject from, SceneObject to) => Finish(() => Finger.Drag(from, to));

    /// <summary>Plays a step scene to its end. Failures stand in the log.</summary>
    public void Play(StepScene scene, Action<string> takePicture)
    {
        var player = new StepPlayer(scene, Finger, takePicture);
        while (!player.IsOver)
        {
            player.Advance();
            Step();
        }
    }

    public virtual void Dispose()
    {
        App.Dispose();
        scope.Dispose();
        GC.SuppressFinalize(this);
    }

    private void Finish(Action gesture)
    {
        gesture();
        Until(() => !Finger.IsBusy, what: Finger.WaitsFor);
    }
}
