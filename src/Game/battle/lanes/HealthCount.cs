/*
 * Compares the enemy's hit points with the last number written, late in each step, and on a fall
 * also plays a sound and fades the figure back from the loss colour.
 */
namespace Game;

/// <summary>Writes an enemy's hit points, and lets its figure flinch when they fall.</summary>
public sealed class HealthCount : Component
{
    private const float FlinchSeconds = 0.25f;

    public EnemyBasicData status = null!;
    public SpriteRenderer figure = null!;

    private WorldText text = null!;
    /// <summary>
    /// Below any real count, so the first number is written without a flinch.
    /// </summary>
    private float shown = -1;

    protected override void OnStart() => text = Object.At("Text").Print("", Lettering.Number.In(Palette.Loss), LaneOrder.Effects);

    protected override void OnLateStep()
    {
        if (status.healthPoint == shown)
            return;
        if (status.healthPoint < shown)
        {
            AudioManager.PlaySfx("Atk_Hit_Flesh", volumeScale: 0.5f);
            // A fade still running from the last hit would overwrite the new colour.
            Tween.KillAll(figure);
            figure.Color = Palette.Loss;
            figure.ColorTo(Color.White, FlinchSeconds);
        }
        shown = status.healthPoint;
        text.Text = $"{MathF.Max(0, shown):0}";
    }
}
