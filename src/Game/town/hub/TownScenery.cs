/*
 * Assembles the sky, the rings with their houses and the counter below them, taking names, angles
 * and tags from TownPlan. HubScenes calls the three public methods on one town object. The rings
 * lie in a space squashed by Tilt to look like circles seen at a slant, so upright pictures on
 * them are stretched back and collider heights are divided by Tilt. Things on the counter stand
 * outside that space and use their sizes as they are.
 */
namespace Game;

/// <summary>Builds what is seen of the town. Places are pixels of the screen, sizes are units of the world.</summary>
internal static class TownScenery
{
    /// <summary>How high a circle on the cork looks for its width.</summary>
    private const float Tilt = 0.74f;
    /// <summary>
    /// The pixel row on which everything on the counter stands.
    /// </summary>
    private const float CounterFoot = 2420;
    private const float CounterTagDrop = 1.42f;
    private const float HouseTagDrop = 0.32f;
    private const float ThingWidth = 2.4f;
    private const float TagHeight = 0.62f;
    private const int StillOrder = -200;
    /// <summary>
    /// The sky takes this order and the two above it: stars, clouds, bats. HatchOrder has to stay
    /// beyond them.
    /// </summary>
    private const int SkyOrder = -190;
    private const int HatchOrder = -180;
    private const int TagOrder = -30;
    /// <summary>
    /// The bottles spread from 3 below to 3 above this, -23 to -17, and so stay clear of TagOrder.
    /// </summary>
    private const int CounterOrder = -20;

    public static void AddSky(SceneObject town)
    {
        town.Stand("town/square", StillOrder);
        AddStars(town);
        foreach (int index in Enumerable.Range(0, 4))
            town.Stand($"town/cloud/{index}", SkyOrder + 1).Object.Add<CloudDriftEffect>(drift =>
            {
                drift.horizontalAmplitude = 0.9f;
                // Periods of 48, 55, 62 and 69 keep the clouds from drifting in step.
                drift.period = 48 + 7 * index;
            });
        AddBats(town);
    }

    public static void AddRings(SceneObject town)
    {
        var stage = new SceneObject("Rings", town) { LocalPosition = Sprites.WorldPoint(600, 1424), LocalScale = new Vector2(1, Tilt) };
        // AddRider picks from this list by layerIndex, so the plan must list its rings in the
        // order of their indexes, from 0.
        List<SceneObject> rings = [.. TownPlan.Current.rings.Select(ring => stage.At($"Ring {ring.layerIndex}"))];
        AddHatch(rings);
        AddHouse<GoToAlchemyObjectScript>(rings, height: 4.66f);
        AddHouse<GoToInventoryObjectScript>(rings, height: 2.62f);
        AddHouse<GoToShopObjectScript>(rings, height: 3.5f);
        AddHouse<GoToWarriorsObjectScript>(rings, height: 3.36f);
        AddHouse<GoToAchievementObjectScript>(rings, height: 2.68f);
        AddHouse<GoToGuildObjectScript>(rings, height: 3.5f);
        // Comes after the houses, because each RingLayerController collects the buildings below it
        // when it is created.
        stage.Add<RingRotationManager>().ringLayers =
        [
            .. TownPlan.Current.rings.Select(ring => rings[ring.layerIndex].Add<RingLayerController>(layer =>
            {
                layer.layerIndex = ring.layerIndex;
                layer.reactBehavior = ring.reactBehavior;
            })),
        ];
    }

