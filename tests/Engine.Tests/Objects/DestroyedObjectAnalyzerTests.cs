/*
 * Runs DestroyedObjectAnalyzer over a small class compiled in memory, with one statement put into
 * it per case, and checks whether ENG001 is reported. Refused are tests that bypass the engine's
 * own == for components and so take a destroyed one for alive.
 */
using Analyzers;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Engine.Tests.Objects;

public sealed class DestroyedObjectAnalyzerTests
{
    /// <summary>
    /// Comparing as object or through an interface goes by reference alone. The pattern { } depends
    /// on the source of the value: it is refused for stored values and members that hand them on,
    /// but allowed for Tested, which makes the check itself, and for Find, which looks the
    /// component up anew.
    /// </summary>
    [Theory]
    [InlineData("view?.Destroy();", true)]
    [InlineData("_ = view ?? Find();", true)]
    [InlineData("view ??= Find();", true)]
    [InlineData("_ = view is null;", true)]
    [InlineData("_ = Find() is not null;", true)]
    [InlineData("_ = view is { } alive;", true)]
    [InlineData("_ = (object)view == null;", true)]
    [InlineData("_ = shown != null;", true)]
    [InlineData("open?.Destroy();", true)]
    [InlineData("_ = Held is { } alive;", true)]
    [InlineData("_ = Passed is { } alive;", true)]
    [InlineData("_ = Second() is not { } alive;", true)]
    [InlineData("_ = views[0] is { } alive;", true)]
    [InlineData("_ = Tested is { } alive;", false)]
    [InlineData("_ = view == null || open != null;", false)]
    [InlineData("_ = Find() is { } found;", false)]
    [InlineData("_ = view is IShown other;", false)]
    [InlineData("_ = text?.Length ?? 0;", false)]
    public async Task Only_tests_that_see_destruction_compile(string statement, bool isError)
    {
        // Two dollar signs make {{statement}} the insertion, so single braces remain plain C#.
        string source = $$"""
            interface IShown;
            class View : Engine.Component, IShown
            {
                View view;
                View[] views;
                View Held { get; set; }
                View Passed => Held;
                View Tested => view == null ? null : view;
                View Second() => views[1];
                View Find() => Object.Get<View>();
                void Use<T>(IShown shown, T open, string text) where T : Engine.Component { {{statement}} }
            }
            """;
        string[] libraries =
            [typeof(object).Assembly.Location, System.Reflection.Assembly.Load("System.Runtime").Location, typeof(App).Assembly.Location];
        var compilation = CSharpCompilation.Create(
            "Sample",
            [CSharpSyntaxTree.ParseText(source)],
            libraries.Select(library => MetadataReference.CreateFromFile(library)),
            new CSharpCompilationOptions(OutputKind.DynamicallyLinkedLibrary));

        IEnumerable<Diagnostic> found = await compilation.WithAnalyzers([new DestroyedObjectAnalyzer()]).GetAllDiagnosticsAsync();

        // Compiler errors are collected too, so a sample that does not compile fails instead of
        // passing as clean.
        Assert.Equal(isError ? ["ENG001"] : [], found.Where(one => one.Severity == DiagnosticSeverity.Error).Select(one => one.Id));
    }
}
