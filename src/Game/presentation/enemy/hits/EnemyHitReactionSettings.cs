/*
 * Holds the times and strengths of a hit reaction and turns elapsed time into the figure's scale
 * and alpha and the plates' offset. GetHitReactionSettings picks a preset by tier and strengthens
 * it for a kill from full health. EnemyHitReactionController then asks ScaleAt, AlphaAt and JoltAt
 * for the same moment in each frame until Duration has passed. The three depend on nothing but the
 * settings and the time, so a skipped frame does no harm. The blink follows the motion, while
 * burst and jolt run beside it.
 */
namespace Game;

/// <summary>How a figure reels from one hit. Times are scaled seconds, scales are factors of its size at rest.</summary>
public sealed record EnemyHitReactionSettings
{
    /// <summary>
    /// Counted from the start of the reaction, not from the start of the motion.
    /// </summary>
    public float hitBurstStartDelay { get; init; }

    /// <summary>How long the burst keeps the reaction open.</summary>
    public float hitBurstReservedDuration { get; init; }

    /// <summary>
    /// Delays the blink as well, since BlinkStart includes it.
    /// </summary>
    public float scaleStartDelay { get; init; }
    public float impactScale { get; init; }
    public float impactDuration { get; init; }
    public float hitStopDuration { get; init; }
    public float hardReboundScale { get; init; }
    public float hardReboundDuration { get; init; }
    public float aftershockScale { get; init; }
    public float aftershockDuration { get; init; }
    public float preReturnStopDuration { get; init; }
    public float returnDuration { get; init; }
    public float postScalePauseDuration { get; init; }
    public float blinkDuration { get; init; }
    public int blinkCount { get; init; } = 2;
    public bool enableUiShake { get; init; } = true;
    public float uiShakeDuration { get; init; }

    /// <summary>In pixels of the plates.</summary>
    public float uiShakeMagnitude { get; init; }

    /// <summary>
    /// Swings per second; JoltAt treats anything below 1 as 1.
    /// </summary>
    public float uiShakeFrequency { get; init; }
    public float completionHoldDuration { get; init; }
    public bool enableShockwave { get; init; } = true;
    /// <summary>
    /// The controller draws at least one ring and at most five, whatever stands here, unless
    /// enableShockwave is off.
    /// </summary>
    public int shockwaveCount { get; init; }

    /// <summary>The widest ring, as a multiple of the figure's longer side.</summary>
    public float shockwaveMaxScale { get; init; }

    public float shockwaveDuration { get; init; }
    public float shockwaveAlpha { get; init; }
    public bool playBreakSfx { get; init; }

    /// <summary>
    /// The longest of shake, burst and motion with blink decides, and the final hold is added to
    /// it. For the default preset that is max(0.19, 0.2, 0.365 + 0.15) + 0 = 0.515 s.
    /// </summary>
    public float Duration => MathF.Max(MathF.Max(enableUiShake ? uiShakeDuration : 0, hitBurstStartDelay + hitBurstReservedDuration),
        BlinkStart + blinkDuration) + completionHoldDuration;

    /// <summary>
    /// Adds up the phases of ScaleAt and the pause after them. A phase added there must be added
    /// here too, or the figure would blink while it still moves.
    /// </summary>
    private float BlinkStart => scaleStartDelay + impactDuration + hitStopDuration + hardReboundDuration + aftershockDuration
        + preReturnStopDuration + returnDuration + postScalePauseDuration;

    /// <summary>
    /// What a preset leaves out keeps its initial value: zero for times, two blinks, shake and
    /// shockwave on. A time of zero drops its phase.
    /// </summary>
    public static EnemyHitReactionSettings CreateDefault() => new()
    {
        hitBurstReservedDuration = 0.2f, impactScale = 0.78f, impactDuration = 0.045f, hitStopDuration = 0.03f,
        hardReboundScale = 1.04f, hardReboundDuration = 0.075f, aftershockScale = 0.94f, aftershockDuration = 0.055f,
        preReturnStopDuration = 0.02f, returnDuration = 0.14f, blinkDuration = 0.15f,
        uiShakeDuration = 0.19f, uiShakeMagnitude = 10, uiShakeFrequency = 25,
        shockwaveCount = 1, shockwaveMaxScale = 1.35f, shockwaveDuration = 0.17f, shockwaveAlpha = 0.45f,
    };

