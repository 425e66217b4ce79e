/*
 * Finds the renderer that frames a target by walking the scene anew on each search.
 * SearchValidRenderer is the way in: without boundsChildName it tries the deciding marker, the
 * target itself and then its descendants, otherwise the named child. QualifiedRendererOf applies
 * rendererFilter on each of these ways, and matchStrategy ranks the descendants.
 */
namespace Narrative.Guide;

// Which of the renderers below the target frames it.
public sealed partial class GuideTarget
{
    private const float SmallestBox = 0.001f;
    private const string AnyDepth = "*/";

    /// <summary>
    /// One side above the limit is enough, so a flat line counts while a point does not.
    /// </summary>
    public static bool IsValidRenderer(Visual? candidate) =>
        candidate != null && candidate.IsRunning && (candidate.Bounds.Width > SmallestBox || candidate.Bounds.Height > SmallestBox);

    /// <summary>
    /// Bounds are flat, so the depth comes from the object. Without a camera all candidates get the
    /// same distance, and the stable sort leaves them in depth-first order.
    /// </summary>
    public static float GetCameraDistance(Visual candidate) =>
        Camera.Main is { } camera
            ? Vector3.Distance(camera.Object.Position, new Vector3(candidate.Bounds.Center, candidate.Object.Position.Z))
            : float.MaxValue;

    public static float GetScreenCenterDistance(Visual candidate) =>
        Camera.Main is { } camera
            ? Vector2.Distance(camera.WorldToScreen(candidate.Bounds.Center), GuideElement.ScreenCenter)
            : float.MaxValue;

    public static string GetFullPath(SceneObject node) => node.Parent == null ? node.Name : $"{GetFullPath(node.Parent)}/{node.Name}";

    /// <summary>Depth first, inactive ones too.</summary>
    public static List<SceneObject> FindAllChildrenByName(SceneObject parent, string name) =>
        [.. WithDescendants(parent).Skip(1).Where(node => node.Name == name)];

    /// <summary>A name at any depth, a path from the target, or a path from any depth behind "*/".</summary>
    public SceneObject? FindChildByPath(string path)
    {
        if (path.StartsWith(AnyDepth, StringComparison.Ordinal))
            return WithDescendants(Object).Select(node => node.Find(path[AnyDepth.Length..])).FirstOrDefault(found => found != null);
        return path.Contains('/') ? Object.Find(path) : FindAllChildrenByName(Object, path).FirstOrDefault();
    }

    public bool MatchesRendererFilter(Visual? candidate) => candidate != null && rendererFilter switch
    {
        RendererFilterType.Any => true,
        RendererFilterType.SpriteRenderer => candidate is SpriteRenderer,
        RendererFilterType.MeshRenderer => candidate is Band,
        _ => false,
    };

    /// <summary>
    /// Passes over namesakes that have no renderer, fail the filter or are not valid, so the result
    /// is valid or null.
    /// </summary>
    public Visual? FindNextValidRenderer() => boundsChildName == ""
        ? null
        : FindAllChildrenByName(Object, boundsChildName).Select(QualifiedRendererOf).FirstOrDefault(IsValidRenderer);

    /// <summary>The first candidate when none is valid.</summary>
    public Visual? SelectBestRenderer(IReadOnlyList<Visual> candidates) => candidates.Where(IsValidRenderer)
        .OrderBy(candidate => matchStrategy switch
        {
            MultiMatchStrategy.Largest => -candidate.Bounds.Size.Length(),
            MultiMatchStrategy.Nearest => GetCameraDistance(candidate),
            MultiMatchStrategy.MostVisible => GetScreenCenterDistance(candidate),
            _ => 0,
        })
        .Concat(candidates)
        .FirstOrDefault();

    /// <summary>
    /// Lazy, a node before its children; a search that takes the first match walks no further.
    /// </summary>
    private static IEnumerable<SceneObject> WithDescendants(SceneObject node) => node.Children.SelectMany(WithDescendants).Prepend(node);

    private Visual? QualifiedRendererOf(SceneObject? node) =>
        node != null && RendererOf(node) is { } own && MatchesRendererFilter(own) ? own : null;

    /// <summary>
    /// The searches below may return an invalid renderer; this check keeps it from the caller, who
    /// gets a valid one or null.
    /// </summary>
    private Visual? SearchValidRenderer()
    {
        Visual? found = boundsChildName == "" ? SearchAnyRenderer() : SearchNamedRenderer();
        if (found == null || IsValidRenderer(found))
            return found;
        Log.Warning($"[GuideTarget] 找到的 Renderer {found.Name} 无效，尝试继续查找...");
        return FindNextValidRenderer();
    }

    /// <summary>
    /// The marker and the target's own renderer win even when invalid, as only the filter is asked
    /// of them.
    /// </summary>
    private Visual? SearchAnyRenderer()
    {
        if (DecidingBounds is { } marker && QualifiedRendererOf(marker.Object) is { } marked)
            return marked;
        if (QualifiedRendererOf(Object) is { } own)
            return own;
        // Only here are inactive nodes and those under a canvas left out.
        IEnumerable<SceneObject> inWorld = WithDescendants(Object).Where(node => node.ActiveInHierarchy && node.RootCanvas() == null);
        // Largest sorts by the negated diagonal: 3 by 4 gives -5 and comes before 1 by 1 with
        // about -1.41.
        return SelectBestRenderer([.. inWorld.Select(QualifiedRendererOf).OfType<Visual>()]);
    }

    private Visual? SearchNamedRenderer()
    {
        // A path leads to one node, whose renderer may be invalid; a bare name already skips to
        // the first valid namesake.
        Visual? found = boundsChildName.Contains('/') ? QualifiedRendererOf(FindChildByPath(boundsChildName)) : FindNextValidRenderer();
        if (found != null)
            Log.Info($"[GuideTarget] 按路径找到: {GetFullPath(found.Object)}, bounds.size={found.Bounds.Size}");
        return found;
    }
}
