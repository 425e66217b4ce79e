using Engine.Tests;

namespace Game.Tests.Fixtures;

/// <summary>A game that stands on an empty screen.</summary>
public sealed class ScreenGame : TestHost
{
    public ScreenGame() : base(GameSetup.Complete(new AppOptions()), Screen.DesignWidth, Screen.DesignHeight) =>
        Load(ScreenScene.EmptyScreen);

    public static GlobalUIManager Panels => GlobalUIManager.Instance;

    public static SceneObject Page => Panels.CanvasOverlay!;

    public static List<T> All<T>() where T : class => App.Current.Scenes.FindAll<T>();

    /// <summary>The loads of an address that have not been released.</summary>
    public static int Held(string address) =>
        ResourceLifetimeRegistry.Records.Count(record => record.Address == address && !record.IsFullyReleased);

    /// <summary>Lets loads of an address last until the answer is completed.</summary>
    public static TaskCompletionSource Stall(string address)
    {
        var gate = new TaskCompletionSource();
        Assets.Delay(address, gate.Task);
        return gate;
    }

    public void Pass(float seconds) => Step((int)MathF.Round(seconds / FrameTime));

    public void AssertLoggedError(string text)
    {
        ExpectsErrors = true;
        Assert.Contains(Errors, error => error.Contains(text));
    }
}
