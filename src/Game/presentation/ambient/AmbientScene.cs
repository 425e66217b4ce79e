/*
 * Lays out samples of the effects in a grid and drives them through a fixed run of steps, waits,
 * pictures and checks. Build gives the order; its first step calls the three SetOut methods, which
 * get their objects from Thing. Thing adds each object to the shared list, whose order decides
 * both the place in the grid and which objects the checks look at. That step has to run first,
 * because the later conditions read the list and the veil.
 */
namespace Game;

/// <summary>Every ambient effect on a thing of its own, with its name below it.</summary>
public sealed class AmbientScene : ScreenScene
{
    private const int Columns = 4;

    private readonly List<SceneObject> things = [];
    private ErosionFadeEffect veil = null!;

    protected override void Build()
    {
        Step("set them out", () =>
        {
            ShowDesk();
            SetOutMotions();
            SetOutLights();
            SetOutAnimations();
        });
        Pause(0.35f);
        Picture("ambient 1");
        // The effect sets HasAnimated and switches its object off in the same step, since
        // EffectFadeOutMode is left true here.
        Until("the veil has burnt away", () => veil.HasAnimated && !veil.Object.Active, 1);
        Pause(2.6f);
        Picture("ambient 2");
        // The test against 0 keeps two trees that do not move at all from passing as equal.
        Check("the second tree sways as the first", () => Lean("Source") != 0 && Lean("Follower") == Lean("Source"));
        Step("switch all off", () => things.ForEach(thing => thing.Active = false));
        // The first four are Wander, SpiderDrop, CloudDrift and FrameStepped, whose effects put
        // the pose back when disabled. Other effects stay where they are, so a thing set out
        // before these four would break the check.
        Check("the wanderers are back", () => things.Take(4).All(thing => thing.LocalPosition == Vector3.Zero && thing.LocalRotation == 0));
        Step("and on again", () => things.ForEach(thing => thing.Active = true));
    }

    private float Lean(string tree) => things.Find(thing => thing.Name == tree)!.LocalRotation;

    private void SetOutMotions()
    {
        Thing("Wander", "piece/dragonfly #A8CC74").Add<BackgroundRandomWanderEffect>();
        Thing("SpiderDrop", "piece/hanging-spider #C9B8F0").Add<BackgroundSpiderDropEffect>();
        Thing("CloudDrift", "piece/fluffy-cloud #C9D6DC").Add<CloudDriftEffect>(cloud => cloud.horizontalAmplitude = 0.6f);
        Thing("FrameStepped", "piece/lantern #FFD142").Add<FrameSteppedTransformEffect>();
        Thing("Floating", "land/Rock/splinter").Add<FloatingEffect>();
        Thing("Blink", "piece/eyeball #FFF3C0").Add<SpriteBlinkEffect>();
        foreach (TreeSwayEffect.SwaySyncMode mode in new[] { TreeSwayEffect.SwaySyncMode.Source, TreeSwayEffect.SwaySyncMode.Follower })
        {
            // The name is that of the enum value, "Source" or "Follower", and Lean finds the trees
            // by it.
            Thing($"{mode}", "piece/pine-tree #59B688").Add<TreeSwayEffect>(tree =>
            {
                tree.syncMode = mode;
                tree.syncGroupId = "wood";
                tree.angleAmplitude = 8;
            });
        }
        SceneObject bat = Thing("FlyAcross", "piece/bat #8FA6E4");
        bat.Add<FlyAcrossScreen>(flight =>
        {
            flight.startPoint = bat.Position - Vector3.UnitX;
            flight.endPoint = bat.Position + Vector3.UnitX;
            flight.speed = 1;
            flight.interval = 0.5f;
        });
        SceneObject reward = Thing("RewardIdle");
        // The animation looks for a child of this name when it is enabled and does nothing without
        // one, so the child is made first.
        reward.At(RewardIdleAnimation.ContentName).Show(Sprites.Get("piece/locked-chest #F6DC9A"), 1);
        reward.Add<RewardIdleAnimation>();
    }