    /// <summary>
    /// From tier to tier the pinch gets deeper (0.78, 0.69, 0.6, 0.5) and the stop longer (0.03,
    /// 0.055, 0.085, 0.12 s), which makes a heavier hit feel harder.
    /// </summary>
    public static EnemyHitReactionSettings CreateTier2() => new()
    {
        hitBurstReservedDuration = 0.24f, impactScale = 0.69f, impactDuration = 0.035f, hitStopDuration = 0.055f,
        hardReboundScale = 1.1f, hardReboundDuration = 0.07f, aftershockScale = 0.9f, aftershockDuration = 0.05f,
        returnDuration = 0.12f, blinkDuration = 0.2f,
        uiShakeDuration = 0.22f, uiShakeMagnitude = 22, uiShakeFrequency = 27,
        shockwaveCount = 2, shockwaveMaxScale = 2.4f, shockwaveDuration = 0.28f, shockwaveAlpha = 0.72f,
    };

    public static EnemyHitReactionSettings CreateTier3() => new()
    {
        hitBurstReservedDuration = 0.27f, impactScale = 0.6f, impactDuration = 0.03f, hitStopDuration = 0.085f,
        hardReboundScale = 1.16f, hardReboundDuration = 0.075f, aftershockScale = 0.86f, aftershockDuration = 0.055f,
        returnDuration = 0.13f, blinkDuration = 0.2f,
        uiShakeDuration = 0.3f, uiShakeMagnitude = 38, uiShakeFrequency = 30,
        shockwaveCount = 3, shockwaveMaxScale = 3.8f, shockwaveDuration = 0.44f, shockwaveAlpha = 0.9f, playBreakSfx = true,
    };

    public static EnemyHitReactionSettings CreateTier4() => new()
    {
        hitBurstReservedDuration = 0.27f, impactScale = 0.5f, impactDuration = 0.025f, hitStopDuration = 0.12f,
        hardReboundScale = 1.22f, hardReboundDuration = 0.08f, aftershockScale = 0.82f, aftershockDuration = 0.055f,
        returnDuration = 0.13f, blinkDuration = 0.2f,
        uiShakeDuration = 0.38f, uiShakeMagnitude = 58, uiShakeFrequency = 32,
        shockwaveCount = 4, shockwaveMaxScale = 5.4f, shockwaveDuration = 0.6f, shockwaveAlpha = 1, playBreakSfx = true,
    };

    /// <summary>
    /// GetHitReactionSettings uses this not as a reaction of its own but as the least strength that
    /// the overlay must reach.
    /// </summary>
    public static EnemyHitReactionSettings CreateCriticalFinisher() => new()
    {
        hitBurstReservedDuration = 0.27f, impactScale = 0.7f, impactDuration = 0.035f, hitStopDuration = 0.075f,
        hardReboundScale = 1.08f, hardReboundDuration = 0.08f, aftershockScale = 0.9f, aftershockDuration = 0.06f,
        returnDuration = 0.16f, blinkDuration = 0.22f,
        uiShakeDuration = 0.22f, uiShakeMagnitude = 24, uiShakeFrequency = 30,
        shockwaveCount = 2, shockwaveMaxScale = 2.5f, shockwaveDuration = 0.27f, shockwaveAlpha = 0.8f, playBreakSfx = true,
    };

    /// <summary>Rings only: for a burst without a reaction.</summary>
    public static EnemyHitReactionSettings CreateBossDefeat() => new()
    {
        blinkCount = 0, enableUiShake = false,
        shockwaveCount = 5, shockwaveMaxScale = 6.2f, shockwaveDuration = 0.7f, shockwaveAlpha = 1, playBreakSfx = true,
    };

    public static EnemyHitReactionSettings GetHitReactionSettings(EnemyHitReactionType hitReactionType) =>
        GetHitReactionSettings(EnemyHitImpactProfile.FromLegacy(hitReactionType));

    /// <summary>The reaction of the hit's tier, made stronger for a killing blow from full health.</summary>
    public static EnemyHitReactionSettings GetHitReactionSettings(EnemyHitImpactProfile profile)
    {
        // The profile's enabled flag is not read, so None gets settings as well; a caller that
        // wants no reaction has to check the flag itself.
        EnemyHitReactionSettings settings = profile.damageTier switch
        {
            DamageImpactTier.Tier4 => CreateTier4(),
            DamageImpactTier.Tier3 => CreateTier3(),
            DamageImpactTier.Tier2 => CreateTier2(),
            _ => CreateDefault(),
        };
        return profile.isFullHealthExecute ? settings.ApplyFullHealthExecuteOverlay(CreateCriticalFinisher()) : settings;
    }

