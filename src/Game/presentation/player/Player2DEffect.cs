/*
 * Shows the player's medallion as three stacked sprites and reacts to damage. HurtFlashCoroutine
 * blinks the hurt face over the icon, while CreatePopupDialog lets a number with the loss rise and
 * fade. Each late step compares health with the danger threshold and swaps the two faces when the
 * state changes, so the blink works in both states without knowing of them. The fields for the
 * gradient serve the edge fade in the other half of the class.
 */
using System.Collections;

namespace Game;

/// <summary>The player's medallion in a fight: blinks when a blow gets through, and shows what it cost.</summary>
public sealed partial class Player2DEffect : Component
{
    public const string Address = "PlayerFigure";

    private const int FigureOrder = RunningPanelNewCtrl.SortingOrder + 1;
    private const int NumberOrder = 70;
    private const float PauseAfterFlash = 0.1f;
    private const float NumberSeconds = 0.9f;
    private const float NumberRise = 1.7f;

    private static readonly Vector2 place = new(-3.24f, -10.53f);
    private static readonly Lettering damageLettering = Lettering.Damage.In("#FFD9D2").With(style => style with { Foot = Palette.Loss });

    public SpriteRenderer playerBGRenderer = null!;
    public SpriteRenderer playerIconRenderer = null!;
    public SpriteRenderer playerHurtRenderer = null!;
    public ParticleEffect chainBreakDamageEffect = null!;
    public float getHurtDuration = 0.3f;
    public float flashInterval = 0.05f;

    public float gradientDuration = 0.5f;
    public float resetDuration = 0.5f;
    /// <summary>
    /// The alpha and the power that the leaving edge has reached at the end of a fade.
    /// </summary>
    public int gradientTransparentAlphaValue;
    public int gradientTransparentPowerValue = 2;

    /// <summary>
    /// Tells whether the two faces are swapped at the moment.
    /// </summary>
    private bool looksHurt;
    private GradientDirection gradientDirection;
    private EdgeFade edges = EdgeFade.Opaque;

    /// <summary>
    /// Works on its own: the number is a new child object that moves, fades and destroys itself, so
    /// several can be up at once.
    /// </summary>
    public void CreatePopupDialog(int damage)
    {
        var number = new SceneObject("HurtNumber", Object)
        {
            LocalPosition = new Vector3(0.4f, 0.8f, 0), LocalRotation = 5, LocalScale = Vector2.Zero,
        };
        WorldText label = number.Add<WorldText>(text =>
        {
            text.Text = $"-{damage}";
            text.Order = NumberOrder;
        });
        damageLettering.ApplyTo(label);
        // The fade starts at 0.65 * 0.9 = 0.585 seconds and lasts 0.315, so it ends together with
        // the rise at 0.9. Destroying the number in OnKill also removes it when the sequence is
        // cut short.
        new Sequence()
            .Append(number.MoveLocalTo(number.LocalPosition + new Vector3(0, NumberRise, 0), NumberSeconds).WithEase(Ease.OutCubic))
            .Join(number.ScaleTo(1, 0.18f).WithEase(Ease.OutBack))
            .Insert(NumberSeconds * 0.65f, label.FadeTo(0, NumberSeconds * 0.35f))
            .BoundTo(number)
            .OnKill(number.Destroy);
    }

    public void PlayChainBreakDamageEffect(int damage)
    {
        chainBreakDamageEffect.Play();
        CreatePopupDialog(damage);
    }

    public IEnumerator HurtFlashCoroutine()
    {
        bool wasShown = playerHurtRenderer.Enabled;
        try
        {
            // With 0.3 and 0.05 seconds this makes about six switches. An interval of 0 would
            // never bring the timer to its end.
            for (float timer = 0; timer < getHurtDuration; timer += flashInterval)
            {
                playerHurtRenderer.Enabled = !playerHurtRenderer.Enabled;
                yield return Wait.Seconds(flashInterval);
            }
        }
        finally
        {
            // Runs also when the iterator is disposed in the middle of a blink, and an odd number
            // of switches would otherwise leave the hurt face in the wrong state.
            playerHurtRenderer.Enabled = wasShown;
        }
        yield return Wait.Seconds(PauseAfterFlash);
    }

    // Near death it wears the hurt face, and a blow blinks the other way round.
    protected override void OnLateStep()
    {
        // Without a player there is no danger. Health of exactly the threshold does not count as
        // danger either.
        bool isInDanger = PlayerStatusController.InstanceOrNull is { } player
            && player.healthPoints < player.maxHealthPoints * LowHealthWarningEffect.DangerThreshold;
        // The swap below is its own inverse, so it may run only when the state changes; run at
        // each step it would flicker.
        if (isInDanger == looksHurt)
            return;
        looksHurt = isInDanger;
        (playerIconRenderer.Sprite, playerHurtRenderer.Sprite) = (playerHurtRenderer.Sprite, playerIconRenderer.Sprite);
    }

    [Template(Address)]
    private static void Build(SceneObject root)
    {
        root.Position2 = place;
        root.Add<CameraRider>();
        root.Add<Player2DEffect>(figure =>
        {
            figure.playerBGRenderer = Picture("Shade", "ui/glow", 0);
            figure.playerBGRenderer.Color = Palette.Ink950.WithAlpha(0.5f);
            figure.playerBGRenderer.Size = new Vector2(1.8f);
            figure.playerIconRenderer = Picture("Icon", "fight/medallion", 1);
            figure.playerHurtRenderer = Picture("Hurt", "fight/medallion/hurt", 2);
            // The hurt face lies one order above the icon and covers it while enabled, so it
            // starts switched off.
            figure.playerHurtRenderer.Enabled = false;
            figure.chainBreakDamageEffect = new SceneObject("ChainBreak", root) { LocalScale = new Vector2(0.4f) }
                .Add<ParticleEffect>(burst =>
                {
                    burst.Preset = EffectPresets.Get("shatter");
                    burst.Order = NumberOrder;
                });
        });

        // Looks under the root for a child of this name and stacks the pictures by the last
        // argument.
        SpriteRenderer Picture(string name, string address, int above) =>
            root.At(name).Show(Sprites.Get(address), FigureOrder + above);
    }
}
