/*
 * Gathers heap, process and loaded-object figures into one log line, at a single moment or around
 * a run of frames. Every line goes through Log, which reads the switch anew each time, so turning
 * the probe off also silences a run that has already begun. Runs of frames come in two forms: a
 * routine on a component of the caller, or a Watcher on an object of the probe's own, which takes
 * its tag and its remaining frames from the shared RenderPasses.
 */
using System.Collections;

namespace Game;

/// <summary>Writes what the game holds in memory into the log, at moments that matter for it.</summary>
public static class RuntimeMemoryProbe
{
    public const string Prefix = "[MEMPROBE]";

    private static readonly GameLocal<bool> enabled = new(() => false);
    private static readonly GameLocal<RenderPasses> renderPasses = new(() => new RenderPasses());

    /// <summary>What is counted, in the order of the line.</summary>
    public enum Kind
    {
        /// <summary>
        /// Log walks these values with Enum.GetValues, so a new one appears in the line by itself,
        /// as -1 until Count has an arm for it.
        /// </summary>
        Textures,
        RenderTargets,
        Materials,
        Meshes,
        Sprites,
        Fonts,
        Objects,
    }

    /// <summary>Off unless somebody asks for it: a turn passes hundreds of these moments.</summary>
    public static bool Enabled
    {
        get => enabled.Value;
        set => enabled.Value = value;
    }

    public static void Log(string tag, SceneObject? context = null)
    {
        // Leaves before anything is measured, because the counts below walk whole scenes.
        if (!Enabled)
            return;
        // These figures describe the heap as of the last collection, while the next call reads the
        // present use, uncollected garbage included. Their difference can therefore fall below
        // zero, which ToMb shows as 0.0MB.
        GCMemoryInfo heap = GC.GetGCMemoryInfo();
        long used = GC.GetTotalMemory(forceFullCollection: false);
        Engine.Log.Info(
            $"{Prefix} {tag} | frame={Time.Frame} scene={App.Current.Scenes.Active.Name} " +
            $"allocated={ToMb(used)} reserved={ToMb(heap.TotalCommittedBytes)} unused={ToMb(heap.TotalCommittedBytes - used)} " +
            $"heapUsed={ToMb(heap.HeapSizeBytes - heap.FragmentedBytes)} heap={ToMb(heap.HeapSizeBytes)} " +
            $"| phys={ToMb(GetPhysFootprintBytes())} resident={ToMb(GetResidentSizeBytes())} " +
            $"loaded({string.Join(' ', Enum.GetValues<Kind>().Select(kind => $"{kind}={Count(kind)}"))})" +
            (context == null ? "" : $" at={context.Name}"));
    }

    /// <summary>Inactive objects count too. -1 when the count cannot be taken: the probe must never be what fails.</summary>
    public static int Count(Kind kind)
    {
        try
        {
            return kind switch
            {
                Kind.Textures => Assets.CountLoaded<Sprite>() + Sprites.Count,
                Kind.RenderTargets => CountParts<BlurBehind>(),
                Kind.Materials => Assets.CountLoaded<Material>(),
                Kind.Meshes => CountParts<MeshGraphic>() + CountParts<Trail>() + CountParts<ParticleEffect>(),
                Kind.Sprites => CountParts<SpriteRenderer>() + CountParts<Image>(),
                Kind.Fonts => Assets.CountLoadedFonts(),
                Kind.Objects => CountObjects(),
                _ => -1,
            };
        }
        catch (InvalidOperationException)
        {
            return -1;
        }
    }

    /// <summary>The memory that the process shares with no other.</summary>
    public static ulong GetPhysFootprintBytes()
    {
        using var process = System.Diagnostics.Process.GetCurrentProcess();
        return (ulong)process.PrivateMemorySize64;
    }

    public static ulong GetResidentSizeBytes() => (ulong)Environment.WorkingSet;

    public static void LogNextFrames(Component owner, string tag, int frameCount)
    {
        // The routine lives on the owner, so an owner that is missing or not running gets no
        // lines.
        if (Enabled && frameCount > 0 && owner != null && owner.IsRunning)
            owner.StartRoutine(EachFrame(tag, frameCount));
    }

    /// <summary>Writes a line before and after each of the next frames is drawn.</summary>
    public static void LogCanvasRenderPasses(string tag, int frameCount)
    {
        if (Enabled && frameCount > 0)
            renderPasses.Value.Watch(tag, frameCount);
    }

    /// <summary>
    /// Divides by 1024 * 1024: 1572864 bytes give 1.5MB.
    /// </summary>
    public static string ToMb(long bytes) => $"{Math.Max(0, bytes) / 1048576f:0.0}MB";

    /// <summary>
    /// A process figure of 0 is taken as no reading, not as an empty process.
    /// </summary>
    public static string ToMb(ulong bytes) => bytes == 0 ? "n/a" : ToMb((long)bytes);

    private static int CountParts<T>() where T : class => App.Current.Scenes.FindAll<T>(includeInactive: true).Count;

    private static int CountObjects()
    {
        SceneManager scenes = App.Current.Scenes;
        // Union yields a scene once, even when the active or the kept one is also among the
        // loaded.
        return scenes.Loaded.Union([scenes.Active, scenes.Kept]).SelectMany(scene => scene.Roots).Sum(CountTree);
    }

    /// <summary>
    /// Counts the object itself and everything below it: a root with two childless children gives
    /// 3.
    /// </summary>
    private static int CountTree(SceneObject root) => 1 + root.Children.Sum(CountTree);

    private static IEnumerator EachFrame(string tag, int frameCount)
    {
        // Yields before it writes, so a count of 3 gives +1f, +2f and +3f and no line for the
        // frame of the call.
        for (int i = 1; i <= frameCount; i++)
        {
            yield return null;
            Log($"{tag} +{i}f");
        }
    }

    private sealed class RenderPasses
    {
        private string tag = "";
        private int framesLeft;

        public void Watch(string newTag, int frames)
        {
            // Must be read before framesLeft is raised; afterwards it would always be true and no
            // Watcher would be made.
            bool isWatching = framesLeft > 0;
            tag = newTag;
            // The longer wish wins and the two are not added up: with 3 frames left, a request for
            // 5 leaves 5.
            framesLeft = Math.Max(framesLeft, frames);
            if (isWatching)
                return;
            var host = new SceneObject("[MemoryProbe]");
            host.KeepAcrossScenes();
            host.Add<Watcher>(watcher => watcher.Passes = this);
        }

        private sealed class Watcher : Component
        {
            public RenderPasses Passes = null!;

            protected override void OnEnabled() => StartRoutine(AroundDrawing());

            protected override void OnLateStep() => Log($"{Passes.tag} before drawing");

            private IEnumerator AroundDrawing()
            {
                // Counts down the shared field and not a copy, so a Watch during the run prolongs
                // this loop. At zero the object removes itself and the next Watch makes a new one.
                for (; Passes.framesLeft > 0; Passes.framesLeft--)
                {
                    yield return Wait.EndOfFrame;
                    Log($"{Passes.tag} drawn");
                }
                Object.Destroy();
            }
        }
    }
}
