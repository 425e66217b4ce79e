/*
 * Plays the reveal of a hidden option on its card. Build adds the halo, shock, rim, sheen and
 * flash at zero alpha, and the methods then animate these same parts. PrepareForReveal leaves the
 * card squashed and waiting, PlayBurst runs the burst and hands over to StartAmbient, and
 * SnapToAmbient goes there directly. Each of the three starts with SetDormant, which ends the
 * running tweens, so one can cut another short.
 */
namespace UIEffects;

/// <summary>Announces a hidden option with a burst. Afterwards its card keeps a breathing halo, and a light sweeps over it.</summary>
public sealed class EventHiddenRevealFx : Component
{
    private const float HaloOutset = 26;
    private const float HaloBreathLow = 0.6f;
    private const float HaloBreathHigh = 0.95f;
    private const float HaloBreathDuration = 1.8f;
    private const float HaloBurstScale = 2.5f;
    private const float HaloImplodeDuration = 0.2f;
    private const float RimAlpha = 0.8f;
    private const float RimDistance = 2;
    private const float SheenAlpha = 0.2f;
    private const float SheenWidthRatio = 0.22f;
    private const float SheenSweepDuration = 0.9f;
    private const float SheenPeriod = 3.2f;
    private const float RevealSquashScale = 0.93f;
    private const float FlashAlpha = 0.95f;
    private const float FlashFadeDuration = 0.3f;
    private const float ShockStartScale = 0.8f;
    private const float ShockEndScale = 2.2f;
    private const float ShockAlpha = 0.9f;
    private const float ShockDuration = 0.5f;
    private const int SparkCount = 8;
    private const float SparkSize = 26;
    private const float SparkStartScale = 1.4f;
    private const float SparkDuration = 0.62f;
    private const float SparkRadiusXRatio = 0.34f;
    private const float SparkRadiusYRatio = 1.1f;
    private const float CardPunchScale = 1.09f;
    private const float CardPunchInDuration = 0.15f;
    private const float CardPunchOutDuration = 0.2f;
    private const float TitlePunchScale = 1.14f;
    private const float SettleDelay = 0.19f;
    private const float SettleDuration = 0.5f;
    private const string RevealSfx = "SFX_Upgrade_Magic";
    private const float RevealSfxVolume = 0.6f;

    private static readonly Color FlashColor = new(0.96f, 0.94f, 1);

    /// <summary>
    /// Sparks in flight; they are made anew for each burst, unlike the other parts.
    /// </summary>
    private readonly List<SceneObject> _sparks = [];
    private Label _titleText = null!;
    private Color _titleColor;
    private Image _halo = null!;
    private Image _shock = null!;
    private Image _flash = null!;
    private Image _sheen = null!;
    private Image _rim = null!;
    private Tween? _burst;
    private Tween? _breath;
    private Tween? _sweep;

    public bool IsBursting => _burst is { IsRunning: true };

    public static EventHiddenRevealFx Build(RectNode card, Color tint, Label title) => card.Object.Add<EventHiddenRevealFx>(effect =>
    {
        effect._titleText = title;
        // Remembered because the burst recolours the title; the title must have its final colour
        // before Build is called.
        effect._titleColor = title.Color;
        SceneObject behind = card.Object.Box("HiddenRevealBehind", Zone.Inset(-HaloOutset));
        // The first sibling place puts the halo and shock behind the card's other children.
        behind.SiblingIndex = 0;
        effect._halo = Unlit(behind.Trim("Halo", Zone.Whole, "event/card/halo"), tint);
        effect._shock = Unlit(behind.Trim("Shock", Zone.Whole, "event/card/halo"), Color.Lerp(tint, Color.White, 0.6f));
        effect._rim = Unlit(card.Object.Trim("HiddenRevealRim", Zone.Inset(-RimDistance), "ui/outline/30"), tint);

        SceneObject window = card.Object.Box("HiddenRevealSheen", Zone.Inset(4));
        window.Add<RectMask>(mask => mask.Softness = new Vector2(20, 0));
        effect._sheen = Unlit(window.Trim("Band", Zone.Whole, "event/card/sheen"), tint);
        // Moves the right anchor to the left edge, so that the band can be given a width of its
        // own and slid along by its position.
        effect._sheen.Rect.AnchorMax = Vector2.UnitY;
        effect._flash = Unlit(card.Object.Trim("HiddenRevealFlash", Zone.Whole, "ui/round/30"), FlashColor);
    });

    public void PrepareForReveal()
    {
        SetDormant();
        // SetDormant does not undo this scale; PlayBurst's punch or SnapToAmbient brings the card
        // back to 1.
        Object.LocalScale = new Vector2(RevealSquashScale);
    }

    public void PlayBurst()
    {
        SetDormant();
        _shock.Object.LocalScale = new Vector2(ShockStartScale);
        SetAlpha(_shock, ShockAlpha);
        SetAlpha(_flash, FlashAlpha);
        // The halo shrinks from the 2.5 that SetDormant gave it to 1 in 0.2 seconds, while the
        // card and title swell and are back by 0.35. The rim and the title's own colour come last,
        // from 0.19 to 0.69 seconds, and outlast the sparks at 0.62, so the ambient state begins
        // at 0.69.
        _burst = new Sequence()
            .Insert(0, _halo.FadeTo(1, HaloImplodeDuration * 0.8f))
            .Insert(0, _halo.Object.ScaleTo(1, HaloImplodeDuration).WithEase(Ease.OutQuint))
            .Insert(0, _shock.Object.ScaleTo(ShockEndScale, ShockDuration).WithEase(Ease.OutCubic))
            .Insert(0, _shock.FadeTo(0, ShockDuration))
            .Insert(0, _flash.FadeTo(0, FlashFadeDuration))
            .Insert(0, Punch(Object, CardPunchScale))
            .Insert(0, Punch(_titleText.Object, TitlePunchScale))
            .Insert(0, _titleText.ColorTo(FlashColor, CardPunchInDuration / 2))
            .Insert(0, SpawnSparks())
            .Insert(SettleDelay, _titleText.ColorTo(_titleColor, SettleDuration))
            .Insert(SettleDelay, _rim.FadeTo(RimAlpha, SettleDuration))
            .Unscaled().BoundTo(this).OnComplete(StartAmbient);
        AudioManager.PlaySfx(RevealSfx, volumeScale: RevealSfxVolume);
    }