    public static void AddCounter(SceneObject town)
    {
        AddThing<GoReadyObjectScript>(town, 124);
        AddThing<ReadyMagicScentObjectScript>(town, 330);
        AddThing<GoToSpriteObjectScript>(town, 1064);
        AddThing<ReadySpriteObjectScript>(town, 834, nest =>
        {
            // The set callback runs after the picture has been built, so "Icon" can be found. The
            // renderer starts empty and lies one order above the icon.
            nest.displaySpriteRenderer = nest.Object.FindDeep("Icon")!.At("Spirit", 0.02f, 1.26f).Show(null, CounterOrder + 1);
            nest.displaySpriteRenderer.Object.Add<FloatingEffect>(breath => breath.rangeY = 0.03f);
        });
        AddThing<ReadyBottleObjectScript>(town, 598, shelf =>
        {
            SceneObject group = shelf.Object.FindDeep("Icon")!.At("Bottles", y: -6);
            // The first is the large bottle in front of the shelf's icon; the three smaller ones
            // lie behind it.
            shelf.displayContainers =
            [
                AddBottle(group, 0, -0.14f, 3.66f, CounterOrder + 3), AddBottle(group, -1.32f, 0.24f, 2.5f, CounterOrder - 1),
                AddBottle(group, 1.06f, 0.3f, 2.5f, CounterOrder - 2), AddBottle(group, -0.62f, 0.44f, 2.5f, CounterOrder - 3),
            ];
        });
    }

    private static void AddStars(SceneObject town)
    {
        var twinkling = new ParticleLayer(Shape.Dot, 22, Size: (0.08f, 0.2f), Life: (2, 5))
        {
            Over = 4, Radius = (0, 4.4f), Flatten = 0.8f, FadeIn = 0.5f, FadeOut = 0.5f,
        };
        AddParticles(new SceneObject("Stars", town) { LocalPosition = Sprites.WorldPoint(300, 330) }, twinkling, "#E8EEFF", SkyOrder);
    }

    private static void AddBats(SceneObject town)
    {
        SceneObject flock = town.At("Bats");
        foreach ((float x, float y, float size) in new[] { (0f, 0f, 0.52f), (-0.62f, -0.48f, 0.36f), (0.5f, 0.48f, 0.31f) })
        {
            SpriteRenderer bat = flock.At("Bat", x, y).Show(Sprites.Get("glyph/bat"), SkyOrder + 2);
            bat.Color = "#0A1024";
            bat.Object.LocalScale = new Vector2(size);
            // The wings beat by squeezing the height to 55% and back without end. A smaller bat
            // beats faster: 0.26 seconds each way at size 0.52, 0.155 at 0.31.
            bat.Object.ScaleTo(new Vector2(size, size * 0.55f), size / 2).WithEase(Ease.InOutSine).WithLoops(-1, LoopMode.BackAndForth);
        }
        // Sits on the flock, so the bats cross the screen together and keep their formation.
        flock.Add<FlyAcrossScreen>(flight => flight.speed = 1.1f);
    }

    private static void AddParticles(SceneObject host, ParticleLayer layer, Color color, int order) => host.Add<ParticleEffect>(effect =>
    {
        effect.Preset = new ParticlePreset(layer.Over, layer) { Loops = true, Color = color };
        effect.PlaysByItself = true;
        effect.Order = order;
    });

    /// <summary>
    /// Built apart from the houses, as the hatch lies flat beneath them, with its own brass tag, a
    /// glow and rising sparks.
    /// </summary>
    private static void AddHatch(List<SceneObject> rings)
    {
        TownPlan.Place plan = TownPlan.Current.Of<StartGameObjectScript>();
        SceneObject body = AddRider(rings, plan);
        body.At("Icon").Show(null, HatchOrder);
        body.At("Text", y: -1.72f).Show(Sprites.Get($"town/brass-tag/{plan.label}"), TagOrder);

        SpriteRenderer light = body.At("Light").Show(Shapes.Of(Shape.Glow), HatchOrder + 1);
        light.Color = Color.Hex("#7FE3FF").WithAlpha(0.5f);
        light.Material = Assets.Get<Material>("M_Glow");
        // The body has undone the tilt, so a glow that lies on the ground needs it again: 4.4
        // wide, about 3.26 high.
        light.Object.LocalScale = new Vector2(4.4f, 4.4f * Tilt);
        light.Object.Add<SpriteAlphaBreathEffect>(breath => breath.targetAlpha = 0.1f);
        var sparks = new ParticleLayer(Shape.Dot, 12, Size: (0.08f, 0.16f), Life: (2.5f, 4))
        {
            Over = 4, Radius = (0, 1.1f), Flatten = Tilt, FadeIn = 0.2f, FadeOut = 0.5f,
            Motion = ParticleMotion.Straight, Heading = (84, 96), Speed = (0.7f, 1.3f),
        };
        AddParticles(body.At("Sparks"), sparks, "#C8F4FF", HatchOrder + 2);
        // The parent is still in the squashed space: -2.24 on screen is about -3.03 there.
        MakeTappable<StartGameObjectScript>(body.Parent!, width: 3, bottom: -2.24f / Tilt, top: 1.23f / Tilt);
    }

