/*
 * Lends out scene objects by tag and takes them back for reuse. OnCreated fills one queue per
 * configured pool; SpawnFromPool takes an idle object, places it and activates it, and
 * ReturnToPool hides it, puts it under the pool and queues it again. The inPool set mirrors what
 * the queues hold, so the two must change together. A tag needs a queue, made by ExpandPool,
 * before objects can be spawned or returned.
 */
namespace Game;

/// <summary>Keeps small things that pop up often for their next use. Idle ones are its inactive children.</summary>
public sealed class UIObjectPool : Component
{
    private const int Growth = 5;
    private const float IconSize = 60;

    public List<Pool> pools = [];

    private readonly Dictionary<PoolTag, Queue<SceneObject>> poolDictionary = [];
    /// <summary>
    /// Stops an object from being queued twice, which would hand it to two users at once.
    /// </summary>
    private readonly HashSet<SceneObject> inPool = [];

    /// <summary>The pools of the four icons that fly and float over the in-run screen.</summary>
    public static List<Pool> IconPools(int initialSize = Growth) =>
    [
        Icon(PoolTag.DropItemCrystal, $"item/{Currencies.CrystalOid}", initialSize),
        Icon(PoolTag.DropItemGold, $"item/{Currencies.GoldOid}", initialSize),
        Icon(PoolTag.TreatmentIcon, "flat/health-increase #59E673", initialSize),
        Icon(PoolTag.AttackAddIcon, "flat/relic-blade #FF9A3D", initialSize),
    ];

    /// <summary>An active object of the tag, placed in the parent or, without one, in the world; null when there is no such pool.</summary>
    public SceneObject? SpawnFromPool(PoolTag tag, Vector3 position, float rotation = 0, SceneObject? parent = null)
    {
        if (QueueOf(tag) is not { } idle || Take(tag, idle) is not { } item)
            return null;
        if (parent == null)
        {
            item.Position = position;
            item.Rotation = rotation;
        }
        else
        {
            // The old place is dropped because the position given is relative to the new parent;
            // for an object with a rect it is the anchored position, and Z is ignored.
            item.SetParent(parent, keepPlace: false);
            item.LocalRotation = rotation;
            if (item.Rect != null)
                item.Rect.AnchoredPosition = new Vector2(position.X, position.Y);
            else
                item.LocalPosition = position;
        }
        // Activated last, so the object is already in place when it appears.
        item.Active = true;
        return item;
    }

    public void ReturnToPool(PoolTag tag, SceneObject? item)
    {
        // Add comes last in the test, so a null or an unknown tag never reaches the set; it
        // returns false for an object that is already idle, and the second return is ignored.
        if (QueueOf(tag) is not { } idle || item == null || !inPool.Add(item))
            return;
        item.Active = false;
        item.SetParent(Object, keepPlace: false);
        idle.Enqueue(item);
    }

    public void ExpandPool(PoolTag tag, int count)
    {
        if (pools.Find(pool => pool.Tag == tag) is not { Template: { } template })
        {
            Log.Error($"[UIObjectPool] 扩容失败：{tag} 的池或模板未配置");
            return;
        }
        // The queue has to exist first, since ReturnToPool turns away a tag without one. New
        // objects go in through that method, so they are hidden and registered like returned ones.
        poolDictionary.TryAdd(tag, []);
        for (int i = 0; i < count; i++)
            ReturnToPool(tag, template.Create(Object));
    }

    protected override void OnCreated()
    {
        foreach (Pool pool in pools)
        {
            if (pool.Template is null)
                Log.Error($"[UIObjectPool] {pool.Tag} 的池或模板未配置，已跳过");
            else
                ExpandPool(pool.Tag, pool.InitialSize);
        }
    }

    private static Pool Icon(PoolTag tag, string picture, int initialSize)
    {
        return new Pool(tag, new Template(tag.ToString(), Build), initialSize);

        void Build(SceneObject root) =>
            root.Add<Image>(image =>
            {
                image.Sprite = Sprites.Get(picture);
                image.RaycastTarget = false;
            }).Rect.Size = new Vector2(IconSize);
    }

    private SceneObject? Take(PoolTag tag, Queue<SceneObject> idle)
    {
        // Whoever returned an object may still have destroyed it.
        while (idle.TryPeek(out SceneObject? first) && first == null)
            inPool.Remove(idle.Dequeue());
        // An empty queue grows by five: one is handed out and four stay idle. If the tag has no
        // template the queue stays empty and the result is null.
        if (idle.Count == 0)
            ExpandPool(tag, Growth);
        if (idle.TryDequeue(out SceneObject? item))
            inPool.Remove(item);
        return item;
    }

    private Queue<SceneObject>? QueueOf(PoolTag tag)
    {
        if (!poolDictionary.TryGetValue(tag, out Queue<SceneObject>? idle))
            Log.Warning($"池中未找到标识为 {tag} 的对象");
        return idle;
    }

    public sealed record Pool(PoolTag Tag, Template? Template, int InitialSize);
}
