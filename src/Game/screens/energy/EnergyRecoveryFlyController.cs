using System.Collections;
using Contributor = Game.BattleController.ActionPointRecoveryContributor;

namespace Game;

/// <summary>A flame leaves each mark that gives energy back, rises a little and dives into the head of the energy row.</summary>
public sealed class EnergyRecoveryFlyController : Component
{
    public const string FlyerName = "EnergyRecoveryFlyer";

    // Seconds.
    private const float Stagger = 0.05f;
    private const float LiftTime = 0.099f;
    private const float DiveTime = 0.431f;
    private const float BounceCycle = 0.26f;

    // World units.
    private const float LiftDistance = 0.6f;
    private const float HoverDrift = 0.08f;
    private const float LeastTurnDistance = 0.05f;

    private const float TurnDistanceRatio = 0.08f;
    private const float DiveEasePower = 2.8f;
    private const float DiveEaseStrength = 0.82f;
    private const float FlyerScale = 1.6f;
    private const float HeadPulseScale = 1.4f;
    private const float HitFlashAlpha = 0.45f;
    private const float BounceScale = 1.05f;

    public EnergyFlameStageController bar = null!;

    private Image? hitFlash;

    /// <summary>Over at the first arrival, which makes the row bounce for so many seconds; later flames fly on.</summary>
    public IEnumerator Play(IReadOnlyList<Contributor> contributors, float bounceSeconds)
    {
        Routine? first = null;
        foreach (Contributor mark in contributors.Where(mark => mark.MarkObject != null))
        {
            Vector3 start = mark.MarkObject.Position;
            if (first is not null)
                yield return Wait.Seconds(Stagger);
            Routine flight = StartRoutine(Fly(start));
            first ??= flight;
        }
        if (first is null)
            yield break;
        yield return first;
        PlayImpactBounce(bounceSeconds);
    }

    private static SceneObject CreateFlyer(Vector3 position)
    {
        var flyer = new SceneObject(FlyerName) { Position = position };
        flyer.Add<SortingGroup>(group => group.SortingLayer = CanvasOrder.HigherLayer);
        flyer.Add<Trail>(tail => (tail.Color, tail.StartWidth, tail.Seconds) = (Palette.Gain.WithAlpha(0.6f), 0.3f, 0.12f));
        flyer.At("Flame").Show(EnergyCell.SpriteOf(LayeredCellRole.Green), 1).Object.LocalScale = new Vector2(FlyerScale);
        return flyer;
    }

    private IEnumerator Fly(Vector3 start)
    {
        Vector3 target = bar.Head.Object.Position with { Z = start.Z };
        Vector3 hover = start + LiftDistance * Vector3.UnitY;
        float overshoot = MathF.Max(LeastTurnDistance, Vector3.Distance(start, target) * TurnDistanceRatio) + HoverDrift;
        Vector3 turn = hover + overshoot * Vector3.UnitY;
        SceneObject flyer = CreateFlyer(start);
        try
        {
            yield return Glide.Over(LiftTime, progress => flyer.Position = Vector3.Lerp(start, hover, Ease.InQuad(progress)));
            yield return Glide.Over(DiveTime, progress =>
            {
                float t = float.Lerp(progress, MathF.Pow(progress, DiveEasePower), DiveEaseStrength);
                flyer.Position = Vector3.Lerp(Vector3.Lerp(hover, turn, t), Vector3.Lerp(turn, target, t), t);
            });
        }
        finally
        {
            flyer.Destroy();
        }
        PlayHeadPulse();
        PlayHitFlash();
    }

    private void PlayHeadPulse()
    {
        SceneObject head = bar.Head.Object;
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
        (hitFlash.Sprite, hitFlash.Color) = (bar.Head.Sprite, Color.White.WithAlpha(0));
        new Sequence().Append(hitFlash.FadeTo(HitFlashAlpha, 0.02f)).Append(hitFlash.FadeTo(0, 0.09f)).BoundTo(hitFlash).For(hitFlash);
    }

    private void PlayImpactBounce(float seconds)
    {
        SceneObject row = bar.Object;
        Tween.KillAll(row);
        row.LocalScale = new Vector2(BounceScale);
        var bounce = new Sequence();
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
