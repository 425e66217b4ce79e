/*
 * Lays an orb and a masked sweep of light over a strip. StartShowcase builds both, and the orb
 * begins its endless loops after the start delay. The sweep runs once, and its completion starts
 * the idle loop, which repeats it between pauses. AddSweep must run before AppendEnergySweep,
 * which needs the light and the half width it sets.
 */
namespace Game;

/// <summary>An orb that breathes and floats, and a light that sweeps across a part of the strip.</summary>
public sealed class EnergyInfusionEffect : RunningEffect
{
    private const float FallbackHalfWidth = 100;

    private Image sweep = null!;
    private float sweepHalfWidth;

    protected override void StartShowcase()
    {
        StartOrb();
        AddSweep();
        Play(AppendEnergySweep(AfterStartDelay().AppendInterval(Config.energySweepLeadDelay)).OnComplete(StartIdle));
    }

    private void StartIdle() =>
        Loop(AppendEnergySweep(new Sequence().AppendInterval(Config.energySweepIdleLeadPause)).AppendInterval(Config.energySweepIdlePause));

    private void StartOrb()
    {
        Flare orb = AddFlare(
            "EnergyOrb", Config.energyOrbPosition, Config.energyOrbSize, Config.energyFlareSprite,
            Config.energyOuterTint, Config.energyInnerTint, innerShare: 0.64f);
        var rise = new Vector2(0, MathF.Max(Config.energyOrbFloatAmplitude, 0));
        // Orb and loops start from the small, low end, so each half swing covers the full range:
        // scale 0.95 to 1.1, height -5 to 5 by default.
        orb.Root.LocalScale = new Vector2(0.95f);
        orb.Root.Rect!.AnchoredPosition = -rise;
        Play(orb.Fade.FadeTo(1, 0.22f).WithDelay(StartDelay));
        Sway(orb.Root.ScaleTo(1.1f, MathF.Max(Config.energyBreathCycleDuration / 2, 0.1f)));
        Sway(orb.Root.Rect.MoveAnchoredTo(rise, MathF.Max(Config.energyOrbFloatCycleDuration / 2, 0.1f)));
        Spin(orb.Outer, 360, Config.energyOuterRotationDuration);
        Spin(orb.Inner, -360, Config.energyInnerRotationDuration);
    }

    /// <summary>
    /// Takes half a cycle; the way back makes up the other half.
    /// </summary>
    private void Sway(Tween half) => Loop(half.WithEase(Ease.InOutSine).WithDelay(StartDelay), LoopMode.BackAndForth);

    private void AddSweep()
    {
        RectNode region = Spawn(Target.Object.Layer("SwordSweepMask")).Rect!;
        region.AnchorMin = ClampNormalized(Config.energySweepRegionMin);
        region.AnchorMax = ClampNormalized(Config.energySweepRegionMax);
        region.Object.Add<RectMask>();
        // The anchors are shares of the strip: 0.35 to 0.81 on a strip 500 wide gives 230, so the
        // light runs from -115 to 115. A region with almost no width uses 100 instead.
        float width = MathF.Abs(region.AnchorMax.X - region.AnchorMin.X) * Target.Width;
        sweepHalfWidth = width > 0.01f ? width / 2 : FallbackHalfWidth;

        sweep = AddLight(region.Object, "SweepLight", Config.energyGlowSprite, "#9DEBFF00");
        Pin(sweep.Rect, new Vector2(0.5f), Vector2.Max(new Vector2(Config.energySweepWidth, Config.energySweepHeight), new Vector2(4)));
        sweep.Object.LocalRotation = -45;
    }

    private Sequence AppendEnergySweep(Sequence sequence)
    {
        float seconds = MathF.Max(Config.energySweepDuration, 0.1f);
        float fadeOut = MathF.Min(seconds * 0.3f, 0.2f);
        // The showcase leaves the light at the right end, so it is put back before the idle loop
        // is built.
        sweep.Rect.AnchoredPosition = new Vector2(-sweepHalfWidth, 0);
        sequence
            .Append(sweep.FadeTo(0.9f, MathF.Min(seconds * 0.25f, 0.15f)))
            .Join(sweep.Rect.MoveAnchoredTo(new Vector2(sweepHalfWidth, 0), seconds).WithEase(Ease.InOutSine));
        // Counted back from the end of the move, so the light is gone just as it arrives. With
        // 0.95 seconds it fades in over 0.15 and out over the last 0.2; after an idle pause of 1.4
        // the fade out starts at 2.35 - 0.2 = 2.15.
        return sequence.Insert(sequence.Duration - fadeOut, sweep.FadeTo(0, fadeOut).WithEase(Ease.InCubic));
    }
}
