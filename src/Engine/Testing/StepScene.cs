namespace Engine.Testing;

/// <summary>
/// One screen, widget or effect with named steps. A person watches it and clicks through the steps;
/// the tests play the same steps on virtual time. It is found by its type's name without "Scene".
/// </summary>
public abstract class StepScene
{
    private const float LongestStep = 30;

    private readonly List<SceneStep> steps = [];

    public string Name => StepScenes.NameOf(GetType());

    /// <summary>The scene of the game in which it plays; an empty one with a camera when absent.</summary>
    protected internal virtual string? SceneName => null;

    protected Finger Finger { get; private set; } = null!;

    internal IReadOnlyList<SceneStep> Declare(Finger finger, Action<string> takePicture)
    {
        Finger = finger;
        TakePicture = takePicture;
        Build();
        return steps;
    }

    /// <summary>For pictures whose moments only a running step knows.</summary>
    protected Action<string> TakePicture { get; private set; } = null!;

    /// <summary>Declares the steps in their order; runs once the scene stands.</summary>
    protected abstract void Build();

    /// <summary>Does something; over when its taps and drags have been done.</summary>
    protected void Step(string name, Action action) => Add(name, () => action(), () => !Finger.IsBusy, LongestStep);

    /// <summary>Does something that takes time; over when it has ended.</summary>
    protected void Step(string name, Func<Task> action)
    {
        Task running = Task.CompletedTask;
        Add(name, () => running = action(), () => HasEnded(running) && !Finger.IsBusy, LongestStep);
    }

    /// <summary>Waits until something holds; fails when it does not within so many seconds.</summary>
    protected void Until(string name, Func<bool> condition, float seconds = LongestStep) => Add(name, null, condition, seconds);

    /// <summary>Fails when something does not hold now.</summary>
    protected void Check(string name, Func<bool> condition) => Add(name, null, condition, 0);

    /// <summary>Lets time pass so that a moving thing can be seen.</summary>
    protected void Pause(float seconds)
    {
        float end = 0;
        Add($"{seconds} s later", () => end = Time.UnscaledNow + seconds, () => Time.UnscaledNow >= end, seconds + 1);
    }

    /// <summary>Keeps a picture of the screen under this name.</summary>
    protected void Picture(string name) => Add(name, () => TakePicture(name), () => true, 0);

    protected void Tap(string name) => Finger.Tap(name);

    protected void Tap(SceneObject target) => Finger.Tap(target);

    protected void Tap(Component target) => Finger.Tap(target.Object);

    protected void Hold(string name) => Finger.Hold(name);

    protected void Hold(SceneObject target) => Finger.Hold(target);

    protected void Hold(Component target) => Finger.Hold(target.Object);

    protected void LetGo() => Finger.LetGo();

    protected void Drag(SceneObject from, SceneObject to) => Finger.Drag(from, to);

    protected void Drag(Component from, Component to) => Finger.Drag(from.Object, to.Object);

    /// <summary>A canvas of its own that lies over the screen.</summary>
    protected static SceneObject NewCanvas(string name = "Canvas")
    {
        var canvas = new SceneObject(name);
        canvas.Add<Canvas>();
        return canvas;
    }

    private void Add(string name, Action? begin, Func<bool> isOver, float seconds) =>
        steps.Add(new SceneStep(name, begin, isOver, seconds));

    private static bool HasEnded(Task task)
    {
        if (task.IsCompleted)
            task.GetAwaiter().GetResult();
        return task.IsCompleted;
    }
}

/// <summary>One step: what it does, when it is over, and how long that may take.</summary>
internal sealed record SceneStep(string Name, Action? Begin, Func<bool> IsOver, float Seconds);
