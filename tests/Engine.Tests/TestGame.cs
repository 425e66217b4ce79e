using System.Reflection;
using Engine.Testing;

namespace Engine.Tests;

/// <summary>A game without window that a test steps by hand. Errors in its log fail the test unless it expects them.</summary>
public sealed class TestGame : Headless
{
    private readonly List<LogEntry> lines = [];

    public TestGame(AppOptions? options = null, int width = 1200, int height = 2670)
        : base(Complete(options ?? new AppOptions()), width, height) => App.Log.Written += lines.Add;

    public bool ExpectsErrors { get; set; }

    public IReadOnlyList<LogEntry> Lines => lines;

    public IEnumerable<string> Errors => lines.Where(line => line.Level == LogLevel.Error).Select(line => line.Text);

    public override void Dispose()
    {
        base.Dispose();
        if (!ExpectsErrors)
            Assert.Empty(Errors);
    }

    private static AppOptions Complete(AppOptions options) =>
        options with { Seed = options.Seed ?? 1, Assemblies = [Assembly.GetExecutingAssembly(), .. options.Assemblies] };
}
