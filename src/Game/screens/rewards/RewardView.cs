namespace Game;

/// <summary>The look of a reward: a thing that floats in its own light, most often under a glass bell.</summary>
public sealed partial class RewardView : Component
{
    private const float ArrivalSeconds = 0.5f;
    private const float LiftSeconds = 0.5f;
    private const float LiftHeight = 1.6f;
    private const float BobHeight = 0.08f;
    private const float BobSeconds = 2.4f;

    private readonly List<(Visual Part, float Alpha)> fading = [];
    private readonly List<SpriteRenderer> lights = [];
    private SceneObject thing = null!;
    private SceneObject floating = null!;
    private SceneObject content = null!;
    private SceneObject? bell;
    private SpriteRenderer picture = null!;
    private Collider touch = null!;
    private float size = 1;

    public Vector3 ThingPosition => thing.Position;

    public void ShowGod(BuffType god)
    {
        Show(DungeonDropItemCtrl.GetPicture(god));
        Light(LightOf(god));
    }

    /// <summary>Makes it smaller, and moves it down by so many units, out of the way of what else is on the screen.</summary>
    public void StepAside(float scale, float down)
    {
        size = scale;
        Object.LocalPosition = new Vector3(0, -down / WorldPlaces.RewardScale, 0);
        var box = (BoxCollider)touch;
        box.Size *= scale;
        box.Offset = box.Offset * scale - new Vector2(0, down / WorldPlaces.RewardScale);
    }

    /// <summary>The bell rises, the thing swells, and all of it fades. It takes no taps from now on.</summary>
    public Task LiftAsync()
    {
        touch.Enabled = false;
        Tween.KillAll(this, complete: true);
        return Tween.Run(LiftSeconds, ShowLifted).WithEase(Ease.Linear).For(this).BoundTo(this).Completion;
    }

    /// <summary>Grows out of the ground, as new.</summary>
    public void Arrive()
    {
        touch.Enabled = true;
        Tween.KillAll(this);
        ShowLifted(0);
        ShowGrown(0);
        Tween.Run(ArrivalSeconds, ShowGrown).WithEase(Ease.OutBack).For(this).BoundTo(this);
    }

    /// <summary>Hops where it stands, to be seen.</summary>
    public void Beckon()
    {
        if (!touch.Enabled)
            return;
        Tween.KillAll(this, complete: true);
        Tween.Punch(new Vector2(0.14f), 0.4f, swell => Object.LocalScale = (Vector2.One + swell) * size / WorldPlaces.RewardScale, swings: 2)
            .Unscaled().For(this).BoundTo(this);
    }

    // It is drawn once before it starts.
    protected override void OnCreated() => ShowGrown(0);

    protected override void OnStart() => Arrive();

    protected override void OnStep() =>
        floating.LocalPosition = new Vector3(0, BobHeight * MathF.Sin(Time.UnscaledNow * MathF.Tau / BobSeconds + Object.Position.X), 0);

    public static Color LightOf(BuffType god) => god switch
    {
        BuffType.THUNDER => "#FFE066",
        BuffType.WAR => "#86B4F0",
        BuffType.HUNTER => "#FF9A40",
        BuffType.FIRE => "#FF5A3A",
        BuffType.NOURISH => "#59E6A8",
        BuffType.SPACE => "#7FA8FF",
        BuffType.CHAOS => "#C565E0",
        _ => "#F2EBDD",
    };

    private void ShowGrown(float share) => Object.LocalScale = new Vector2(size * float.Lerp(0.4f, 1, share) / WorldPlaces.RewardScale);

    private void ShowLifted(float progress)
    {
        if (fading.Count == 0)
            fading.AddRange(Object.GetAllInChildren<Visual>().Select(part => (part, part.Color.A)));
        if (bell != null)
            bell.LocalPosition = new Vector3(0, LiftHeight * Ease.OutCubic(progress), 0);
        thing.LocalScale = new Vector2(1 + 0.35f * Ease.OutCubic(progress));
        foreach ((Visual part, float alpha) in fading)
            part.Color = part.Color.WithAlpha(alpha * (1 - Ease.InQuad(progress)));
    }

    private void Show(Sprite? sprite)
    {
        picture.Sprite = sprite;
        if (sprite is not null)
            picture.Object.LocalScale = new Vector2(ThingSize / sprite.Size.X);
    }

    private void Light(Color color) => lights.ForEach(light => light.Color = color.WithAlpha(light.Color.A));
}
