using System.Collections;
using System.Reflection;
using SkiaSharp;

namespace Game;

/// <summary>What the process still holds when all garbage is gone.</summary>
/// <param name="SkiaObjects">Images, shaders, filters and the like: a few bytes on the heap each, and any number outside it.</param>
public sealed record MemoryReading(long HeapBytes, int SkiaObjects, long ResidentBytes)
{
    // The library keeps this list of its living objects to itself.
    private static readonly ICollection skiaObjects = (ICollection)typeof(SKObject).Assembly.GetType("SkiaSharp.HandleDictionary")!
        .GetField("instances", BindingFlags.Static | BindingFlags.NonPublic)!.GetValue(null)!;

    public static MemoryReading Take()
    {
        long heap = GC.GetTotalMemory(forceFullCollection: true);
        App.Current.Screen.ReleaseUnused();
        App.Current.Device.CollectGarbage();
        return new(heap, skiaObjects.Count, Environment.WorkingSet);
    }

    public override string ToString() => $"heap={HeapBytes / 1048576.0:0.0}MB skia={SkiaObjects} resident={ResidentBytes >> 20}MB";
}