    private static void AddHouse<T>(List<SceneObject> rings, float height) where T : RingBuilding, new()
    {
        TownPlan.Place plan = TownPlan.Current.Of<T>();
        SceneObject body = AddRider(rings, plan);
        AddPictureAndTag(body, plan, HouseTagDrop, order: 0);
        // The button goes on the outer object, whose position gives its angle on the ring; the
        // body's own position is zero. The box reaches down past the tag, to 0.32 + 0.31 = 0.63
        // below the foot.
        MakeTappable<T>(body.Parent!, ThingWidth, bottom: -(HouseTagDrop + TagHeight / 2) / Tilt, top: height / Tilt);
    }

    /// <returns>What carries its pictures, stretched back to their own height.</returns>
    private static SceneObject AddRider(List<SceneObject> rings, TownPlan.Place plan)
    {
        (float sin, float cos) = MathF.SinCos(float.DegreesToRadians(plan.angle));
        // RingLayerController gets the angle back from this position with Atan2, so the plan's
        // angle is not handed over separately.
        SceneObject body = rings[plan.layerIndex].At(plan.id, plan.radius * cos, plan.radius * sin).At("Body");
        // 0.74 times 1 / 0.74 is 1, which gives pictures their full height.
        body.LocalScale = new Vector2(1, 1 / Tilt);
        return body;
    }

    private static void AddThing<T>(SceneObject town, float x, Action<T>? set = null) where T : BaseSceneObjectButton, new()
    {
        TownPlan.Place plan = TownPlan.Current.Of<T>();
        var thing = new SceneObject(plan.id, town) { LocalPosition = Sprites.WorldPoint(x, CounterFoot) };
        AddPictureAndTag(thing, plan, CounterTagDrop, CounterOrder);
        MakeTappable(thing, ThingWidth, bottom: -(CounterTagDrop + TagHeight / 2), top: 3.2f, set);
    }

    private static void AddPictureAndTag(SceneObject body, TownPlan.Place plan, float tagDrop, int order)
    {
        // Starts empty; the addresses of its picture, open and locked, are given to the button in
        // MakeTappable. AddCounter finds this object by its name.
        body.At("Icon").Show(null, order);
        body.At("Text", y: -tagDrop).Show(Sprites.Get($"town/tag/{plan.label}"), TagOrder);
    }

    private static void MakeTappable<T>(SceneObject target, float width, float bottom, float top, Action<T>? set = null)
        where T : BaseSceneObjectButton, new()
    {
        TownPlan.Place plan = TownPlan.Current.Of<T>();
        target.Add<BoxCollider>(box =>
        {
            box.Size = new Vector2(width, top - bottom);
            // The box is centred between its edges: from -1.73 to 3.2 it is 4.93 high and sits
            // 0.735 above the foot.
            box.Offset = new Vector2(0, (top + bottom) / 2);
        });
        target.Add<T>(button =>
        {
            button.unlockedIconAddress = plan.address;
            button.lockedIconAddress = $"{plan.address}_Locked";
            button.description = plan.description;
            // Runs last, so it can override the common values.
            set?.Invoke(button);
        });
    }

    /// <summary>
    /// Places a bottle by its foot although its picture is centred: half of 10.4 units at a scale
    /// of height / 10 is 0.52 of the height. At 3.66 high with its foot at -0.14, the centre lies
    /// at about 1.76.
    /// </summary>
    private static SpriteRenderer AddBottle(SceneObject group, float x, float foot, float height, int order)
    {
        // A bottle's picture is 10.4 units high, of which the glass takes 10.
        SceneObject bottle = group.At("Bottle", x, foot + height * 0.52f);
        bottle.LocalScale = new Vector2(height / 10);
        return bottle.Show(null, order);
    }
}
