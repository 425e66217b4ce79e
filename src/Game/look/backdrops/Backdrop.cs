namespace Game;

/// <summary>
/// A land or one of its places, alive: one still, opaque picture, one drifting layer of mist, and a few small things that move.
/// The templates are "BG_Shadow_Start" and so on, and "Background2DBase"; they stand at the world's origin.
/// </summary>
public sealed partial class Backdrop : Component
{
    public const string Fallback = "Background2DBase";

    private const int StillOrder = -200;
    private const int ThingsOrder = -150;
    private const int MistOrder = -120;
    private const int AirOrder = -100;
    private const int BeforeFeetOrder = -5;
    private const float RevealSeconds = 0.5f;

    private static readonly string[] places = ["Start", "Final", "Adjust", "Heal", "Trade"];

    private Sprite still = null!;
    private string[] seenSoon = [];
    private SceneObject farLayer = null!, mistLayer = null!, airLayer = null!;

    public static AssetSource Source { get; } = AssetSource.Of<Template>(() =>
        from land in Enum.GetValues<EnemyLocation>()
        from place in places
        let address = $"BG_{land}_{place}"
        select Asset.Of(address, () => new Template(address, root => root.Add<Backdrop>().Build(land, place))));

    // Not while it is built: the backdrop before it goes after that, and takes all large pictures along.
    protected override Task OnStartAsync() => Sprites.SendAheadAsync(seenSoon);

    // A room is over: its backdrop and its enemies are not needed for a long time.
    protected override void OnDestroyed() => Sprites.ReleaseLarge();

    [Template(Fallback)]
    private static void BuildFallback(SceneObject root)
    {
        Backdrop backdrop = root.Add<Backdrop>();
        backdrop.AddStill(Fallback);
        backdrop.AddMist("#7FB8B6");
        backdrop.AddAir("#CFE8E6", heading: (0, 360), speed: 0.1f);
    }

    private void Build(EnemyLocation land, string place)
    {
        AddStill($"BG_{land}_{place}");
        Action addLife = land switch
        {
            EnemyLocation.Shadow => Wood,
            EnemyLocation.Lava => Valley,
            EnemyLocation.Poison => Marsh,
            EnemyLocation.Spider => Cave,
            _ => Crown,
        };
        addLife();
        AddPlace(land, place);
        string scroll = CombatMapPanelCtrl.ScrollOf(land);
        seenSoon = place == "Trade" ? [RunningShopPanelCtrl.StallPicture, scroll] : [scroll];
        if (place == "Final")
            Reveal(from: $"BG_{land}_Start");
    }

    /// <summary>The gate takes the place of the fight's ground before the player's eyes, so that ground melts away over it.</summary>
    private void Reveal(string from)
    {
        SpriteRenderer before = Object.Stand(from, StillOrder + 1);
        before.FadeTo(0, RevealSeconds).OnComplete(() => before.Object.Destroy());
    }

    /// <summary>Of ten, from the sky to what grows before the feet: the nearer it is, the more of a shake it shows.</summary>
    private SceneObject AddLayer(string name, int number)
    {
        var layer = new SceneObject(name, Object);
        layer.Add<CameraRider>(rider => rider.share = 1 - (0.3f + 0.08f * number));
        return layer;
    }

    private void AddStill(string address)
    {
        farLayer = AddLayer("Far", 1);
        mistLayer = AddLayer("Mist", 5);
        airLayer = AddLayer("Air", 9);
        still = farLayer.Stand(address, StillOrder).Sprite!;
        // Below the picture, where the cork board usually hides it.
        SpriteRenderer floor = Put(Sprite.White, 600, 2540, StillOrder);
        floor.Color = "#0D1217";
        floor.Object.LocalScale = new Vector2(13.6f, 4.6f);
    }

