/*
 * Holds the settings of one strip's effect and works out whether it runs and how long its showcase
 * lasts. The type picks the branch, and so the group of fields, that counts.
 * OpeningStoryPageTiming takes the enabled effects, places them by GetTimingStripIndex and sizes
 * their slot with GetShowcaseDuration. The running effects build their tweens from the same
 * fields, so a lower bound changed here must change there too, or the slot and the motion drift
 * apart.
 */
using static Game.OpeningStoryImageEffectType;

namespace Game;

/// <summary>
/// How a strip moves: first a showcase, then an idle loop. Seconds, degrees and pixels; places are shares of the strip,
/// from its lower left corner.
/// </summary>
public sealed class OpeningStoryImageEffect
{
    /// <summary>
    /// Left unset, it is None, so an effect that the content does not describe stays off.
    /// </summary>
    public OpeningStoryImageEffectType type;
    /// <summary>
    /// Lengthens the slot as well as the wait; a negative value counts as 0 there.
    /// </summary>
    public float showcaseLeadDelay;

    /// <summary>The slot, from 1, with which it starts; 0 for its strip's own.</summary>
    public int timingSlotNumber;

    // CustomClip
    public OpeningStoryClip? showcaseClip;
    /// <summary>
    /// Without a clip, or with one of no length, the strip stays as the showcase left it.
    /// </summary>
    public OpeningStoryClip? idleClip;
    /// <summary>
    /// CustomClipEffect clamps it and makes it the strip's pivot, about which the clip tilts and
    /// scales.
    /// </summary>
    public Vector2 customClipPivot = new(0.5f);

    // RoarShake
    public float roarShowcaseZoomScale = 1.2f;
    public Vector2 roarShowcaseFocusPoint = new(0.45f, 0.68f);
    public float roarShowcaseSpeedMultiplier = 1;
    public float roarShowcaseZoomInDuration = 0.5f;
    public float roarShowcaseZoomBackDuration = 0.5f;
    public float showcaseShakeDuration = 1.6f;
    public Vector2 showcaseShakeStrength = new(24, 14.5f);
    public int showcaseShakeVibrato = 14;
    public bool roarShowcasePostPauseEnabled = true;
    public float showcaseShakePause = 0.25f;
    public bool roarIdleEnabled = true;
    public float roarIdleWaveAmplitude = 2;
    public float roarIdleRotationAmplitude = 0.12f;
    public float roarIdleWaveCycleDuration = 5.5f;

    // StormWaveLightning
    public float stormShowcaseDuration = 1.4f;
    public float stormShowcaseWaveAmplitude = 4;
    public float stormShowcaseRotationAmplitude = 0.2f;
    public float stormIdleWaveCycleDuration = 4.2f;
    public float lightningFlashHalfDuration = 0.05f;
    public float lightningFlashPeakAlpha = 0.6f;
    public float lightningShowcaseFirstFlashPeakAlpha = 0.85f;
    public float lightningShowcaseFirstFlashReleaseDuration = 0.2f;
    public Color lightningFlashTint = "#D4E5FF";
    public int lightningFlashCount = 2;
    public float lightningFlashGap = 0.16f;
    public float lightningIdleLeadPause = 0.4f;
    public float lightningIdlePause = 2.4f;

    // GateZoomOut
    public float gateShowcaseStartScale = 1.2f;
    public float gateShowcaseDuration = 2.4f;
    public bool gateIdleEnabled = true;
    public float gateIdlePanAmplitude = 3;
    public float gateIdlePanCycleDuration = 5;

    // HighlightDarken
    public float highlightDarkenShowcaseDuration = 1.5f;
    public float highlightDarkenIntensity = 1;
    public float highlightDarkenMaxFactor = 0.8f;
    public float highlightDarkenMinLum = 0.3f;
    /// <summary>
    /// The effect keeps it at least 0.001 above the lower bound: with both at 0.8 the material gets
    /// 0.801.
    /// </summary>
    public float highlightDarkenMaxLum = 0.8f;
    public float highlightDarkenIdleCycleDuration = 6;
    public bool highlightDarkenImageColorBreathing;
    /// <summary>
    /// Multiplies the picture's colour at the darkest point, and only if
    /// highlightDarkenImageColorBreathing is set.
    /// </summary>
    public float highlightDarkenImageGrayFactor = 0.72f;
    public bool highlightDarkenIdleZoomEnabled;
    /// <summary>
    /// Values below 1 count as 1. The showcase zooms in to it, and the idle loop swings between it
    /// and the base scale.
    /// </summary>
    public float highlightDarkenIdleZoomScale = 1.025f;
    public float highlightDarkenIdleZoomCycleDuration = 6;

    // SwordFlare
    public Sprite? swordFlareSprite;
    public Vector2 swordFlarePosition = new(0.604f, 0.498f);
    public float swordFlareSize = 120;
    public Color swordFlareOuterTint = "#6EC4FF";
    public Color swordFlareInnerTint = "#6B93EF";
    public float swordFlareShowcaseDuration = 1.4f;
    public float swordFlareOuterRotationDuration = 3.8f;
    public float swordFlareInnerRotationDuration = 2.2f;
    public float swordFlarePeakScale = 1.3f;
    public float swordFlareIdleLeadPause = 1;
    public float swordFlareIdlePause = 1.5f;

