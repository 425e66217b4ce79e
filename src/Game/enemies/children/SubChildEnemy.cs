/*
 * Runs one summoned unit from set-up to removal. The summoner fills in the maxima, Owner and the
 * callbacks, then calls init, which finds the icon and wires the view that later hits are drawn
 * on. TakeDamage lowers healthPoints, shows the hit and, at zero or below, goes through OnDeath
 * into Vanish. From then on isDying is true while the object still stands, because Vanish waits
 * for the hit display, the dissolve and DeathAction before it destroys the object.
 */
using System.Collections;

namespace Game;

/// <summary>A summoned unit. While one stands, its parent cannot be hit.</summary>
public class SubChildEnemy : Component
{
    private const float CornerBreatheAmplitude = 0.07f;
    private const float CornerBreathePeriod = 1.4f;
    private const float CornerGap = 0.32f;
    private const float GrowSeconds = 0.35f;
    private const float NodScale = 0.8f;

    private static readonly Color HitFlashColor = new(1, 0, 0);

    public float healthPoints;

    /// <summary>Set by the summoner before <see cref="init"/>.</summary>
    public float maxHealthPoints;
    public int attackPower;
    public int armor;
    public int maxArmor;
    public ColorType color = ColorType.None;

    /// <summary>The summoner's answer to its death; runs while it dissolves.</summary>
    public Func<Task>? DeathAction;

    /// <summary>For the summoner to set and to call.</summary>
    public Func<SubChildEnemy, Task>? SkillAction;
    /// <summary>
    /// May be null: init then skips the highlight refresh, and a hit shows no popup number.
    /// </summary>
    public NormalEnemyController? Owner;

    private SceneObject? cornerOverlay;

    /// <summary>Raised once, as its death begins.</summary>
    public event Action<SubChildEnemy>? OnEnemyDied;

    public bool isDying { get; private set; }

    /// <summary>
    /// Null until init has run, and afterwards too when no child sprite is named "Icon"; flash,
    /// corners and tap target are then left out.
    /// </summary>
    public SpriteRenderer? iconRenderer { get; private set; }

    public RunningEnemySlotUICtrl? UIEffect => Object.Get<RunningEnemySlotUICtrl>();

    public void init()
    {
        // Rounds up to whole points, so 12.3 becomes 13, and the view below is given the same
        // maximum that the health is filled to.
        maxHealthPoints = EnemyBasicData.NormalizeCombatHealth(maxHealthPoints);
        RestoreFullHealth(syncUI: false);
        RecoveryArmor();
        // Has to precede the wiring of the view, which is handed the iconRenderer found here.
        SetupTapTarget();
        if (UIEffect is { } view)
        {
            view.InitChildUI(maxHealthPoints, healthPoints);
            view.WireChildHitFeedback(iconRenderer);
        }
        if (Owner != null)
            Owner.RefreshChildHighlight();
    }

    /// <summary>Grows out of the place where it was put.</summary>
    public void Appear() => GrowFrom(0);

    /// <summary>Answers a tap.</summary>
    public void Nod() => GrowFrom(NodScale);

    public void RestoreFullHealth(bool syncUI)
    {
        healthPoints = EnemyBasicData.NormalizeCombatHealth(maxHealthPoints);
        if (syncUI)
            SyncHealth();
    }

    public void RecoveryArmor() => armor = maxArmor;

    public float TakeDamage(float damage, bool showHitFeedback) => TakeDamage(damage, DamageImpactTier.Tier1, showHitFeedback);

    /// <summary>Returns the damage that was left over.</summary>
    public float TakeDamage(float damage, DamageImpactTier tier, bool showHitFeedback = true)
    {
        // A unit that is already dying absorbs nothing, so the whole blow goes back to the caller.
        if (isDying)
            return damage;
        float previous = healthPoints;
        // With 4 points left, a blow of 10 absorbs 4, takes healthPoints to -6 and returns 6 as
        // left over; the number shown is the 4.
        float absorbed = MathF.Min(damage, MathF.Max(previous, 0));
        healthPoints -= damage;
        // Comes before the death check, so that the hit is already on display when Vanish waits
        // for it to finish.
        if (showHitFeedback)
            ShowHit(previous, absorbed, tier);
        else
            SyncHealth();
        if (healthPoints > 0)
            return 0;
        float overflow = -healthPoints;
        OnDeath();
        return overflow;
    }

    public virtual void OnDeath()
    {
        if (isDying)
            return;
        // Set before the event is raised, so that a handler that hits or kills this unit again
        // changes nothing.
        isDying = true;
        SetHighlight(false);
        Guard.Run(OnEnemyDied, this);
        // Not awaited: OnDeath returns while the object is still in the scene.
        Vanish().Forget();
    }

