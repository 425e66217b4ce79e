/*
 * Shows and ends the low-health alarm on the health bar. SetHealth decides from the current
 * values, and StartWarning and StopWarning act only on a change of state, so repeated calls do not
 * restart the sweep. ShowState then brings overlay, alarm glow and fill sprite in line with
 * IsWarning.
 */
namespace Game;

/// <summary>Turns the health bar red when little is left: a light sweeps over it, and its glow falls on all around.</summary>
public sealed class LowHealthWarningEffect : Component
{
    public const double DangerThreshold = 0.3;
    public const string WarningMaterialResource = "Shaders/UI/UILowHealthWarning/LowHealthWarning";

    private const string DangerFill = "#E0503F";
    private const float SweepStart = -0.35f;
    private const float SweepEnd = 1.35f;
    private const float SweepDuration = 0.6f;
    private const float SweepInterval = 0.9f;

    public Image fill = null!;
    public Image overlayImage = null!;
    public Image alarm = null!;

    /// <summary>
    /// Also serves as the state: the warning is on exactly while this is not null.
    /// </summary>
    private Tween? sweep;

    public bool IsWarning => sweep is not null;

    /// <summary>
    /// The limit itself is not danger: 29 of 100 warns, 30 of 100 does not. Neither does 0, nor a
    /// maximum of 0.
    /// </summary>
    private static bool IsDanger(float current, float max) => current > 0 && max > 0 && (double)current / max < DangerThreshold;

    public static LowHealthWarningEffect AddTo(Slider bar, Image alarm) => bar.Object.Add<LowHealthWarningEffect>(warning =>
    {
        warning.fill = bar.Fill!.Object.Get<Image>()!;
        warning.alarm = alarm;
        warning.overlayImage = bar.Object.Layer("LowHealthWarningOverlay").Add<Image>(overlay =>
        {
            overlay.Sprite = warning.fill.Sprite;
            overlay.Material = Assets.Get<Material>(WarningMaterialResource);
            overlay.RaycastTarget = false;
        });
        warning.overlayImage.Overrides.Set("_OverlayAlpha", 1);
        warning.overlayImage.Enabled = alarm.Enabled = false;
    });

    public void SetHealth(float current, float max)
    {
        if (IsDanger(current, max))
            StartWarning();
        else
            StopWarning();
    }

    public void StartWarning()
    {
        if (IsWarning)
            return;
        // One round lasts 0.6 s of sweep and 0.9 s of rest, and repeats without end until it is
        // killed.
        sweep = new Sequence().Append(Tween.Run(SweepDuration, ShowSweep).WithEase(Ease.Linear)).AppendInterval(SweepInterval)
            .WithLoops(-1);
        // Must follow the assignment above, because ShowState reads IsWarning.
        ShowState();
    }

    public void StopWarning()
    {
        if (sweep is null)
            return;
        sweep.Kill();
        sweep = null;
        ShowState();
    }

    /// <summary>
    /// The endless sweep is not bound to this component, so it has to be killed here.
    /// </summary>
    protected override void OnDisabled() => StopWarning();

    private void ShowState()
    {
        overlayImage.Enabled = alarm.Enabled = IsWarning;
        Vector2 size = fill.Object.Parent!.Rect!.Size;
        fill.Sprite = Sprites.Get($"ui/bar/fill/{(IsWarning ? DangerFill : HealthDisplay.HealthyFill)}", size.X, size.Y);
    }

    private void ShowSweep(float progress)
    {
        // The range passes 0 and 1 on both sides; halfway through, the sweep stands at 0.5.
        overlayImage.Overrides.Set("_SweepProgress", float.Lerp(SweepStart, SweepEnd, progress));
        // The glow rises from 0.7 to full at half the sweep and falls back to 0.7, so each round
        // joins the next without a jump.
        alarm.Color = Color.White.WithAlpha(0.7f + 0.3f * MathF.Sin(MathF.PI * progress));
    }
}
