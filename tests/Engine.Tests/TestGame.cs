using System.Reflection;

namespace Engine.Tests;

/// <summary>A game without window that a test steps by hand. Errors in its log fail the test unless it expects them.</summary>
public sealed class TestGame : IDisposable
{
    private readonly App.Scope scope;
    private readonly List<LogEntry> lines = [];

    public TestGame(AppOptions? options = null)
    {
        options ??= new AppOptions();
        App = new App(options with { Seed = options.Seed ?? 1, Assemblies = [Assembly.GetExecutingAssembly(), .. options.Assemblies] });
        App.Log.Written += lines.Add;
        scope = App.Enter();
    }

    public App App { get; }

    public bool ExpectsErrors { get; set; }

    public IReadOnlyList<LogEntry> Lines => lines;

    public void Step(int frames = 1, float seconds = 1 / 60f)
    {
        for (int i = 0; i < frames; i++)
            App.Frame(seconds);
    }

    public void Dispose()
    {
        App.Dispose();
        scope.Dispose();
        if (!ExpectsErrors)
            Assert.DoesNotContain(lines, line => line.Level == LogLevel.Error);
    }
}