    /// <summary>Shows or hides the red corners that mark the next target.</summary>
    public void SetHighlight(bool on)
    {
        if (on)
            EnsureCornerOverlay();
        // Still null when the corners were never shown or there is no icon.
        if (cornerOverlay != null)
            cornerOverlay.Active = on;
    }

    public Vector3 GetIconWorldCenter() =>
        iconRenderer == null ? Object.Position : new Vector3(iconRenderer.Bounds.Center, Object.Position.Z);

    public Task WaitForHitPresentationCompleteAsync() =>
        UIEffect is { } view ? view.WaitForHitPresentationCompleteAsync() : Task.CompletedTask;

    public void PlayHitFlash(int flashCount, float interval)
    {
        if (iconRenderer != null)
            iconRenderer.StartRoutine(Flash(iconRenderer));

        IEnumerator Flash(SpriteRenderer icon)
        {
            Color rest = icon.Color;
            // Even steps are red and odd steps bring back the colour read at the start. A
            // flashCount of 2 gives red, rest, red, rest, so the icon ends in its own colour.
            for (int step = 0; step < 2 * flashCount; step++)
            {
                icon.Color = step % 2 == 0 ? HitFlashColor : rest;
                yield return Wait.Seconds(interval);
            }
        }
    }

    private void GrowFrom(float scale)
    {
        Object.LocalScale = new Vector2(scale);
        Object.ScaleTo(1, GrowSeconds).WithEase(Ease.OutBack);
    }

    private void SetupTapTarget()
    {
        iconRenderer = Object.GetAllInChildren<SpriteRenderer>(includeInactive: true).Find(sprite => sprite.Name == "Icon");
        if (iconRenderer != null)
            iconRenderer.Object.GetOrAdd<ChildEnemyTapTarget>().Bind(this);
    }

    private void EnsureCornerOverlay()
    {
        // Built on first use and then kept; later calls only switch it on or off.
        if (cornerOverlay != null || iconRenderer == null)
            return;
        Rect bounds = iconRenderer.LocalBounds!.Value;
        cornerOverlay = iconRenderer.Object.At("RedCornerTarget", bounds.Center.X, bounds.Center.Y);
        SpriteRenderer corners = cornerOverlay.Show(Sprites.Get("ui/corners"), iconRenderer.Order + 1);
        corners.Mode = SpriteMode.Sliced;
        // The frame is 0.32 wider and higher than the icon, which leaves 0.16 on each side.
        corners.Size = bounds.Size + new Vector2(CornerGap);
        corners.SortingLayer = iconRenderer.SortingLayer;
        cornerOverlay.Add<RedCornerPulse>().Configure(CornerBreatheAmplitude, CornerBreathePeriod);
    }

    private void SyncHealth()
    {
        if (UIEffect is { } view)
            view.SyncHP(maxHealthPoints, healthPoints, 0);
    }

    private void ShowHit(float previous, float absorbed, DamageImpactTier tier)
    {
        if (UIEffect is not { } view)
            return;
        // The owner's view and the centre are read now, since ShowNumber may run later, when this
        // object has moved or gone.
        RunningEnemySlotUICtrl? ownerView = Owner == null ? null : Owner.EnemyEffect;
        Vector3 center = GetIconWorldCenter();
        var profile = EnemyHitImpactProfile.FromDamage(tier, maxHealthPoints, previous, healthPoints, -absorbed);
        view.SyncDamageHP(maxHealthPoints, healthPoints, -absorbed, ShowNumber, profile);
        if (absorbed > 0 && Owner != null)
            Owner.RegisterChildHitPresentation(this);

        // The number belongs to the parent's view, so that it outlives the child.
        void ShowNumber()
        {
            if (ownerView != null)
                ownerView.CreateHurtPopupAtWorldPos(center, -absorbed);
        }
    }

    private async Task Vanish()
    {
        await WaitForHitPresentationCompleteAsync();
        float seconds = BattleEffectController.InstanceOrNull is { } effects
            ? effects.summonDissolveDuration
            : DeathDissolveEffect.DefaultDuration;
        // Started here but awaited only below, so that DeathAction runs alongside it and the
        // object goes when both are done.
        Task dissolve = UIEffect is { } view ? view.DissolveAsync(iconRenderer, seconds) : Task.CompletedTask;
        if (DeathAction is not null)
            await Guard.RunAsync(DeathAction);
        await dissolve;
        Object.Destroy();
    }
}
