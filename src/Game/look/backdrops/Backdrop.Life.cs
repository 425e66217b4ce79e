/*
 * Brings a backdrop to life: Wood, Valley, Marsh, Cave and Crown each dress one land, and AddPlace
 * adds what belongs to the kind of room. They put pictures, mist, lights and particles at fixed
 * pixel positions and hang effect components on them, which do the moving afterwards. Nothing is
 * kept in fields here, so values that must agree, such as the heartbeat of the valley, are shared
 * within one method.
 */
namespace Game;

/// <summary>What moves in each land and place.</summary>
public sealed partial class Backdrop
{
    private void Wood()
    {
        AddMist("#B4C6F6");
        AddAir("#BFD4FF", heading: (0, 360), speed: 0.25f, count: 18, seconds: 3);
        // Dark leaves need normal blending: added to the picture, so dark a colour would hardly
        // show. The headings lie around 260 degrees, so they fall with a slight drift to one side.
        AddParticles(600, 520, "#141D3C", 9, new ParticleLayer(Shape.Shard, 6, Size: (0.14f, 0.22f), Life: 7)
        {
            Blend = Blend.Normal, Over = 9, Radius = (1, 4), Flatten = 0.3f, Aspect = 0.7f, FadeIn = 0.1f, FadeOut = 0.2f,
            Motion = ParticleMotion.Straight, Heading = (245, 275), Speed = (0.6f, 0.9f), Rotation = (0, 360), Spin = (-120, 120),
        });
        foreach ((float x, float y,
            float size) in new[] { (300f, 930f, 0.8f), (925f, 880f, 1f), (176f, 1010f, 0.6f), (1010f, 1020f, 0.7f) })
        {
            SceneObject eyes = Put("land/Shadow/eyes", x, y).Object;
            eyes.LocalScale = new Vector2(size);
            eyes.Add<SpriteBlinkEffect>(blink => blink.doubleBlinkChance = 0.25f);
        }
        foreach ((float x, float y, float side) in new[] { (96f, 560f, 1f), (1104f, 500f, -1f) })
        {
            // The side does two jobs. As the horizontal scale, -1 mirrors the second bough so that
            // it reaches in from the other edge; times 0.4 it sets the sway offsets to 0.4 and
            // -0.4 seconds, which keeps the two out of step.
            SceneObject bough = Put("land/Shadow/bough", x, y).Object;
            bough.LocalScale = new Vector2(side, 1);
            bough.Add<TreeSwayEffect>(sway => sway.phaseOffsetSeconds = side * 0.4f);
        }
        Sway((70, 180, 270, 840), pixels: 7, perSecond: 0.45f);
        Sway((900, 160, 240, 860), pixels: 7, perSecond: 0.45f, phase: 0.36f);
        Put("land/Shadow/owl", 0, 0).Object.Add<FlyAcrossScreen>();
    }

    private void Valley()
    {
        // Seconds for one beat. The light takes the inverse, about 0.42 beats a second, while the
        // pulse shader takes the period itself; change the beat here, or the glow and the ground
        // drift apart.
        const float Heartbeat = 2.4f;
        AddMist("#FF9A5A");
        AddAir("#FF9A4A", heading: (75, 105), speed: 0.6f, count: 40);
        AddLight(610, 760, 380, "#FF8A3C", 0.2f, 1 / Heartbeat);
        Repaint((130, 1100, 940, 420), BackdropShaders.Pulse).Set("_Period", Heartbeat);
        foreach ((float x, float y) in new[] { (238f, 800f), (972f, 790f) })
        {
            SpriteRenderer fall = Put("land/Lava/fall", x, y);
            // This shader wraps the picture with fract, so an offset of 1.25 looks like 0.25 and
            // the fall can run on without an end.
            fall.Material = Assets.Get<Material>("M_Scroll");
            fall.Object.Add<SpriteUvScrollEffect>(scroll => scroll.verticalSpeed = 0.5f);
        }
        foreach ((float x, float y) in new[] { (226f, 1190f), (984f, 1176f) })
            Put("land/Lava/rock", x, y).Object.Add<FrameSteppedTransformEffect>(tremble => tremble.useUnscaledTime = true);
    }

    private void Marsh()
    {
        AddMist("#B9E07A").Object.Add<SpriteAlphaBreathEffect>(breath =>
        {
            breath.targetAlpha = 0.12f;
            breath.breathDuration = 4;
        });
        AddAir("#D8F58A", heading: (235, 305), speed: 0.25f);
        AddLight(620, 1200, 130, "#EDF9C2", 0.1f, 0.5f);
        Sway((360, 1090, 520, 200), pixels: 7, perSecond: 0.5f, waves: 7);
        foreach ((float x, float y) in new[] { (226f, 700f), (290f, 840f), (900f, 720f), (990f, 790f), (936f, 900f) })
            Put("land/Poison/wisp", x, y).Object.Add<FloatingEffect>(drift =>
            {
                drift.rangeX = 0.25f;
                drift.speedX = 0.3f;
                drift.speedY = 0.4f;
            });
        foreach ((float x, float y) in new[] { (380f, 600f), (850f, 560f) })
            Put("land/Poison/insect", x, y).Object.Add<BackgroundRandomWanderEffect>();
        // The order counts: the retreat is made from the rise, and both renderers start with the
        // first frame of their lists, so the frames have to be loaded first.
        Object.Add<PoisonForestFaceGhostSequence>(haunting =>
        {
            haunting.faceRiseFrames = Frames("face", PoisonForestFaceGhostSequence.ExpectedFaceRiseFrameCount);
            // The rise played backwards: 0, 1, 2 becomes 2, 1, 0. AsEnumerable makes sure of the
            // Reverse that yields a new sequence; the one for spans turns the array round in place
            // and returns nothing.
            haunting.faceRetreatFrames = [.. haunting.faceRiseFrames.AsEnumerable().Reverse()];
            haunting.ghostFrames = Frames("ghost", PoisonForestFaceGhostSequence.ExpectedGhostFrameCount);
            haunting.faceRenderer = Put(haunting.faceRiseFrames[0], 210, 1025);
            haunting.ghostRenderer = Put(haunting.ghostFrames[0], 210, 1025);
        });

        // Loads the pictures 0 to count - 1. A missing one does not shorten the array, because
        // Sprites.Get logs an error and gives the placeholder instead.
        static Sprite[] Frames(string name, int count) =>
            [.. Enumerable.Range(0, count).Select(i => Sprites.Get($"land/Poison/{name}/{i}"))];
    }

