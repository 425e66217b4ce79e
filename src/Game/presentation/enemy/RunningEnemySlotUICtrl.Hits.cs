/*
 * Keeps the text, the bar and the reactions to hits in step. Damage to a running view goes into a
 * queue that a single routine, PresentHits, empties: it waits for the reaction to a hit, commits
 * text and bar, then takes the next. Healing goes straight to the bar, unless hits are being
 * shown, when it joins the queue behind them. The overloads differ in how they come by an impact
 * profile and in who brings the number.
 */
using System.Collections;

namespace Game;

/// <summary>Hit points. Hits are shown one at a time in their order; text and bar follow a hit when its reaction is over.</summary>
public sealed partial class RunningEnemySlotUICtrl
{
    public bool IsHitPresentationPlaying => hitPresentation is { IsRunning: true };

    public static EnemyHitReactionType ResolveDamageHitReactionType(float maxHp, float finalHp, float changeValue) =>
        ResolveDamageHitImpactProfile(maxHp, finalHp, changeValue, DamageImpactTier.Tier1).isFullHealthExecute
            ? EnemyHitReactionType.CriticalKill
            : EnemyHitReactionType.DefaultAttack;

    public void SyncHP(float maxHp, float finalHp, float changeValue, DamageImpactTier tier = DamageImpactTier.Tier1) =>
        SyncHPWithProfile(maxHp, finalHp, changeValue, ResolveDamageHitImpactProfile(maxHp, finalHp, changeValue, tier));

    public void SyncHP(float maxHp, float finalHp, float changeValue, EnemyHitReactionType hitReactionType) =>
        SyncHPWithProfile(maxHp, finalHp, changeValue, EnemyHitImpactProfile.FromLegacy(hitReactionType));

    /// <summary>Shows a change with a number of its own.</summary>
    public void SyncHPWithProfile(float maxHp, float finalHp, float changeValue, EnemyHitImpactProfile impactProfile)
    {
        void ShowNumber() => CreatePopupDialog(changeValue);

        if (changeValue < 0)
        {
            SyncDamageHP(maxHp, finalHp, changeValue, ShowNumber, impactProfile);
        }
        else if (IsHitPresentationPlaying)
        {
            // Hits that are still to be shown would overwrite anything that went ahead of them.
            EnqueueHitPresentation(new(maxHp, finalHp, changeValue, ShowNumber, EnemyHitImpactProfile.None));
        }
        else if (changeValue > 0 && IsRunning && sliderCtrl != null)
        {
            // Text and number travel as a callback, so they change when the bar calls it and not
            // ahead of it.
            sliderCtrl.UpdateHP(finalHp, maxHp, changeValue, () =>
            {
                WriteHp(maxHp, finalHp);
                ShowNumber();
            });
        }
        else
        {
            // Reached when nothing changed, or when healing finds no running view or no bar. The
            // end values are set with a change of 0 and no number is shown.
            CommitHpVisual(maxHp, finalHp, 0);
        }
    }

    public void SyncDamageHP(float maxHp, float finalHp, float changeValue, Action? damagePopupAction, DamageImpactTier tier) =>
        SyncDamageHP(maxHp, finalHp, changeValue, damagePopupAction, ResolveDamageHitImpactProfile(maxHp, finalHp, changeValue, tier));

    public void SyncDamageHP(
        float maxHp, float finalHp, float changeValue, Action? damagePopupAction, EnemyHitReactionType hitReactionType) =>
        SyncDamageHP(maxHp, finalHp, changeValue, damagePopupAction, EnemyHitImpactProfile.FromLegacy(hitReactionType));

    /// <summary>Shows a change whose number the caller brings.</summary>
    public void SyncDamageHP(float maxHp, float finalHp, float changeValue, Action? damagePopupAction, EnemyHitImpactProfile impactProfile)
    {
        if (sliderCtrl == null)
            return;
        // A view that is not running gets the end values without the queue, and the caller's
        // number action is not called.
        if (!IsRunning)
            CommitHpVisual(maxHp, finalHp, 0);
        else if (changeValue >= 0)
            CommitHpVisual(maxHp, finalHp, changeValue, damagePopupAction);
        else
            EnqueueHitPresentation(new(maxHp, finalHp, changeValue, damagePopupAction, impactProfile));
    }

    /// <summary>Ends when all hits have been shown, those that come meanwhile too, or when the view stops running.</summary>
    public Task WaitForHitPresentationCompleteAsync() => hitPresentation?.Completion ?? Task.CompletedTask;

    /// <summary>
    /// The hit points before the hit are won back by subtraction: 30 left after a change of -20
    /// gives 50.
    /// </summary>
    private static EnemyHitImpactProfile ResolveDamageHitImpactProfile(float maxHp, float finalHp, float change, DamageImpactTier tier) =>
        EnemyHitImpactProfile.FromDamage(tier, maxHp, finalHp - change, finalHp, change);

    private void EnqueueHitPresentation(PendingHitPresentation hit)
    {
        // Queued before the routine starts, so that its first turn finds the hit. A routine
        // already at work takes it on a later turn, which keeps reactions from overlapping.
        pendingHitPresentations.Enqueue(hit);
        if (!IsHitPresentationPlaying)
            hitPresentation = StartRoutine(PresentHits());
    }

    private IEnumerator PresentHits()
    {
        while (pendingHitPresentations.TryDequeue(out PendingHitPresentation hit))
        {
            if (hit.Profile.enabled)
                yield return React(hit);
            // The number has one way out: with an enabled profile it was left to the reaction
            // above, otherwise it goes along with the bar.
            CommitHpVisual(hit.MaxHp, hit.FinalHp, hit.Change, hit.Profile.enabled ? null : hit.ShowNumber);
        }
    }

    /// <summary>
    /// The last argument joins the battle effect and the number in one callback; the number does
    /// not depend on the effects controller being there.
    /// </summary>
    private Task React(PendingHitPresentation hit) => Object.GetOrAdd<EnemyHitReactionController>()
        .PlayDefaultHitReaction(spriteRenderer, uiShakeRoot, EnemyHitReactionSettings.GetHitReactionSettings(hit.Profile), () =>
        {
            if (BattleEffectController.InstanceOrNull is { } effects)
                effects.RequestEnemyHitImpact(hit.Profile);
            hit.ShowNumber?.Invoke();
        });

    private void CommitHpVisual(float maxHp, float finalHp, float changeValue, Action? onBarStart = null)
    {
        WriteHp(maxHp, finalHp);
        if (sliderCtrl != null)
            sliderCtrl.UpdateHP(finalHp, maxHp, changeValue, onBarStart);
    }

    /// <summary>
    /// Only the text is clamped: -5 of 100 reads 0/100, and 120 of 100 reads 100/100.
    /// </summary>
    private void WriteHp(float maxHp, float finalHp)
    {
        // The format "0" would round a guardian's millions to seven digits.
        if (enemyHpText != null)
            enemyHpText.Text = $"{MathF.Min(MathF.Max(finalHp, 0), maxHp):F0}/{maxHp:F0}";
        // Judged by the unrounded value: 0.4 reads as 0 in the text but does not count as beaten.
        ShowBeaten(finalHp <= 0);
    }

    private readonly record struct PendingHitPresentation(
        float MaxHp, float FinalHp, float Change, Action? ShowNumber, EnemyHitImpactProfile Profile);
}
