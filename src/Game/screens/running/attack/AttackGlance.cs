namespace Game;

/// <summary>Brings the attack plate up for a moment when a number on it rises while the desk is away, as on the map.</summary>
public sealed class AttackGlance : Component
{
    /// <summary>From where the plate lies on the desk to where it lies above the board.</summary>
    private const float Down = 288;
    private const float FadeSeconds = 0.25f;
    private const float ShownSeconds = 1.8f;

    public AttackPlate plate = null!;

    private Desk desk = null!;
    private CanvasGroup fade = null!;
    private Tween? showing;

    public static AttackGlance AddTo(SceneObject page, Desk desk)
    {
        SceneObject layer = page.Layer(nameof(AttackGlance));
        return layer.Add<AttackGlance>(glance =>
        {
            glance.plate = AttackPlate.AddTo(layer);
            glance.plate.Object.Rect!.AnchoredPosition -= new Vector2(0, Down);
            glance.desk = desk;
            glance.fade = layer.Add<CanvasGroup>(group => group.Alpha = 0);
        });
    }

    protected override void OnEnabled()
    {
        PlayerStatusController.OnAttackPowerChanged += Show;
        PlayerStatusController.OnAttackPowerMultiplierChanged += Show;
    }

    protected override void OnDisabled()
    {
        PlayerStatusController.OnAttackPowerChanged -= Show;
        PlayerStatusController.OnAttackPowerMultiplierChanged -= Show;
    }

    // The hand is dealt where it stands.
    protected override void OnStep()
    {
        if (fade.Alpha == 0 || desk.IsAway)
            return;
        showing?.Kill();
        fade.Alpha = 0;
    }

    private void Show(float result, float change)
    {
        if (change <= 0 || !desk.IsAway)
            return;
        showing?.Kill();
        showing = new Sequence().Append(fade.FadeTo(1, FadeSeconds)).AppendInterval(ShownSeconds).Append(fade.FadeTo(0, FadeSeconds))
            .Unscaled().BoundTo(this);
    }
}