    private void Cave()
    {
        AddMist("#D9CCFF");
        AddAir("#E4D8FF", heading: (0, 360), speed: 0.12f);
        // The web before the way out trembles, and the bundles turn on their threads.
        Sway((400, 500, 450, 430), pixels: 1.4f, perSecond: 1.7f, waves: 1.5f);
        // The phase comes from the position, 0.5 at x 250 and about 1.92 at x 958, so that the
        // bundles do not swing together.
        foreach ((float x, float y) in new[] { (250f, 690f), (344f, 474f), (958f, 640f), (868f, 446f) })
            Sway(Zone.Around(x, y, 150, 300), pixels: 5, perSecond: 0.22f, phase: x / 500);
        foreach ((float x, float y, float size) in new[] { (176f, 486f, 1f), (1024f, 402f, -0.76f) })
        {
            SceneObject spider = Put("land/Spider/spider", x, y).Object;
            // A negative size mirrors the spider from left to right. The height takes the absolute
            // value, or -0.76 would also turn it upside down.
            spider.LocalScale = new Vector2(size, MathF.Abs(size));
            spider.Add<BackgroundSpiderDropEffect>(drop => drop.rotationWobbleAngle = 1);
        }
    }

    private void Crown()
    {
        AddMist("#E8D6B0");
        AddAir("#FFE2A0", heading: (70, 110), speed: 0.2f, count: 36);
        SpriteRenderer rays = Put("figure-rays", 610, 735);
        rays.Color = Color.Hex("#FFE2A0").WithAlpha(0.6f);
        // The rotator is not tied to a moon; here it slowly turns the rays.
        rays.Object.Add<MoonRotator>(turn => turn.rotationSpeed = 2);
        foreach ((float x, float y, float size) in new[] { (300f, 560f, 0.9f), (934f, 520f, 1.05f), (872f, 700f, 0.6f) })
        {
            SceneObject splinter = Put("land/Rock/splinter", x, y).Object;
            splinter.LocalScale = new Vector2(size);
            splinter.Add<FloatingEffect>(bob =>
            {
                bob.speedY = 0.4f;
                bob.rangeZ = 8;
                bob.speedZ = 0.3f;
            });
        }
    }

    private void AddPlace(EnemyLocation land, string place)
    {
        // The names are compared exactly, case included, and a place that is not listed gets
        // nothing extra. Only Start also depends on the land.
        switch (place)
        {
            case "Start":
                // The name of the enum member becomes part of the address, so renaming one asks
                // for another picture. Stand reckons the position from the world's origin, so the
                // layer must not be moved away from there.
                AddLayer("Front", 10).Stand($"land/{land}/front", BeforeFeetOrder);
                break;
            case "Final":
                AddAir("#FFF3D0", heading: (60, 120), speed: 0.3f, count: 30);
                AddLight(600, 960, 260, "#FFF3D0", 0.1f, 0.25f);
                GateClickCtrl.AddTo(Object);
                break;
            case "Adjust":
                AddLight(232, 1040, 260, "#FFB45A", 0.22f, 1.3f);
                // The sparks shoot upwards, between 30 and 150 degrees, and gravity bends them
                // down again within their short life.
                AddParticles(610, 1060, "#FFC27A", 1.6f, new ParticleLayer(Shape.Dot, 9, Size: 0.12f, Life: (0.4f, 0.8f))
                {
                    Motion = ParticleMotion.Straight, Heading = (30, 150), Speed = (2, 4), Gravity = 7,
                });
                break;
            case "Heal":
                // The low aspect flattens the ring, so that it spreads like a ripple on a level
                // surface.
                AddParticles(600, 1178, "#7FF0D0", 2, new ParticleLayer(Shape.Ring, 1, Size: 3, Life: 5)
                {
                    Aspect = 0.16f, Growth = 2.8f, GrowthEase = Ease.Linear, Alpha = 0.6f, FadeIn = 0.2f,
                });
                break;
            case "Trade":
                // Three lamps, each a light with a swaying zone set 20 pixels lower. Their phases,
                // 0.375, 0.75 and 1.125, follow from x, so moving a lamp also shifts its swing.
                foreach ((float x, float y) in new[] { (300f, 780f), (600f, 752f), (900f, 780f) })
                {
                    AddLight(x, y, 130, "#FFC86A", 0.22f, 0.9f);
                    Sway(Zone.Around(x, y + 20, 150, 170), pixels: 5, perSecond: 0.4f, phase: x / 800);
                }
                break;
        }
    }
}