    private void SetOutLights()
    {
        Thing("AlphaBreath", "land/Poison/wisp").Add<SpriteAlphaBreathEffect>();
        Thing("SpriteLight", "ui/glow", Assets.Get<Material>("M_Glow")).Add<SpriteLightEffect>(light => light.enableColorShift = true);
        Thing("LightFlicker").Add<GlowLight>(light => light.color = "#FFB25C").Object.Add<LightFlickerEffect>();
        Thing("UvScroll", "land/Lava/fall", Assets.Get<Material>("M_Scroll")).Add<SpriteUvScrollEffect>();
        Thing("Moon", "coin/spiral-bloom #D3DFFF", Assets.Get<Material>("M_Moon")).Add<MoonRotator>().Object.Add<MoonPhaseController>();
        // The picture and the effect share this one material, so the progress that the effect
        // writes shows on the veil.
        var mist = new Material(GameShaders.Erosion);
        veil = Thing("Erosion", "tile/fog #C9D6DC #46525C", mist).Add<ErosionFadeEffect>(erosion => erosion.material = mist);
    }

    private void SetOutAnimations()
    {
        Spinning("RandomPlayback").Add<RandomizeAnimatorPlayback>();
        Spinning("RandomStart").Add<randomStartEffect>(start => start.seed = 7);
        SceneObject stars = Thing("RandomChildren");
        // For i from -2 to 2 the stars stand at x -1, -0.5, 0, 0.5 and 1, and at y 0, -0.5, 0, 0.5
        // and 0, as -1 % 2 is -1.
        stars.Add<RandomChildActivator>(some => some.candidates =
            [.. Enumerable.Range(-2, 5).Select(i => stars.At("Star", 0.5f * i, i % 2 * 0.5f).Show(Sprites.Get("ui/glint"), 1).Object)]);
        SceneObject marsh = Thing("FaceAndGhost");
        marsh.Add<PoisonForestFaceGhostSequence>(haunt =>
        {
            haunt.faceRenderer = marsh.At("Face").Show(null, 1);
            haunt.ghostRenderer = marsh.At("Ghost").Show(null, 2);
            haunt.faceRiseFrames = Frames("face", PoisonForestFaceGhostSequence.ExpectedFaceRiseFrameCount);
            // Called this way, Reverse yields a new sequence and leaves the rise frames in their
            // order.
            haunt.faceRetreatFrames = [.. Enumerable.Reverse(haunt.faceRiseFrames)];
            haunt.ghostFrames = Frames("ghost", PoisonForestFaceGhostSequence.ExpectedGhostFrameCount);
        });

        static Sprite[] Frames(string of, int count) => [.. Enumerable.Range(0, count).Select(i => Sprites.Get($"land/Poison/{of}/{i}"))];
    }

    private SceneObject Spinning(string name)
    {
        SceneObject wheel = Thing(name, "piece/cog #F6DC9A");
        // RandomizeAnimatorPlayback plays the state "Loop" by default and does nothing if the
        // animator lacks it.
        wheel.Add<Animator>().Add("Loop", 4, done => wheel.LocalRotation = 360 * done, loops: true);
        return wheel;
    }

    private SceneObject Thing(string name, string? picture = null, Material? material = null)
    {
        // The count before adding is the index of the cell. Index 5 is column 1 and, by whole
        // division, row 1: x is -4.35 + 2.9 = -1.45 and y is 10 - 4.8 = 5.2.
        var cell = new SceneObject("Cell")
        { Position2 = new Vector2(-4.35f + things.Count % Columns * 2.9f, 10 - things.Count / Columns * 4.8f) };
        cell.At("Name", 0, -1.9f).At("Text").Print(name, Lettering.Note.Centered.OnOneLine, 5);
        SceneObject thing = cell.At(name);
        if (picture is not null)
            thing.Show(Sprites.Get(picture), 1).Material = material;
        things.Add(thing);
        return thing;
    }
}