    /// <summary>The figure pinches, holds, rebounds, shivers and returns.</summary>
    public float ScaleAt(float seconds)
    {
        // Each phase runs from the scale where the one before it ended. A hold is a phase that
        // repeats the previous target.
        ReadOnlySpan<(float Seconds, float To, EaseFunction Ease)> phases =
        [
            (scaleStartDelay, 1, Ease.Linear),
            (impactDuration, impactScale, Ease.OutExpo),
            (hitStopDuration, impactScale, Ease.Linear),
            (hardReboundDuration, hardReboundScale, Ease.OutQuad),
            (aftershockDuration, aftershockScale, Ease.OutQuad),
            (preReturnStopDuration, aftershockScale, Ease.Linear),
            (returnDuration, 1, Ease.OutQuad),
        ];
        float from = 1;
        foreach ((float length, float to, EaseFunction ease) in phases)
        {
            // The strict comparison passes over a phase of zero length before anything is divided
            // by it. Its target still becomes the start of the next phase.
            if (seconds < length)
                return float.Lerp(from, to, ease(seconds / length));
            // Leaves the time within the next phase. In the default preset 0.1 s becomes 0.055
            // after the impact and 0.025 after the stop, a third of the way through the rebound.
            seconds -= length;
            from = to;
        }
        return 1;
    }

    /// <summary>After its motion the figure blinks.</summary>
    public float AlphaAt(float seconds)
    {
        // A blinkDuration of zero yields infinity or NaN here; neither passes the range test
        // below, so the figure stays fully visible.
        float progress = (seconds - BlinkStart) / blinkDuration;
        // The cosine begins and ends at full alpha, so the blink joins without a jump. Two blinks
        // reach zero alpha at progress 0.25 and 0.75. A blinkCount of 0 still blinks once if there
        // is time for it.
        return progress is >= 0 and < 1 ? 0.5f + 0.5f * MathF.Cos(MathF.Tau * Math.Max(1, blinkCount) * progress) : 1;
    }

    /// <summary>The plates are jolted to the right and a little down, and swing out.</summary>
    public Vector2 JoltAt(float seconds)
    {
        // Also keeps a uiShakeDuration of zero away from the division below.
        if (!enableUiShake || seconds >= uiShakeDuration)
            return Vector2.Zero;
        var along = Vector2.Normalize(new Vector2(1, -0.18f));
        float phase = MathF.Tau * MathF.Max(1, uiShakeFrequency) * seconds;
        // Squared in the result, so the swing dies quickly: halfway through, a magnitude of 10 is
        // down to 2.5 pixels.
        float left = 1 - seconds / uiShakeDuration;
        var across = new Vector2(-along.Y, along.X);
        // At time zero the cosine is 1 and the sine 0, so the first jolt has the full magnitude
        // along the main direction. The factor 0.73 keeps the small sideways swing out of step
        // with the main one.
        return (along * MathF.Cos(phase) + across * 0.15f * MathF.Sin(0.73f * phase)) * (left * left * uiShakeMagnitude);
    }

    /// <summary>
    /// Most values go a step beyond the tier's own, reach at least the finisher's strength and stop
    /// at a cap. For impactScale smaller is stronger, so Min and Max change places: tier 1 gets
    /// min(0.78 - 0.08, 0.7) = 0.7, tier 4 ends at the floor of 0.42. The magnitude of tier 4 would
    /// be 58 * 1.25 = 72.5 and is held at 72. Times not named here remain the tier's, and the
    /// longer stop moves BlinkStart and Duration along by itself.
    /// </summary>
    private EnemyHitReactionSettings ApplyFullHealthExecuteOverlay(EnemyHitReactionSettings execute) => this with
    {
        impactScale = MathF.Max(MathF.Min(impactScale - 0.08f, execute.impactScale), 0.42f),
        hitStopDuration = MathF.Min(MathF.Max(hitStopDuration + 0.04f, execute.hitStopDuration), 0.14f),
        hardReboundScale = MathF.Min(MathF.Max(hardReboundScale + 0.05f, execute.hardReboundScale), 1.27f),
        uiShakeDuration = MathF.Max(uiShakeDuration, execute.uiShakeDuration),
        uiShakeMagnitude = MathF.Min(MathF.Max(uiShakeMagnitude * 1.25f, execute.uiShakeMagnitude), 72),
        uiShakeFrequency = MathF.Max(uiShakeFrequency, execute.uiShakeFrequency),
        blinkCount = Math.Min(Math.Max(blinkCount, execute.blinkCount) + 1, 4),
        hitBurstReservedDuration = MathF.Max(hitBurstReservedDuration, execute.hitBurstReservedDuration),
        shockwaveCount = Math.Min(Math.Max(shockwaveCount + 1, execute.shockwaveCount), 5),
        shockwaveMaxScale = MathF.Max(shockwaveMaxScale * 1.2f, execute.shockwaveMaxScale),
        shockwaveDuration = MathF.Max(shockwaveDuration, execute.shockwaveDuration),
        shockwaveAlpha = MathF.Min(MathF.Max(shockwaveAlpha + 0.08f, execute.shockwaveAlpha), 1),
        playBreakSfx = true,
    };
}
