namespace Game;

/// <summary>
/// An enemy's picture with all that belongs to it: shadow, rays, image in the water and cracks. Its object stands at the feet and
/// breathes; below it "Body" reels from hits and "Icon" hops. Scripts change its form by giving the icon another sprite.
/// </summary>
public sealed class EnemyFigure : Component
{
    public const float MinionWidth = 4.4f;

    /// <summary>All enemies stand on one line, so far below the unit's origin.</summary>
    private const float FeetDepth = 3.07f;
    private const string Prefix = "figure/";
    private const float BreathSeconds = 2.4f;
    private const float BreathDepth = 0.02f;
    private const float SlumpDepth = 0.16f;
    private const float SlumpDegrees = 6;
    private const float RayDegreesPerSecond = 6;

    private static readonly ParticlePreset Splinters = new(
        0.1f,
        new(Shape.Glow, 1, Size: 2.5f, Life: 0.3f) { Growth = 1.8f },
        new(Shape.Shard, 26, Size: (0.2f, 0.5f), Life: (0.4f, 0.7f))
        {
            Radius = 0.5f, Speed = (5, 11), Drag = 3, Gravity = 3, FacesMotion = true, Tail = 3,
        });

    private static readonly ParticlePreset Mending = new(
        0.5f,
        new(Shape.Shard, 18, Size: (0.25f, 0.45f), Life: 0.4f)
        {
            Radius = (2.6f, 3.2f), Motion = ParticleMotion.Inward, Speed = 6, FacesMotion = true, Tail = 3, FadeIn = 0.3f, FadeOut = 0.2f,
        },
        new(Shape.Hexagon, 1, Size: 6.5f, Life: 0.5f) { Growth = 0.7f, FadeIn = 0.4f });

    public SpriteRenderer icon = null!;
    public ArmorCrackEffect cracks = null!;
    public BodyEffects bodyEffects = null!;
    public SpriteRenderer? rays;
    public SpriteRenderer? mirror;

    /// <summary>At the middle of the picture and scaled from a minion's size to its own: effects hang here.</summary>
    public SceneObject center = null!;
    public EnemyCategory category;
    public ColorType color;

    private readonly List<string> laterForms = [];
    private Sprite? dressedFor;
    private string form = "";
    private float breath;
    private int crackVariant;

    /// <summary>How far it has come out of its portal, from 0 to 1.</summary>
    public float Risen
    {
        get;
        set
        {
            field = value;
            center.LocalScale = new Vector2(icon.Sprite!.Size.X / MinionWidth * value);
            Pose();
        }
    }

    /// <summary>How far it has sunk down beaten, from 0 to 1. Its breath stops with it.</summary>
    public float Slumped { get; set; }

    public static EnemyFigure AddTo(SceneObject parent, EnemyJsonData enemy) =>
        parent.At("Figure", 0, -FeetDepth).Add<EnemyFigure>(figure => figure.Build(parent, enemy));

    /// <summary>An effect of its own that plays on the figure; with <paramref name="seconds"/> its round is not the preset's.</summary>
    public ParticleEffect AddEffect(string name, string preset, float? seconds = null)
    {
        ParticleEffect effect = center.At(name).Add<ParticleEffect>();
        effect.Preset = seconds is { } round ? EffectPresets.Get(preset, round) : EffectPresets.Get(preset);
        effect.Order = EnemyOrder.Effects;
        bodyEffects.Follow(preset, effect);
        return effect;
    }

    /// <summary>A small thing beside it, with its middle so far from the unit's origin. It rises and breathes with the figure.</summary>
    public SceneObject AddProp(string name, string key, Vector2 place)
    {
        Sprite picture = Sprites.Get(Prefix + key);
        Vector2 foot = place - picture.Bounds.Center;
        return Object.At(name, foot.X, foot.Y + FeetDepth).Show(picture, EnemyOrder.Child).Object;
    }

