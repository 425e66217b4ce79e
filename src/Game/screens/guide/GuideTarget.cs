using System.Collections;

namespace Narrative.Guide;

/// <summary>Marks a thing on the screen that a guide can point at by its id, and knows which element frames it.</summary>
public sealed partial class GuideTarget : Component
{
    private static readonly GameLocal<Dictionary<string, List<GuideTarget>>> registry = new(() => []);

    public string targetId = "";
    public GuideBoundsType boundsType;

    /// <summary>The name or path of the descendant whose renderer frames it.</summary>
    public string boundsChildName = "";
    public RendererFilterType rendererFilter;
    public MultiMatchStrategy matchStrategy;

    // Used before any search.
    public RectNode? customUIRect;
    public Visual? customRenderer;
    public Collider? customCollider;

    private Found<GuideBounds> bounds;
    private Found<RectNode> uiRect;
    private Found<Visual> renderer;
    private Found<Collider> collider;
    private int lastChildCount;

    public bool IsUI => boundsType == GuideBoundsType.UI || boundsType == GuideBoundsType.Auto && GetUIRect() != null;

    public bool Is3D =>
        boundsType is GuideBoundsType.Renderer or GuideBoundsType.Collider || GetRenderer() != null || GetCollider() != null;

    /// <summary>The bounds marker, where the target leaves the choice of its element to one.</summary>
    private GuideBounds? DecidingBounds => boundsType == GuideBoundsType.Auto ? GetGuideBounds() : null;

    /// <summary>The earliest that is active, or else the earliest.</summary>
    public static GuideTarget? Find(string? id) =>
        FindAll(id).OrderByDescending(target => target.Object.ActiveInHierarchy).FirstOrDefault();

    public static SceneObject? ObjectOf(string id) => Find(id) is { } target ? target.Object : null;

    public static List<GuideTarget> FindAll(string? id)
    {
        if (id is null || !registry.Value.TryGetValue(id, out List<GuideTarget>? targets))
            return [];
        targets.RemoveAll(target => target == null);
        return [.. targets];
    }

    /// <summary>An object may carry several ids, each of them once.</summary>
    public static GuideTarget? Attach(
        SceneObject? host, string id,
        GuideBoundsType type = GuideBoundsType.Auto, MultiMatchStrategy strategy = MultiMatchStrategy.FirstValid)
    {
        if (host == null || id == "")
            return null;
        GuideTarget target = host.GetAll<GuideTarget>().FirstOrDefault(one => one.targetId == id) is { } known
            ? known
            : host.Add<GuideTarget>();
        target.Enabled = false;
        target.targetId = id;
        target.boundsType = type;
        target.matchStrategy = strategy;
        target.Enabled = true;
        return target;
    }

    /// <summary>Takes the id from whatever had it before.</summary>
    public static GuideTarget? AttachOnly(
        SceneObject? host, string id,
        GuideBoundsType type = GuideBoundsType.Auto, MultiMatchStrategy strategy = MultiMatchStrategy.FirstValid)
    {
        foreach (GuideTarget other in FindAll(id).Where(target => target.Object != host))
            other.Destroy();
        return Attach(host, id, type, strategy);
    }

    public static RectNode? UIRectOf(SceneObject at) => at.RootCanvas() != null ? at.Rect : null;

    /// <summary>What the object draws into the world.</summary>
    public static Visual? RendererOf(SceneObject at) => at.GetAll<Visual>().FirstOrDefault(visual => visual is not Graphic or WorldText);

    public GuideBounds? GetGuideBounds() => bounds.Get(() => Object.GetInChildren<GuideBounds>());

    public float GetExtraPadding() => GetGuideBounds() is { } marker ? marker.extraPadding : 0;

    public RectNode? GetUIRect() =>
        Resolve(GuideBoundsType.UI, customUIRect, ref uiRect, () => DecidingBounds is { } marker ? marker.GetUIRect() : UIRectOf(Object));

    public Visual? GetRenderer() => Resolve(GuideBoundsType.Renderer, customRenderer, ref renderer, SearchValidRenderer);

    public Collider? GetCollider() => Resolve(GuideBoundsType.Collider, customCollider, ref collider, () =>
        DecidingBounds is { } marker && marker.GetCollider() is { } marked ? marked : Object.GetInChildren<Collider>());

    public void ClearCache()
    {
        bounds = default;
        uiRect = default;
        renderer = default;
        collider = default;
    }

    /// <summary>For a thing that is still being put together.</summary>
    public IEnumerator GetRendererDelayed(float delay, Action<Visual?> found)
    {
        yield return Wait.Seconds(delay);
        ClearCache();
        found(GetRenderer());
    }

    protected override void OnEnabled()
    {
        if (targetId != "" && !FindAll(targetId).Contains(this) && !registry.Value.TryAdd(targetId, [this]))
            registry.Value[targetId].Add(this);
    }

    protected override void OnDisabled() => registry.Value.GetValueOrDefault(targetId)?.Remove(this);

    private T? Resolve<T>(GuideBoundsType kind, T? custom, ref Found<T> cache, Func<T?> search) where T : Component
    {
        if (boundsType != GuideBoundsType.Auto && boundsType != kind)
            return null;
        if (custom != null)
            return custom;
        if (Object.Children.Count != lastChildCount)
            ClearCache();
        lastChildCount = Object.Children.Count;
        return cache.Get(search);
    }

    /// <summary>The result of a search that is made once, even when it finds nothing.</summary>
    private struct Found<T> where T : Component
    {
        private bool wasSearched;
        private T? element;

        public T? Get(Func<T?> search)
        {
            if (!wasSearched)
                element = search();
            wasSearched = true;
            return element.IfAlive();
        }
    }
}
