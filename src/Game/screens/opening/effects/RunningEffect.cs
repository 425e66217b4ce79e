namespace Game;

/// <summary>The effect of one strip while its page is open. All that it plays and adds goes when it stops.</summary>
public abstract class RunningEffect
{
    private const string LightningAdditiveMaterialPath = "M_UI_Additive";

    private readonly OpeningStoryRectLayout rest = new();
    private readonly List<Tween> tweens = [];
    private readonly List<SceneObject> spawnedObjects = [];

    /// <summary>From the start of the page.</summary>
    public float ShowcaseEnd => StartDelay + Config.GetShowcasePlaybackDuration();

    protected OpeningStoryImageEffect Config { get; private set; } = null!;

    protected RectNode Target { get; private set; } = null!;

    protected float StartDelay { get; private set; }

    protected Vector2 BasePosition => rest.anchoredPosition;

    protected Vector2 BaseScale => rest.localScale;

    public void Start(OpeningStoryImageEffect config, RectNode target, float startTime)
    {
        Config = config;
        Target = target;
        StartDelay = MathF.Max(startTime, 0) + MathF.Max(config.showcaseLeadDelay, 0);
        rest.Capture(target);
        StartShowcase();
    }

    public virtual void Stop()
    {
        tweens.ForEach(tween => tween.Kill());
        spawnedObjects.ForEach(layer => layer.Destroy());
        rest.Apply(Target);
    }

    protected abstract void StartShowcase();

    protected static float Clamp01(float value) => Math.Clamp(value, 0, 1);

    protected static Vector2 ClampNormalized(Vector2 point) => Vector2.Clamp(point, Vector2.Zero, Vector2.One);

    /// <summary>An image that adds its light to the strip and fills its parent.</summary>
    protected static Image AddLight(SceneObject parent, string name, Sprite? sprite, Color tint) => parent.Layer(name).Add<Image>(image =>
    {
        image.Sprite = sprite;
        image.Color = tint;
        image.Material = Assets.Get<Material>(LightningAdditiveMaterialPath);
        image.RaycastTarget = false;
    });

    /// <summary>Gives a rectangle a size of its own around a point of its parent, which is given in shares.</summary>
    protected static void Pin(RectNode rect, Vector2 point, Vector2 size)
    {
        rect.AnchorMin = rect.AnchorMax = ClampNormalized(point);
        rect.AnchoredPosition = Vector2.Zero;
        rect.Size = size;
    }

    protected Tween Play(Tween tween)
    {
        tweens.Add(tween);
        return tween.Unscaled().BoundTo(Target);
    }

    protected Tween Loop(Tween tween, LoopMode mode = LoopMode.Restart) => Play(tween.WithLoops(-1, mode));

    /// <summary>A sequence that begins when the showcase does.</summary>
    protected Sequence AfterStartDelay() => new Sequence().AppendInterval(StartDelay);

    protected SceneObject Spawn(SceneObject layer)
    {
        spawnedObjects.Add(layer);
        return layer;
    }

    /// <summary>Up, down and back, tilting against the rise.</summary>
    protected Sequence CreateWaveCycle(float amplitude, float tilt, float duration)
    {
        float quarter = MathF.Max(duration / 4, 0.05f);
        return new Sequence().Append(Swing(0, 1, quarter)).Append(Swing(1, -1, 2 * quarter)).Append(Swing(-1, 0, quarter));

        Tween Swing(float from, float to, float seconds) =>
            Tween.Value(from, to, seconds, swing => ShowWave(swing, amplitude, tilt)).WithEase(Ease.InOutSine);
    }

    /// <param name="swing">From −1 to 1.</param>
    protected void ShowWave(float swing, float amplitude, float tilt)
    {
        Target.AnchoredPosition = BasePosition + new Vector2(0, swing * MathF.Max(amplitude, 0));
        Target.Object.LocalRotation = rest.localRotation - swing * MathF.Max(tilt, 0);
    }

    /// <summary>Two stars on one point of the strip, unseen at first; the inner one lies between the rays of the outer.</summary>
    protected Flare AddFlare(string name, Vector2 point, float size, Sprite? sprite, Color outerTint, Color innerTint, float innerShare)
    {
        SceneObject root = Spawn(Target.Object.Layer(name));
        Pin(root.Rect!, point, new Vector2(MathF.Max(size, 8)));
        Image outer = AddLight(root, "OuterFlare", sprite, outerTint);
        Image inner = AddLight(root, "InnerFlare", sprite, innerTint);
        Pin(inner.Rect, new Vector2(0.5f), root.Rect!.Size * innerShare);
        inner.Object.LocalRotation = 45;
        return new Flare(root, root.Add<CanvasGroup>(group => group.Alpha = 0), outer.Object, inner.Object);
    }

    protected void Spin(SceneObject star, float toDegrees, float seconds) =>
        Loop(star.TurnTo(toDegrees, MathF.Max(seconds, 0.2f)).WithEase(Ease.Linear).WithDelay(StartDelay));

    protected sealed record Flare(SceneObject Root, CanvasGroup Fade, SceneObject Outer, SceneObject Inner);
}
