namespace Game.Tests.Ui;

/// <summary>A test in a game that stands on an empty screen.</summary>
public abstract class ScreenTest : IDisposable
{
    protected ScreenTest() => Game.Load(ScreenScene.EmptyScreen);

    protected TestGame Game { get; } = new();

    protected static GlobalUIManager Panels => GlobalUIManager.Instance;

    protected static SceneObject Page => Panels.CanvasOverlay!;

    public void Dispose()
    {
        Game.Dispose();
        GC.SuppressFinalize(this);
    }

    protected static List<T> All<T>() where T : class => App.Current.Scenes.FindAll<T>();

    /// <summary>The loads of an address that have not been released.</summary>
    protected static int Held(string address) => ResourceLifetimeRegistry.Records.Count(record => record.Address == address && !record.IsFullyReleased);

    /// <summary>Lets loads of an address last until the answer is completed.</summary>
    protected static TaskCompletionSource Stall(string address)
    {
        var gate = new TaskCompletionSource();
        Assets.Delay(address, gate.Task);
        return gate;
    }

    protected void Pass(float seconds) => Game.Step((int)MathF.Round(seconds * 60));

    protected void AssertLoggedError(string text)
    {
        Game.ExpectsErrors = true;
        Assert.Contains(Game.Errors, error => error.Contains(text));
    }
}