    private SpriteRenderer AddMist(Color color)
    {
        SpriteRenderer mist = Put("land/mist", 600, 1010, MistOrder);
        mist.Object.SetParent(mistLayer);
        mist.Color = color.WithAlpha(0.36f);
        mist.Object.Add<CloudDriftEffect>(drift =>
        {
            drift.horizontalAmplitude = 1.25f;
            drift.period = 40;
        });
        return mist;
    }

    /// <summary>Small lights all over the scene; one in ten is large and out of focus.</summary>
    private void AddAir(Color color, Between heading, float speed, int count = 27, float seconds = 6)
    {
        var near = new ParticleLayer(Shape.Dot, count, Size: (0.08f, 0.18f), Life: (seconds * 0.6f, seconds))
        {
            Over = seconds, Radius = (1, 4.8f), Flatten = 0.8f, FadeIn = 0.35f, FadeOut = 0.45f,
            Motion = ParticleMotion.Straight, Heading = heading, Speed = (speed * 0.5f, speed * 1.3f),
        };
        ParticleLayer blurred = near with { Shape = Shape.Glow, Count = count / 9, Size = (0.5f, 0.8f), Alpha = 0.3f };
        AddParticles(600, 880, color, seconds, near, blurred).Object.SetParent(airLayer);
    }

    private ParticleEffect AddParticles(float x, float y, Color color, float seconds, params ParticleLayer[] layers) =>
        new SceneObject("Particles", farLayer) { LocalPosition = Sprites.WorldPoint(x, y) }.Add<ParticleEffect>(air =>
        {
            air.Preset = new ParticlePreset(seconds, layers) { Loops = true, Color = color };
            air.PlaysByItself = true;
            air.IsUnscaled = true;
            air.Order = AirOrder;
        });

    /// <summary>A light that flickers around a strength.</summary>
    private void AddLight(float x, float y, float radius, Color color, float strength, float perSecond)
    {
        SpriteRenderer light = Put(Shapes.Of(Shape.Glow), x, y);
        light.Color = color.WithAlpha(strength);
        light.Material = Assets.Get<Material>("M_Glow");
        light.Object.LocalScale = new Vector2(radius / 50);
        light.Object.Add<SpriteLightEffect>(flicker =>
        {
            flicker.baseAlpha = strength;
            flicker.alphaRange = strength;
            flicker.alphaSpeed = perSecond;
        });
    }

    /// <summary>Rocks what is painted in a part of the still picture from side to side, most at the part's middle.</summary>
    /// <param name="waves">How many run down it at once; with none it moves as a whole.</param>
    private void Sway(Zone part, float pixels, float perSecond, float phase = 0, float waves = 0)
    {
        ShaderValues values = Repaint(part, BackdropShaders.Sway);
        values.Set("_Reach", pixels / part.Width);
        values.Set("_Rhythm", new Vector4(perSecond, phase, waves, 0));
    }

    /// <summary>Shows a part of the still picture once more, through a shader: far cheaper than a layer of its own.</summary>
    private ShaderValues Repaint(Zone part, Shader shader)
    {
        SpriteRenderer patch = Put(still, part.X + part.Width / 2, part.Y + part.Height / 2, StillOrder + 1);
        Art.Picture whole = Art.Album.Find(still.Name)!;
        var size = new Vector2(part.Width / whole.Width, part.Height / whole.Height);
        var corner = new Vector2((part.X - whole.X) / whole.Width, 1 - (part.Y + part.Height - whole.Y) / whole.Height);
        patch.Object.Name = shader.Name;
        patch.Object.LocalScale = size;
        patch.Material = new Material(shader);
        patch.Material.Set("_Part", new Vector4(corner, size.X, size.Y));
        return patch.Material;
    }

    private SpriteRenderer Put(string address, float x, float y, int order = ThingsOrder) => Put(Sprites.Get(address), x, y, order);

    /// <summary>At a pixel of the screen, counted from its upper left.</summary>
    private SpriteRenderer Put(Sprite sprite, float x, float y, int order = ThingsOrder) =>
        new SceneObject(sprite.Name, farLayer) { LocalPosition = Sprites.WorldPoint(x, y) }.Show(sprite, order);
}
