/*
 * Lets a developer try the flights by hand. OnStart ties each key to a trial, OnStep runs the
 * trials whose key was typed, and Try guards each flight against a missing template and logs its
 * end. Start, end and burst centre come from scene objects or, failing those, from offsets to the
 * bench. Copies made by the first four trials are gathered in spawnedObjects, which the clear key
 * empties.
 */
namespace Game;

/// <summary>A developer's bench beside the fly animator: each number key sends test objects on one kind of flight.</summary>
public sealed class ObjectFlyAnimatorTester : Component
{
    private const string Label = "[ObjectFlyAnimatorTester]";
    private const string NoTemplate = $"<color=yellow>{Label}</color> 请先设置 testPrefab！";
    private const float CircleJitter = 10;

    /// <summary>
    /// May stay unset: the flight keys then only log a warning, while the clear key still works.
    /// </summary>
    public Template? testPrefab;

    /// <summary>Where one is missing, its offset from the bench holds.</summary>
    public SceneObject? startPoint, endPoint, burstCenterPoint;
    public Vector3 startOffset = new(-3, 2, 0), endOffset = new(3, -1, 0), burstCenterOffset;
    /// <summary>
    /// The single flight ignores this and sends one.
    /// </summary>
    public int spawnCount = 5;
    public float spreadRadius = 2.5f, staggerDelay = 0.05f, stayDuration = 1;
    /// <summary>
    /// Replaces the preset in the first four trials; the combined one keeps its two presets.
    /// </summary>
    public bool useCustomConfig;
    public ObjectFlyConfig customConfig = new();
    public string singleFlyKey = "1", itemDropKey = "2", collectKey = "3", treasureBurstKey = "4",
        burstThenCollectKey = "5", clearKey = "0";

    private readonly List<SceneObject> spawnedObjects = [];
    private Trial[] trials = [];

    public Vector3 StartPos => PlaceOf(startPoint, startOffset);

    public Vector3 EndPos => PlaceOf(endPoint, endOffset);

    public Vector3 BurstCenterPos => PlaceOf(burstCenterPoint, burstCenterOffset);

    private static ObjectFlyAnimator Flights => ObjectFlyAnimator.Instance;

    public Task TestSingleFly() => Try("单个物体飞行完成！", template =>
        Flights.ObjectFlyAnimationAsync(Spawn(template, StartPos), StartPos, EndPos, ConfigOr(ObjectFlyConfig.Default)));

    /// <summary>
    /// One copy is made for each place on the circle, so both lists have the same length and match
    /// by index.
    /// </summary>
    public Task TestItemDrop() => Try("道具掉落完成！", template =>
    {
        List<Vector3> places = CircleAround(EndPos);
        return Flights.MultiObjectFlyAnimationAsync(
            places.ConvertAll(_ => Spawn(template, StartPos)), StartPos, places, ConfigOr(ObjectFlyConfig.ItemDrop), staggerDelay);
    });

    /// <summary>
    /// Here the circle lies around the start, and the copies are placed on it before they set off
    /// together for the end.
    /// </summary>
    public Task TestCollect() => Try("收集动画完成！", template => Flights.CollectFlyAnimationAsync(
        CircleAround(StartPos).ConvertAll(place => Spawn(template, place)), EndPos, ConfigOr(ObjectFlyConfig.Steal), staggerDelay));

    // The animator makes these copies itself, so they report to the bench as they are made.
    public Task TestTreasureBurst() => Try("宝藏爆发完成！", template => Flights.TreasureBurstAnimationAsync(
        new Template(template.Name, copy =>
        {
            // The wrapper builds each copy with the test template and then files it, so that the
            // clear key reaches copies the bench did not create itself.
            template.Create(copy);
            spawnedObjects.Add(copy);
        }), spawnCount, StartPos, spreadRadius, ConfigOr(ObjectFlyConfig.TreasureBurst)));

    public Task TestBurstThenCollect() => Try("爆发后收集全部完成！", template =>
    {
        Log.Info($"<color=magenta>[组合动画]</color> 开始：生成位置({StartPos}) → 散开中心({BurstCenterPos}) → 停留{stayDuration}秒 → 收集目标({EndPos})");
        // These copies are not filed in spawnedObjects, as the animator destroys them after the
        // collection.
        return Flights.BurstThenCollectAnimationAsync(
            template, spawnCount, BurstCenterPos, EndPos, spreadRadius, stayDuration, ObjectFlyConfig.TreasureBurst, ObjectFlyConfig.Steal,
            onBurstComplete: () => Log.Info("<color=magenta>[组合动画]</color> 爆发阶段完成，开始停留..."), spawnPos: StartPos);
    });

    public void ClearSpawnedObjects()
    {
        spawnedObjects.ForEach(spawned => spawned.Destroy());
        // Logged before the list is emptied, or the count would be 0.
        Log.Info($"<color=cyan>[清除]</color> 已清除 {spawnedObjects.Count} 个测试物体");
        spawnedObjects.Clear();
    }

