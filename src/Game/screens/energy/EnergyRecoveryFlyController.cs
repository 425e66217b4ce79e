/*
 * Flies energy from the marks to the energy row and lets the row react. Play launches one flyer
 * per paying mark, each with a context that holds its route and share, and runs Fly for it
 * alongside the others. Fly moves the flyer by the built-in path or by its own motions; either way
 * the arrival is reported through the context, whose event pulses and flashes the row's head. Play
 * watches the same contexts and bounces the whole row once, at the first arrival.
 */
using System.Collections;
using Contributor = Game.BattleController.ActionPointRecoveryContributor;

namespace Game;

/// <summary>A flame leaves each mark that gives energy back, rises a little and dives into the head of the energy row.</summary>
public sealed class EnergyRecoveryFlyController : Component
{
    public const string FlyerName = "EnergyRecoveryFlyer";

    // Seconds.
    private const float Stagger = 0.05f;
    private const float FlyDuration = 0.45f;
    private const float HoverDuration = 0.08f;
    private const float ArrivalGrace = 0.25f;
    private const float BounceCycle = 0.26f;

    // World units.
    private const float LiftDistance = 0.6f;
    private const float HoverDrift = 0.08f;
    private const float LeastTurnDistance = 0.05f;

    private const float LiftDurationRatio = 0.22f;
    private const float TurnDistanceRatio = 0.08f;
    private const float DiveEasePower = 2.8f;
    private const float DiveEaseStrength = 0.82f;
    private const float FlyerScale = 1.6f;
    private const float HeadPulseScale = 1.4f;
    private const float HitFlashAlpha = 0.45f;
    private const float BounceScale = 1.05f;

    /// <summary>
    /// Must be set before Play, which takes the flight's target from its head.
    /// </summary>
    public EnergyFlameStageController bar = null!;

    /// <summary>A green flame when absent.</summary>
    public Template? energyRecoveryFlyPrefab;

    /// <summary>Without it each flyer is moved by its own <see cref="IEnergyRecoveryFlyMotion"/>.</summary>
    public bool energyRecoveryFlyUseBuiltInMotion = true;

    /// <summary>Without it a flyer stays until it removes itself or the screen goes.</summary>
    public bool energyRecoveryFlyAutoDestroy = true;

    /// <summary>
    /// Fly destroys flyers without taking them out of this list; Play sweeps it at its start, and
    /// OnDisabled destroys whatever is still listed.
    /// </summary>
    private readonly List<SceneObject> activeFlyers = [];
    private Image? hitFlash;

    /// <summary>Over at the first arrival, which makes the row bounce for so many seconds; later flames fly on.</summary>
    public IEnumerator Play(IReadOnlyList<Contributor> contributors, float gainUnits, float bounceSeconds)
    {
        activeFlyers.RemoveAll(flyer => flyer == null);
        List<(EnergyRecoveryFlyContext Context, Routine Flight)> batch = [];
        foreach ((int index, Contributor mark) in contributors.Index())
        {
            // The pause falls only between two flyers: the first leaves at once, and a mark that
            // sends none costs no time.
            if (batch.Count > 0 && Flies(mark))
                yield return Wait.Seconds(Stagger);
            // Asked again because the mark's object may have gone during the pause.
            if (!Flies(mark))
                continue;
            EnergyRecoveryFlyContext context = Launch(mark);
            context.SequenceIndex = index;
            context.SequenceCount = contributors.Count;
            // Shares follow the mark values: with a gain of 9 and marks 3, 4 and 2, the first
            // carries 3. The sum cannot be zero here, since this mark's own value is positive.
            context.SettlementUnits = gainUnits * mark.MarkValue / contributors.Sum(one => Math.Max(0, one.MarkValue));
            batch.Add((context, StartRoutine(Fly(context))));
        }
        while (!batch.Exists(flyer => flyer.Context.HasArrived))
        {
            // Ends without a bounce when nothing was launched or every flight ended unreported.
            // Arrival is tested first, so a flight that arrived and finished still counts.
            if (!batch.Exists(flyer => flyer.Flight.IsRunning))
                yield break;
            yield return null;
        }
        PlayImpactBounce(bounceSeconds);

        static bool Flies(Contributor mark) => mark.MarkObject != null && mark.MarkValue > 0;
    }

    protected override void OnDisabled()
    {
        foreach (SceneObject flyer in activeFlyers)
            flyer.Destroy();
        activeFlyers.Clear();
    }

    private static SceneObject CreateFlyer(Vector3 position)
    {
        var flyer = new SceneObject(FlyerName) { Position = position };
        flyer.Add<SortingGroup>(group => group.SortingLayer = CanvasOrder.HigherLayer);
        flyer.Add<Trail>(tail =>
        {
            tail.Color = Palette.Gain.WithAlpha(0.6f);
            tail.StartWidth = 0.3f;
            tail.Seconds = 0.12f;
        });
        flyer.At("Flame").Show(EnergyCell.SpriteOf(LayeredCellRole.Green), 1).Object.LocalScale = new Vector2(FlyerScale);
        return flyer;
    }

