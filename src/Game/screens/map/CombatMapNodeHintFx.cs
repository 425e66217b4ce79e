/*
 * Animates the hint that asks the player to hold a node. Create adds the component to the node,
 * with a glow and a word as further children of it; OnStep then sets their alpha and the word's
 * height from the unscaled clock, so the hint keeps moving when game time stands still. StopAll
 * removes the hints in all scenes.
 */
namespace Game;

/// <summary>A pulsing light behind a node, and over it the word that asks for a hold.</summary>
public sealed class CombatMapNodeHintFx : Component
{
    private const float GlowSize = 440;
    private const float GlowMaxAlpha = 0.65f;
    private const float GlowPulseSeconds = 0.8f;
    private const float TextMaxAlpha = 0.85f;
    private const float TextFadeSeconds = 0.5f;
    private const float TextHoldSeconds = 0.35f;
    private const float TextRestSeconds = 0.25f;
    private const float TextOffsetY = 150;
    private const float TextDriftY = 21;

    private Image glow = null!;
    private Label ghostText = null!;
    private Vector2 ghostTextBasePos;

    /// <param name="center">From the upper left of the node.</param>
    public static CombatMapNodeHintFx Create(SceneObject node, Vector2 center) => node.Add<CombatMapNodeHintFx>(hint =>
    {
        hint.glow = node.Picture("HintGlow", Zone.Around(center.X, center.Y, GlowSize, GlowSize), "ui/glow");
        hint.glow.Color = new Color(1, 0.93f, 0.75f, 0);
        // Behind the node's other children, so the light does not cover the portrait.
        hint.glow.Object.SiblingIndex = 0;
        Lettering word = Lettering.Number.At(52).In(new Color(1, 0.92f, 0.6f, 0));
        hint.ghostText = node.Label("HintText", Zone.Around(center.X, center.Y - TextOffsetY, 200, 72), word, "长按");
        hint.ghostTextBasePos = hint.ghostText.Rect.AnchoredPosition;
    });

    public static void StopAll()
    {
        foreach (CombatMapNodeHintFx hint in App.Current.Scenes.FindAll<CombatMapNodeHintFx>())
            hint.Destroy();
    }

    protected override void OnStep()
    {
        const float shownSeconds = 2 * TextFadeSeconds + TextHoldSeconds;
        // The cosine takes the alpha from 0 to 0.65 and back in 2 * 0.8 = 1.6 seconds.
        glow.Color = glow.Color.WithAlpha(GlowMaxAlpha * (1 - MathF.Cos(Time.UnscaledNow * MathF.PI / GlowPulseSeconds)) / 2);
        // The word is shown for 1.35 seconds and rests for 0.25, which gives the same 1.6 as the
        // glow. During the rest the value stays at 1.35, where the alpha is 0.
        float at = MathF.Min(shownSeconds, Time.UnscaledNow % (shownSeconds + TextRestSeconds));
        // Rises over the first half second and falls over the last: 0.5 at 0.25 and again at 1.1
        // seconds.
        float shown = MathF.Min(1, MathF.Min(at, shownSeconds - at) / TextFadeSeconds);
        ghostText.Color = ghostText.Color.WithAlpha(TextMaxAlpha * Ease.InOutSine(shown));
        ghostText.Rect.AnchoredPosition = ghostTextBasePos + new Vector2(0, TextDriftY * at / shownSeconds);
    }

    protected override void OnDestroyed()
    {
        // Both are objects of their own under the node, so they would outlive this component.
        glow.Object.Destroy();
        ghostText.Object.Destroy();
    }
}
