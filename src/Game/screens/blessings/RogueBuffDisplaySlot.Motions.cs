/*
 * Runs the slot's animations as routines on the slot itself: popping in, dissolving, and the bump
 * and floating words of an effect. PlayEffectAsync stops the previous bump and words, colours the
 * text and sparks through ColorOf, and starts Bump and FloatWords side by side. Its task ends with
 * the whole popup or, through a completion source, when the words begin to fade, which lets the
 * panel overlap effects. LayOutEffects has to come first, since it builds the label and records
 * popupRest.
 */
using System.Collections;

namespace Game;

// How a slot comes, goes and speaks.
public sealed partial class RogueBuffDisplaySlot
{
    private const float BumpPeakScale = 2;
    private const float BumpUpDuration = 0.1f;
    private const float BumpDownDuration = 0.2f;
    private const float BasePopupDuration = 1;
    private const float PopupRise = 20;
    private const float AppearDuration = 0.25f;
    private const float SettleDuration = 0.1f;
    private const float OvershootScale = 1.2f;

    private static readonly ParticlePreset Sparks = new(0.1f, new ParticleLayer(Shape.Glow, 12, new(18, 34), new(0.35f, 0.6f))
    {
        Radius = new(30, 50),
        Speed = new(260, 480),
        Drag = 4,
    });

    /// <summary>
    /// The first arm wins over the type, so a CrystalAddition that is not positive is red and not
    /// blue. Positive effects of unlisted types are white.
    /// </summary>
    public static Color ColorOf(BuffEffect effect) => effect.buffAdditionType switch
    {
        _ when !effect.isPositiveNum => new Color(1, 0.3f, 0.3f),
        BuffEffectType.AttackPowerAddition => new Color(1, 0.549f, 0.259f),
        BuffEffectType.AttackMultiplierAddition or BuffEffectType.AttackMultiplierTempAddition => new Color(1, 0.259f, 0.259f),
        BuffEffectType.CrystalAddition => new Color(0.365f, 0.678f, 0.886f),
        BuffEffectType.HealthAddition => new Color(0.2f, 0.8f, 0.2f),
        _ => Color.White,
    };

    public Task PlayAppearAnimationAsync() =>
        StartRoutine(SlotMotion.PopIn(content, OvershootScale, AppearDuration, SettleDuration)).Completion;

    /// <summary>The blessing stays unseen until the slot is filled anew.</summary>
    public Task PlayDisappearAnimationAsync()
    {
        bump?.Stop();
        popup?.Stop();
        frame.Object.Active = false;
        // A needed count of 0 shows neither pill nor dots. This and the empty tags last only
        // because Cleanup has already cleared LinkedBuff; otherwise the next late step would
        // follow the blessing's tags again.
        OnCounterChanged(0, 0);
        tagIcons.Follow([]);
        return StartRoutine(SlotMotion.Dissolve(iconImage)).Completion;
    }

    /// <summary>Takes the place of the words that are showing, whose wait ends at once.</summary>
    /// <param name="awaitFullAnimation">Otherwise it ends when the words begin to fade.</param>
    public Task PlayEffectAsync(BuffEffect buffEffect, bool awaitFullAnimation)
    {
        bump?.Stop();
        popup?.Stop();
        effectPopupText.Text = buffEffect.additionStr;
        effectPopupText.Color = ColorOf(buffEffect);
        effectParticle.Color = effectPopupText.Color;
        effectParticle.Play();
        StartRoutine(SlotMotion.Blink(flashOverlay));
        // PopIn scales content and a drag has its own preview, so in both cases only the words are
        // bumped. The choice holds for the whole bump.
        bump = StartRoutine(Bump(withIcon: !isDragging && content.LocalScale == Vector2.One));
        // Whoever waits may start the next words on this very slot, which must not happen inside a step of these.
        var release = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        popup = StartRoutine(FloatWords(effectPopupText.Object, release));
        return awaitFullAnimation || !popup.IsRunning ? popup.Completion : release.Task.OnGameThread();
    }

    private void LayOutEffects(SceneObject root)
    {
        effectParticle = root.Layer("Sparks").Add<ParticleEffect>(sparks =>
        {
            sparks.Preset = Sparks;
            sparks.IsPartOfCanvas = true;
        });
        effectPopupText = root.Label("EffectText", Zone.Whole, Lettering.Name.At(46).Outlined(7));
        // With the pivot at the left edge the words grow to the right when Bump doubles them, away
        // from the slot.
        effectPopupText.Rect.Pivot = new Vector2(0, 0.5f);
        effectPopupText.Rect.Place(Size + 24, -32, 760, 180);
        effectPopupText.Object.Add<CanvasGroup>();
        effectPopupText.Object.Active = false;
        // Read after Place, because FloatWords starts from this position and measures its rise
        // from it.
        popupRest = effectPopupText.Object.LocalPosition;
    }

    private IEnumerator Bump(bool withIcon)
    {
        // The slot that acts stands before its neighbours.
        Object.SiblingIndex = int.MaxValue;
        try
        {
            yield return Glide.Unhalted(BumpUpDuration, t => Scale(float.Lerp(1, BumpPeakScale, Ease.SmoothStep(t))));
            yield return Glide.Unhalted(BumpDownDuration, t => Scale(float.Lerp(BumpPeakScale, 1, Ease.SmoothStep(t))));
        }
        finally
        {
            // Needed for a bump that is stopped halfway, which would otherwise leave the icon and
            // words enlarged.
            Scale(1);
        }

        void Scale(float scale)
        {
            effectPopupText.Object.LocalScale = new Vector2(scale);
            bumpTarget.LocalScale = new Vector2(withIcon ? scale : 1);
        }
    }

    private IEnumerator FloatWords(SceneObject words, TaskCompletionSource release)
    {
        CanvasGroup fade = words.Get<CanvasGroup>()!;
        words.LocalPosition = popupRest;
        words.Active = true;
        try
        {
            // The three parts share BasePopupDuration: at 1 the words fade in for 0.2, stand for
            // 0.7 and fade out for 0.1, so the release comes at 0.9.
            yield return Glide.Unhalted(0.2f * BasePopupDuration, t => fade.Alpha = t);
            yield return Glide.Unhalted(0.7f * BasePopupDuration, _ => { });
            release.TrySetResult();
            yield return Glide.Unhalted(0.1f * BasePopupDuration, t =>
            {
                fade.Alpha = 1 - t;
                words.LocalPosition = popupRest + PopupRise * t * Vector3.UnitY;
            });
        }
        finally
        {
            words.Active = false;
            // Frees the waiter when the words are stopped before their fade; after a normal run
            // the result is already set and this does nothing.
            release.TrySetResult();
        }
    }
}
