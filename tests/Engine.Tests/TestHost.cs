using System.Reflection;
using Engine.Testing;

namespace Engine.Tests;

/// <summary>A game without window that a test steps by hand. Errors in its log fail the test unless it expects them.</summary>
public abstract class TestHost : Headless
{
    // Layouts scale with the screen, so a small one shows the same and is drawn quickly.
    public const int SmallWidth = 360;
    public const int SmallHeight = 801;

    private readonly List<LogEntry> lines = [];

    protected TestHost(AppOptions options, int width, int height) : base(Complete(options), width, height) => App.Log.Written += lines.Add;

    public bool ExpectsErrors { get; set; }

    public IReadOnlyList<LogEntry> Lines => lines;

    public IEnumerable<string> Errors => lines.Where(line => line.Level == LogLevel.Error).Select(line => line.Text);

    /// <summary>Plays a step scene to its end; each of its pictures has to show something.</summary>
    public void Play(StepScene scene) => Play(scene, AssertShows);

    public override void Dispose()
    {
        base.Dispose();
        if (!ExpectsErrors && Errors.Any())
            Assert.Fail($"Errors in the log:\n{string.Join('\n', Errors.Distinct().Take(5))}");
    }

    private static void AssertShows(string picture)
    {
        using SkiaSharp.SKImage image = App.Current.Screen.TakePicture();
        Assert.False(image.IsBlank(), $"\"{picture}\" is blank");
    }

    private static AppOptions Complete(AppOptions options) =>
        options with { Seed = options.Seed ?? 1, Assemblies = [Assembly.GetExecutingAssembly(), .. options.Assemblies] };
}
