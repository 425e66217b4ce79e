namespace KelmoroScript.SceneSystem;

/// <summary>The screen on the way into a run, with the resident backdrop and with a land's.</summary>
public sealed class RunLoadingScene : ScreenScene
{
    protected override void Build()
    {
        RunLoadingScreen screen = RunLoadingScreen.Build(App.Current.Scenes.Active, showsPercent: true);
        Step("begin", () => Show(screen, 0.04f));
        Picture("loading begins");
        Step("a land is drawn", () =>
        {
            while (LoadingBackgroundSessionState.BeginChain(RunLoadingScreen.BackdropCount) == 0)
                continue;
            Show(screen, 0.7f);
        });
        Pause(0.2f);
        Picture("loading with a land");
    }

    private static void Show(RunLoadingScreen screen, float progress)
    {
        screen.ApplySharedLoadingBackground();
        screen.Progress = progress;
    }
}
