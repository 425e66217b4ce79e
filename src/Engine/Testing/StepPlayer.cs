namespace Engine.Testing;

/// <summary>Plays the steps of a scene frame by frame. A step that fails is logged as an error and ends the play.</summary>
public sealed class StepPlayer
{
    private readonly StepScene scene;
    private readonly Finger finger;
    private readonly Action<string> takePicture;
    private readonly SceneLoad? load;
    private IReadOnlyList<SceneStep>? steps;
    private int index;
    private bool isBegun;
    private double due;

    public StepPlayer(StepScene scene, Finger finger, Action<string> takePicture)
    {
        this.scene = scene;
        this.finger = finger;
        this.takePicture = takePicture;
        load = scene.SceneName is { } name ? App.Current.Scenes.Load(name) : App.Current.Scenes.Load(scene.Name, BuildEmpty);
        IsOver = load is null;
    }

    /// <summary>Each step waits for <see cref="Next"/>.</summary>
    public bool IsManual { get; init; }

    public bool IsOver { get; private set; }

    /// <summary>True between two steps of a manual play.</summary>
    public bool WaitsForNext { get; private set; }

    /// <summary>Raised when a step begins, waits or was the last.</summary>
    public event Action? Moved;

    /// <summary>The step that runs or comes next, with its place among all.</summary>
    public string Position => steps is null ? "" : index < steps.Count ? $"{index + 1}/{steps.Count} {steps[index].Name}" : "end";

    public void Next()
    {
        WaitsForNext = false;
        Moved?.Invoke();
    }

    /// <summary>Goes on as far as it can without another frame of the game.</summary>
    public void Advance()
    {
        if (IsOver || WaitsForNext || !IsReady())
            return;
        try
        {
            while (!IsOver && !WaitsForNext && RunStep(steps![index]))
                Finish();
        }
        catch (Exception failure)
        {
            Log.Error($"[{scene.Name}] Step \"{Position}\" failed", failure);
            IsOver = true;
        }
    }

    private bool IsReady()
    {
        if (steps is not null)
            return true;
        if (!load!.IsDone)
            return false;
        steps = scene.Declare(finger, takePicture);
        IsOver = steps.Count == 0;
        WaitsForNext = IsManual;
        Moved?.Invoke();
        return !IsOver && !WaitsForNext;
    }

    private bool RunStep(SceneStep step)
    {
        if (!isBegun)
        {
            isBegun = true;
            due = App.Current.Clock.UnscaledNow + step.Seconds;
            step.Begin?.Invoke();
        }
        if (step.IsOver())
            return true;
        if (App.Current.Clock.UnscaledNow >= due)
            throw new TimeoutException(finger.IsBusy ? $"{finger.WaitsFor} was not possible" : "It does not hold");
        return false;
    }

    private void Finish()
    {
        isBegun = false;
        index++;
        IsOver = index == steps!.Count;
        WaitsForNext = IsManual && !IsOver;
        Moved?.Invoke();
    }

    private static void BuildEmpty(Scene scene)
    {
        SceneObject camera = scene.Create("Main Camera");
        camera.Tag = Camera.MainTag;
        camera.Add<Camera>(one => one.Background = "#0D1217");
    }
}