    /// <summary>
    /// Lifts the flame 0.6 units in 22% of its duration, then bends it over a turning point into
    /// the target. HoverDuration is added to the dive, so the whole flight takes 0.53 seconds, not
    /// 0.45. At a distance of 5 the turning point lies 0.4 + 0.08 above the hover point. The target
    /// was read at launch and is not followed if the row moves.
    /// </summary>
    private static IEnumerator RiseAndDive(EnergyRecoveryFlyContext context)
    {
        (SceneObject flyer, Vector3 start, Vector3 target) = (context.Object, context.SourceWorldPosition, context.TargetWorldPosition);
        Vector3 hover = start + LiftDistance * Vector3.UnitY;
        float overshoot = MathF.Max(LeastTurnDistance, Vector3.Distance(start, target) * TurnDistanceRatio) + HoverDrift;
        Vector3 turn = hover + overshoot * Vector3.UnitY;
        float liftTime = context.Duration * LiftDurationRatio;
        yield return Glide.Over(liftTime, progress => flyer.Position = Vector3.Lerp(start, hover, Ease.InQuad(progress)));
        yield return Glide.Over(context.Duration - liftTime + HoverDuration, progress =>
        {
            // Mixes a steady pace with a steep power curve, so the dive starts slowly and speeds
            // up: at half time t is only about 0.21. The nested Lerps below trace a curve that
            // starts at hover, is drawn towards turn and ends at target.
            float t = float.Lerp(progress, MathF.Pow(progress, DiveEasePower), DiveEaseStrength);
            flyer.Position = Vector3.Lerp(Vector3.Lerp(hover, turn, t), Vector3.Lerp(turn, target, t), t);
        });
        context.NotifyArrived();
    }

    /// <summary>A flyer that does not report its arrival is not waited for much longer than it was given.</summary>
    private static IEnumerator MoveByItself(EnergyRecoveryFlyContext context)
    {
        foreach (IEnergyRecoveryFlyMotion motion in context.Object.GetAllInChildren<IEnergyRecoveryFlyMotion>())
            motion.PlayEnergyRecoveryFly(context);
        // Gives up after 0.45 + 0.25 seconds; HasArrived then stays false, so this flyer sets off
        // no bounce.
        for (float waited = 0; !context.HasArrived && waited < context.Duration + ArrivalGrace; waited += Time.Delta)
            yield return null;
    }

    private EnergyRecoveryFlyContext Launch(Contributor mark)
    {
        Vector3 start = mark.MarkObject.Position;
        SceneObject flyer = energyRecoveryFlyPrefab is null ? CreateFlyer(start) : energyRecoveryFlyPrefab.Create();
        flyer.Position = start;
        flyer.Active = true;
        activeFlyers.Add(flyer);
        var context = flyer.GetOrAdd<EnergyRecoveryFlyContext>();
        context.SourceMarkObject = mark.MarkObject;
        context.SourceWorldPosition = start;
        context.MarkValue = mark.MarkValue;
        context.TargetRect = bar.Head.Rect;
        // Keeps the mark's depth, so the flame flies in one plane.
        context.TargetWorldPosition = bar.Head.Object.Position with { Z = start.Z };
        context.Duration = FlyDuration;
        return context;
    }

    private IEnumerator Fly(EnergyRecoveryFlyContext context)
    {
        // Subscribed before the motion starts, because a motion may report its arrival at once.
        context.Arrived += OnFlyArrived;
        try
        {
            yield return energyRecoveryFlyUseBuiltInMotion ? RiseAndDive(context) : MoveByItself(context);
        }
        finally
        {
            // Reached after a timeout too; a report that comes later no longer pulses the head.
            context.Arrived -= OnFlyArrived;
            if (energyRecoveryFlyAutoDestroy)
                context.Object.Destroy();
        }
    }

    private void OnFlyArrived(EnergyRecoveryFlyContext context)
    {
        PlayHeadPulse();
        PlayHitFlash();
    }

    private void PlayHeadPulse()
    {
        SceneObject head = bar.Head.Object;
        // Flames can land 0.05 seconds apart while a pulse takes 0.135, so the running one is
        // stopped before it can fight the new one over the scale.
        Tween.KillAll(head);
        new Sequence()
            .Append(head.ScaleTo(HeadPulseScale, 0.045f))
            .Append(head.ScaleTo(1, 0.09f).WithEase(Ease.OutSine))
            .BoundTo(head).For(head);
    }

    private void PlayHitFlash()
    {
        if (hitFlash == null)
        {
            hitFlash = bar.Head.Object.Picture("EnergyRecoveryHitFlash", Zone.Whole);
            hitFlash.Material = Assets.Get<Material>(EnergyCell.SilhouetteMaterial);
        }
        Tween.KillAll(hitFlash);
        // Copied at each hit, since the head's flame may have changed its sprite since the last.
        hitFlash.Sprite = bar.Head.Sprite;
        hitFlash.Color = Color.White.WithAlpha(0);
        new Sequence().Append(hitFlash.FadeTo(HitFlashAlpha, 0.02f)).Append(hitFlash.FadeTo(0, 0.09f)).BoundTo(hitFlash).For(hitFlash);
    }

    /// <summary>
    /// Fills the given time with cycles of 0.26 seconds and a shorter last one: 0.6 gives 0.26,
    /// 0.26 and 0.08. The shares 0.55, 0.18 and 0.27 add up to a whole cycle, so the bounce lasts
    /// as long as asked. The row starts at 1.05, later swells only to 1.0175, and each cycle ends
    /// at 1.
    /// </summary>
    private void PlayImpactBounce(float seconds)
    {
        SceneObject row = bar.Object;
        Tween.KillAll(row);
        row.LocalScale = new Vector2(BounceScale);
        var bounce = new Sequence();
        // The small threshold keeps a rounding remainder from adding a cycle of almost no length.
        for (float left = seconds; left > 0.001f; left -= BounceCycle)
        {
            float cycle = MathF.Min(BounceCycle, left);
            bounce.Append(row.ScaleTo(1, 0.55f * cycle).WithEase(Ease.OutCubic))
                .Append(row.ScaleTo(float.Lerp(1, BounceScale, 0.35f), 0.18f * cycle))
                .Append(row.ScaleTo(1, 0.27f * cycle));
        }
        bounce.BoundTo(row).For(row);
    }
}
