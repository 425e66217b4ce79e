/*
 * Finds the concrete Benchmark subclasses of this assembly by reflection and runs them one after
 * another by name, so a new one needs no registration; given the screen option and a scene, it
 * measures that scene instead, which is how ScreensBenchmark calls it in a child process.
 */
namespace Bench;

/// <summary>Runs the benchmarks whose names begin with one of the given words, or all of them.</summary>
internal static class Program
{
    private static void Main(string[] wanted)
    {
        Desktop.SystemAllocator.ShareFreedBlocks();
        // Fits exactly two arguments; any other number is read as beginnings of benchmark names.
        if (wanted is [ScreenVisit.Option, var scene])
        {
            ScreenVisit.Print(scene);
            return;
        }
        IEnumerable<Type> benchmarks = typeof(Program).Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(Benchmark)) && !type.IsAbstract)
            .Where(type => wanted.Length == 0 || wanted.Any(word => type.Name.StartsWith(word, StringComparison.OrdinalIgnoreCase)))
            .OrderBy(type => type.Name);
        foreach (Type type in benchmarks)
        {
            Console.WriteLine(type.Name);
            ((Benchmark)Activator.CreateInstance(type)!).Run();
        }
    }
}
