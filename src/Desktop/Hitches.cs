using System.Diagnostics;
using Game;
using KelmoroScript.SceneSystem;

namespace Desktop;

/// <summary>Prints each frame that takes long enough to be seen as a stall, with the place where it happened.</summary>
internal sealed class Hitches(App app)
{
    public const string Prefix = "hitch";
    public const string WhileLoading = "loading";
    public const double Milliseconds = 50;

    private long? lastFrame;
    private bool wasLoading;

    /// <summary>To be called before each frame of the game.</summary>
    public void BeginFrame()
    {
        double taken = lastFrame is { } last ? Stopwatch.GetElapsedTime(last).TotalMilliseconds : 0;
        string scene = app.Scenes.Active.Name;
        bool isLoading = scene == GameSetup.FirstScene || app.Scenes.Find<RunLoadingScreen>() != null;
        if (taken > Milliseconds)
            Console.WriteLine($"{Prefix} {taken:0} ms {(wasLoading || isLoading ? WhileLoading : scene)} at {Time.UnscaledNow:0.0} s");
        lastFrame = Stopwatch.GetTimestamp();
        wasLoading = isLoading;
    }
}