    public void SnapToAmbient()
    {
        SetDormant();
        // A burst that was cut short leaves the card and title at some scale and colour on the
        // way; SetDormant does not touch these, so they are put at their ends here.
        Object.LocalScale = Vector2.One;
        _titleText.Object.LocalScale = Vector2.One;
        _titleText.Color = _titleColor;
        SetAlpha(_rim, RimAlpha);
        StartAmbient();
    }

    protected override void OnDisabled() => SetDormant();

    private static Image Unlit(Image part, Color color)
    {
        part.Color = color.WithAlpha(0);
        return part;
    }

    private static void SetAlpha(Image part, float alpha) => part.Color = part.Color.WithAlpha(alpha);

    /// <summary>
    /// Swells in 0.15 seconds and returns to 1 in 0.2, from whatever scale the target has, such as
    /// the squashed 0.93.
    /// </summary>
    private static Sequence Punch(SceneObject target, float scale) => new Sequence()
        .Append(target.ScaleTo(scale, CardPunchInDuration).WithEase(Ease.OutBack))
        .Append(target.ScaleTo(1, CardPunchOutDuration));

    /// <summary>
    /// Ends the tweens before it clears the alphas, or a running one could light a part again. The
    /// halo is left large, ready to shrink in the next burst; StartAmbient sets it back to 1.
    /// </summary>
    private void SetDormant()
    {
        _burst?.Kill();
        _breath?.Kill();
        _sweep?.Kill();
        ClearSparks();
        foreach (Image part in (Image[])[_halo, _shock, _flash, _sheen, _rim])
            SetAlpha(part, 0);
        _halo.Object.LocalScale = new Vector2(HaloBurstScale);
    }

    private Sequence SpawnSparks()
    {
        Vector2 size = Object.Rect!.Size;
        // The sparks end on an ellipse: a card of 1000 by 168 gives radii of 340 and 184.8. The
        // minimum of 40 by 20 keeps them spreading on a very small card.
        Vector2 reach = Vector2.Max(size * new Vector2(SparkRadiusXRatio, SparkRadiusYRatio), new Vector2(40, 20));
        var flights = new Sequence();
        for (int index = 0; index < SparkCount; index++)
        {
            Image spark = Object.Picture("HiddenRevealSpark", Zone.Around(size.X / 2, size.Y / 2, SparkSize, SparkSize), "event/spark");
            spark.Color = FlashColor;
            spark.Object.LocalScale = new Vector2(SparkStartScale);
            _sparks.Add(spark.Object);
            (float sin, float cos) = MathF.SinCos(index * MathF.Tau / SparkCount);
            // Eight sparks stand 45 degrees apart, the first going straight along the x axis.
            Vector2 end = spark.Rect.AnchoredPosition + reach * new Vector2(cos, sin);
            flights.Insert(0, spark.Rect.MoveAnchoredTo(end, SparkDuration).WithEase(Ease.OutQuint))
                .Insert(0, spark.Object.ScaleTo(0, SparkDuration).WithEase(Ease.InQuad))
                .Insert(0, spark.FadeTo(0, SparkDuration).WithEase(Ease.InQuad));
        }
        // All flights start together at 0, so the appended callback comes after 0.62 seconds. A
        // burst that is killed earlier is cleared by SetDormant instead.
        return flights.AppendCallback(ClearSparks);
    }

    private void ClearSparks()
    {
        _sparks.ForEach(spark => spark.Destroy());
        _sparks.Clear();
    }

    private void StartAmbient()
    {
        _halo.Object.LocalScale = Vector2.One;
        SetAlpha(_halo, HaloBreathHigh);
        // One way takes 0.9 seconds, from 0.95 down to 0.6, so a whole breath lasts 1.8.
        _breath = _halo.FadeTo(HaloBreathLow, HaloBreathDuration / 2).WithEase(Ease.InOutSine)
            .WithLoops(-1, LoopMode.BackAndForth).Unscaled();

        float width = Object.Rect!.Width;
        // The band covers 22% of the card but at least 24 units. On a card 1000 wide it is 220 and
        // runs from -220 to 1220, so it enters and leaves out of sight.
        float band = MathF.Max(SheenWidthRatio * width, 24);
        _sheen.Rect.Width = band;
        SetAlpha(_sheen, SheenAlpha);
        MoveSheen(-band);
        // Each round is a sweep of 0.9 seconds and a wait of 2.3, which makes the period of 3.2.
        _sweep = new Sequence()
            .Append(Tween.Value(-band, width + band, SheenSweepDuration, MoveSheen).WithEase(Ease.InOutSine))
            .AppendInterval(SheenPeriod - SheenSweepDuration)
            .WithLoops(-1).Unscaled().BoundTo(this);
    }

    private void MoveSheen(float x) => _sheen.Rect.AnchoredPosition = new Vector2(x, 0);
}
