namespace Game;

/// <summary>Turns the health bar red when little is left: a light sweeps over it, and its glow falls on all around.</summary>
public sealed class LowHealthWarningEffect : Component
{
    public const double DangerThreshold = 0.3;
    public const string WarningMaterialResource = "Shaders/UI/UILowHealthWarning/LowHealthWarning";

    private const string DangerFill = "#E0503F";
    private const float SweepStart = -0.35f;
    private const float SweepEnd = 1.35f;
    private const float SweepSeconds = 0.6f;
    private const float SweepInterval = 0.9f;

    public Image fill = null!;
    public Image overlayImage = null!;
    public Image alarm = null!;

    private Tween? sweep;

    public bool IsWarning => sweep is not null;

    private static bool IsDanger(float current, float max) => current > 0 && max > 0 && (double)current / max < DangerThreshold;

    public static LowHealthWarningEffect AddTo(Slider bar, Image alarm) => bar.Object.Add<LowHealthWarningEffect>(warning =>
    {
        (warning.fill, warning.alarm) = (bar.Fill!.Object.Get<Image>()!, alarm);
        warning.overlayImage = bar.Object.Layer("LowHealthWarningOverlay").Add<Image>(overlay =>
            (overlay.Sprite, overlay.Material, overlay.RaycastTarget) = (warning.fill.Sprite, Assets.Get<Material>(WarningMaterialResource), false));
        warning.overlayImage.Overrides.Set("_OverlayAlpha", 1);
        warning.overlayImage.Enabled = alarm.Enabled = false;
    });

    public void SetHealth(float current, float max)
    {
        if (IsDanger(current, max) != IsWarning)
            Warn(!IsWarning);
    }

    protected override void OnDisabled() => Warn(false);

    private void Warn(bool isOn)
    {
        sweep?.Kill();
        sweep = isOn
            ? new Sequence().Append(Tween.Run(SweepSeconds, ShowSweep).WithEase(Ease.Linear)).AppendInterval(SweepInterval).WithLoops(-1)
            : null;
        overlayImage.Enabled = alarm.Enabled = isOn;
        Vector2 size = fill.Object.Parent!.Rect!.Size;
        fill.Sprite = Sprites.Get($"ui/bar/fill/{(isOn ? DangerFill : HealthDisplay.HealthyFill)}", size.X, size.Y);
    }

    private void ShowSweep(float progress)
    {
        overlayImage.Overrides.Set("_SweepProgress", float.Lerp(SweepStart, SweepEnd, progress));
        alarm.Color = Color.White.WithAlpha(0.7f + 0.3f * MathF.Sin(MathF.PI * progress));
    }
}