    protected override void OnStart()
    {
        // The keys are read here once, so changing a key field later has no effect.
        trials =
        [
            new(singleFlyKey, "单个物体飞行", "单个物体飞行", () => TestSingleFly().Forget()),
            new(itemDropKey, "道具掉落", "道具掉落", () => TestItemDrop().Forget()),
            new(collectKey, "收集动画", "收集动画", () => TestCollect().Forget()),
            new(treasureBurstKey, "宝藏爆发", "宝藏爆发", () => TestTreasureBurst().Forget()),
            new(burstThenCollectKey, "爆发后收集（组合）", "爆发后收集", () => TestBurstThenCollect().Forget()),
            new(clearKey, "清除测试物体", "清除物体", ClearSpawnedObjects),
        ];
        Log.Info($"<color=cyan>{Label}</color> 测试器已就绪！按键说明：\n{string.Join('\n', trials.Select(trial => $"  {trial.Key} = {trial.Help}"))}");
        if (testPrefab is null)
            Log.Warning(NoTemplate);
        DrawPlaces();
    }

    /// <summary>
    /// The keyboard is asked for only while the bench is enabled.
    /// </summary>
    protected override void OnEnabled() => App.Current.Keyboard.IsWanted = true;

    protected override void OnDisabled() => App.Current.Keyboard.IsWanted = false;

    protected override void OnStep()
    {
        // The typed text must equal the key exactly. A trial runs at most once a step, even if its
        // key was typed twice, and different keys in one step each start theirs.
        foreach (Trial trial in trials.Where(trial => App.Current.Keyboard.Changes.Any(change => change.Text == trial.Key)))
        {
            Log.Info($"<color=green>[测试]</color> 按下 {trial.Key}：{trial.Name}");
            trial.Run();
        }
    }

    /// <summary>
    /// The template is checked at each press, so one set after the start is picked up. The closing
    /// message waits for the whole flight.
    /// </summary>
    private async Task Try(string done, Func<Template, Task> flight)
    {
        if (testPrefab is null)
        {
            Log.Warning(NoTemplate);
            return;
        }
        await flight(testPrefab);
        Log.Info($"<color=cyan>[完成]</color> {done}");
    }

    /// <summary>
    /// Also falls back to the offset when the point has been destroyed.
    /// </summary>
    private Vector3 PlaceOf(SceneObject? point, Vector3 offset) => point != null ? point.Position : Object.Position + offset;

    private ObjectFlyConfig ConfigOr(ObjectFlyConfig preset) => useCustomConfig ? customConfig : preset;

    /// <summary>
    /// Five places lie 72 degrees apart, give or take 10, and at 0.7 to 1.3 times the radius: 1.75
    /// to 3.25 units for 2.5. A single one lies at the centre.
    /// </summary>
    private List<Vector3> CircleAround(Vector3 center) =>
        ObjectFlyAnimator.CalculateCirclePositions(center, spawnCount, spreadRadius, CircleJitter);

    private SceneObject Spawn(Template template, Vector3 place)
    {
        SceneObject copy = template.Create();
        copy.Position = place;
        spawnedObjects.Add(copy);
        return copy;
    }

    /// <summary>
    /// Drawn once from OnStart, so the guides do not follow points that move later.
    /// </summary>
    private void DrawPlaces()
    {
        Vector2[] places = [StartPos.AsVector2(), BurstCenterPos.AsVector2(), EndPos.AsVector2()];
        // Colours pair with places by order: green for the start, orange for the burst centre, red
        // for the end.
        foreach ((Vector2 place, Color color) in places.Zip<Vector2, Color>([new(0, 1, 0), new(1, 0.5f, 0), new(1, 0, 0)]))
        {
            DrawLine(Circle(place, 0.3f), color);
            DrawLine([place, place + new Vector2(0, 0.5f)], color);
        }
        DrawLine(places, new Color(1, 0.92156863f, 0.015686275f));
        DrawLine(Circle(places[1], spreadRadius), new Color(0, 1, 1, 0.3f));

        // The 33rd point repeats the first after a full turn, which closes the ring of 32
        // segments.
        static IEnumerable<Vector2> Circle(Vector2 center, float radius) =>
            Enumerable.Range(0, 33)
                .Select(i => center + radius * new Vector2(MathF.Cos(i * MathF.Tau / 32), MathF.Sin(i * MathF.Tau / 32)));
    }

    private void DrawLine(IEnumerable<Vector2> points, Color color) => Object.At("Guide").Add<Line>(line =>
    {
        line.Points = [.. points];
        line.Color = color;
        line.StartWidth = line.EndWidth = 0.04f;
    });

    /// <summary>
    /// Help is the wording in the list of keys, Name the one logged at a press.
    /// </summary>
    private sealed record Trial(string Key, string Help, string Name, Action Run);
}