    /// <summary>The picture of a form that it may take in the fight.</summary>
    public Sprite AddForm(string key)
    {
        laterForms.Add(key);
        return Sprites.Get(Prefix + key);
    }

    /// <summary>Rim, eyes and aura take a colour, and all that follows the form of the picture is fitted to it.</summary>
    public void Wear(ColorType newColor)
    {
        form = FormOf(icon.Sprite!);
        color = newColor;
        dressedFor = icon.Sprite = Sprites.Get($"{Prefix}{form}/{color}");
        cracks.SetCrackSprite(Sprites.Get($"figure-cracks/{form}/{crackVariant}"));
        if (mirror != null)
            mirror.Sprite = Sprites.Get($"figure-mirror/{form}/{color}");
        if (rays != null)
            rays.Color = Palette.Of(color);
        // Asked for now, they are ready when it changes.
        laterForms.ForEach(later => Sprites.Find($"{Prefix}{later}/{color}"));
    }

    public void Crack()
    {
        cracks.ShowCrack();
        PlayInOwnColor(Splinters);
    }

    public void GatherArmor() => PlayInOwnColor(Mending);

    protected override void OnCreated()
    {
        breath = Chance.Looks.Value();
        crackVariant = Chance.Looks.Range(1, 4);
        Risen = 0;
        cracks.SetTargetRenderer(icon);
        Wear(color);
    }

    protected override void OnStep()
    {
        breath += (1 - Slumped) * Time.Delta / BreathSeconds;
        Pose();
        if (rays != null)
            rays.Object.LocalRotation += RayDegreesPerSecond * Time.Delta;
        if (mirror != null)
            mirror.Enabled = bodyEffects.Hidden < 1;
        if (!ReferenceEquals(icon.Sprite, dressedFor))
            TakeNewForm();
    }

    private void Build(SceneObject parent, EnemyJsonData enemy)
    {
        Sprite picture = Sprites.Get($"{Prefix}{enemy.oid}");
        Vector2 middle = picture.Bounds.Center;
        category = enemy.category;
        color = enemy.enemyColor;
        if (enemy.category == EnemyCategory.Boss)
            rays = Object.At("Rays", middle.X, middle.Y).Show(Sprites.Get("figure-rays"), EnemyOrder.Shadow);
        Object.At("Ground").Show(Sprites.Get($"figure-ground/{enemy.oid}"), EnemyOrder.Shadow + 1);
        if (enemy.location == EnemyLocation.Poison)
            mirror = Object.At("Mirror").Show(null, EnemyOrder.Shadow + 2);
        icon = Object.At("Body").At("Icon").Show(picture, EnemyOrder.Figure);
        cracks = icon.Object.Add<ArmorCrackEffect>();
        bodyEffects = icon.Object.Add<BodyEffects>();
        center = parent.At("Effects", middle.X, middle.Y - FeetDepth);
    }

    private string FormOf(Sprite picture) => picture.Name[Prefix.Length..].Replace($"/{color}", "");

    private void TakeNewForm()
    {
        // Where no smoke hides the change, a puff of dust does.
        if (FormOf(icon.Sprite!) != form && bodyEffects.Hidden == 0)
            ParticleEffect.PlayOnce(EffectPresets.Get("puff"), center.Position, center).Order = EnemyOrder.Effects;
        Wear(color);
    }

    private void Pose()
    {
        float height = 1 + BreathDepth * (0.5f - 0.5f * MathF.Cos(breath * MathF.Tau)) - SlumpDepth * Slumped;
        Object.LocalScale = new Vector2(Ease.OutCubic(Risen), Ease.OutBack(Risen) * height);
        icon.Object.Parent!.LocalRotation = SlumpDegrees * Slumped;
    }

    private void PlayInOwnColor(ParticlePreset preset)
    {
        preset = preset with { Color = Palette.ShineOf(color), EndColor = Palette.Of(color) };
        ParticleEffect.PlayOnce(preset, center.Position, center).Order = EnemyOrder.Effects;
    }
}