    // EnergyInfusion
    public Sprite? energyFlareSprite;
    public Sprite? energyGlowSprite;
    public Vector2 energyOrbPosition = new(0.512f, 0.85f);
    public float energyOrbSize = 150;
    public Color energyOuterTint = "#72C9FF";
    public Color energyInnerTint = "#9A9DFF";
    /// <summary>
    /// A full breath, in and out: 2.8 gives 1.4 seconds each way.
    /// </summary>
    public float energyBreathCycleDuration = 2.8f;
    public float energyOuterRotationDuration = 5;
    public float energyInnerRotationDuration = 3.2f;
    public float energyOrbFloatAmplitude = 5;
    public float energyOrbFloatCycleDuration = 3.4f;
    /// <summary>
    /// With energySweepRegionMax it bounds the mask in which the light is seen; the width between
    /// them also sets how far the light travels.
    /// </summary>
    public Vector2 energySweepRegionMin = new(0.35f, 0.48f);
    public Vector2 energySweepRegionMax = new(0.81f, 0.63f);
    public float energySweepWidth = 38;
    public float energySweepHeight = 110;
    public float energySweepLeadDelay = 0.55f;
    public float energySweepDuration = 0.95f;
    public float energySweepIdleLeadPause = 1.4f;
    public float energySweepIdlePause = 2.4f;

    // RouteTrace
    public Sprite? routeGlowSprite;
    public Sprite? routeFlareSprite;
    /// <summary>
    /// With fewer than two points there is no route, and IsEnabled turns the effect off.
    /// </summary>
    public Vector2[] routeWaypoints = [];
    public float routeLineWidth = 10;
    public Color routeTint = "#66D8FF";
    public float routeMinAlpha = 0.16f;
    public float routeMaxAlpha = 0.58f;
    public float routeBreathCycleDuration = 2.4f;
    public float routeTravelDuration = 2.5f;
    public float routeTargetFlashDuration = 0.7f;
    public float routeIdleLeadPause = 1.5f;
    public float routeIdlePause = 2.6f;

    /// <summary>
    /// Checks only what an effect cannot do without. A disabled effect is left out of the schedule,
    /// so its slot gets no time for it.
    /// </summary>
    public bool IsEnabled => type switch
    {
        None => false,
        CustomClip => showcaseClip is not null,
        SwordFlare => swordFlareSprite is not null,
        EnergyInfusion => energyFlareSprite is not null && energyGlowSprite is not null,
        RouteTrace => routeGlowSprite is not null && routeFlareSprite is not null && routeWaypoints.Length >= 2,
        _ => true,
    };

    /// <summary>
    /// The types not named here have no switch of their own and idle whenever they are enabled.
    /// </summary>
    public bool HasIdle => IsEnabled && type switch
    {
        CustomClip => idleClip is { Duration: > 0 },
        RoarShake => roarIdleEnabled,
        GateZoomOut => gateIdleEnabled,
        _ => true,
    };

    /// <summary>
    /// Turns the slot number from 1 into an index from 0 and caps it at the last slot: for strip 1,
    /// a 0 gives 1, a 3 gives 2 and a 9 gives 3.
    /// </summary>
    public int GetTimingStripIndex(int sourceStripIndex) =>
        timingSlotNumber < 1 ? sourceStripIndex : Math.Min(timingSlotNumber, OpeningStoryPageTiming.SlotCount) - 1;

    /// <summary>
    /// The lower bounds keep zero or negative settings from giving an empty showcase. With the
    /// defaults RoarShake takes 0.5 + 1.6 + 0.5 + 0.25 = 2.85 seconds and EnergyInfusion 0.55 +
    /// 0.95 = 1.5. CustomClip without a clip falls through to 0.
    /// </summary>
    public float GetShowcasePlaybackDuration() => type switch
    {
        CustomClip when showcaseClip is not null => MathF.Max(showcaseClip.Duration, 0.05f),
        RoarShake => MathF.Max(roarShowcaseZoomInDuration, 0.05f) + MathF.Max(showcaseShakeDuration, 0.05f)
            + MathF.Max(roarShowcaseZoomBackDuration, 0.05f) + MathF.Max(showcaseShakePause, 0),
        StormWaveLightning => Math.Clamp(stormShowcaseDuration, 0.1f, 2),
        GateZoomOut => MathF.Max(gateShowcaseDuration, 0.1f),
        HighlightDarken => MathF.Max(highlightDarkenShowcaseDuration, 0.1f),
        SwordFlare => MathF.Max(swordFlareShowcaseDuration, 0.2f),
        EnergyInfusion => MathF.Max(energySweepLeadDelay, 0) + MathF.Max(energySweepDuration, 0.1f),
        RouteTrace => MathF.Max(routeTravelDuration, 0.2f) + MathF.Max(routeTargetFlashDuration, 0.2f),
        _ => 0,
    };

    /// <summary>
    /// This is the length the schedule uses; the effects time the motion itself without the lead
    /// delay.
    /// </summary>
    public float GetShowcaseDuration() => GetShowcasePlaybackDuration() + MathF.Max(showcaseLeadDelay, 0);
}
