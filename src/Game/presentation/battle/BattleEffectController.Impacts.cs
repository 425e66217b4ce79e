/*
 * Plays camera impacts and keeps hits that land close together from disturbing one another.
 * RequestEnemyHitImpact derives preset, priority and vibration from a hit and passes them to
 * TryPlayGlobalImpact, which compares them with lastGlobalImpact and either refuses or plays and
 * records them. ShakeCamera, PlayCameraImpact and PlayEnemyHitCameraImpact bypass that comparison
 * and leave the record unchanged.
 */
namespace Game;

/// <summary>Decides which of several hits that land together may move the camera.</summary>
public sealed partial class BattleEffectController
{
    /// <summary>Seconds after an impact in which hits that are no stronger are swallowed.</summary>
    public const float GlobalImpactCoalesceWindow = 0.08f;

    public Camera? MainCamera => EnsureCameraImpactController().TargetCamera;

    /// <summary>
    /// The controller is found or added at first use and kept; a destroyed one compares as null and
    /// is replaced at the next call.
    /// </summary>
    public CameraImpactController EnsureCameraImpactController() =>
        cameraImpactController != null ? cameraImpactController : cameraImpactController = Object.GetOrAdd<CameraImpactController>();

    public Task ShakeCamera() => EnsureCameraImpactController().PlayDefaultShake();

    public Task ShakeCamera(float duration, float magnitude, float frequency, bool ignoreTimeScale = true) =>
        EnsureCameraImpactController().PlayShake(duration, magnitude, frequency, ignoreTimeScale);

    public Task PlayCameraImpact(CameraImpactPreset preset, CameraImpactPriority priority = CameraImpactPriority.Normal) =>
        EnsureCameraImpactController().PlayImpact(preset, priority);

    /// <summary>Goes straight to the camera: no other hit is weighed against it, and nothing vibrates.</summary>
    public Task PlayEnemyHitCameraImpact(EnemyHitImpactProfile profile) =>
        PlayCameraImpact(GetEnemyHitCameraImpactPreset(profile), GetCameraImpactPriorityByImpactProfile(profile));

    public void RequestEnemyHitImpact(EnemyHitImpactProfile profile) =>
        RequestEnemyHitImpact(profile, GetCameraImpactPriorityByImpactProfile(profile));

    /// <summary>
    /// The priority comes from the reaction type here, not from the damage tier of the converted
    /// profile.
    /// </summary>
    public void RequestEnemyHitImpact(EnemyHitReactionType reactionType) =>
        RequestEnemyHitImpact(EnemyHitImpactProfile.FromLegacy(reactionType), GetCameraImpactPriorityByHitReactionType(reactionType));

    /// <summary>False when a stronger impact still runs, or one at least as strong has only just begun.</summary>
    public bool TryPlayGlobalImpact(
        CameraImpactPreset preset, CameraImpactPriority priority, HapticType haptic, bool allowEqualPriorityUpgrade)
    {
        // Suppose the last impact had rank 2 and lasts 0.3 seconds. Rank 1 after 0.2 seconds is
        // outranked; rank 2 after 0.05 is swallowed unless equal rank is allowed, but plays after
        // 0.1; rank 3 always plays.
        int lead = priority.GetPriorityRank() - lastGlobalImpact.Priority.GetPriorityRank();
        // The first impact always passes, because the record starts at negative infinity. Unscaled
        // time keeps the window the same length in slow motion.
        float since = Time.UnscaledNow - lastGlobalImpact.Time;
        bool isOutranked = lead < 0 && since < lastGlobalImpact.Duration;
        // A weaker hit is tested here too, because a strong impact may last less than the window.
        bool isSwallowed = since < GlobalImpactCoalesceWindow && (lead < 0 || lead == 0 && !allowEqualPriorityUpgrade);
        if (isOutranked || isSwallowed)
            return false;
        PlayCameraImpact(preset, priority).Forget();
        VibrationController.Instance.Vibrate(haptic);
        // Only accepted impacts are recorded, so a stream of refused hits cannot prolong the
        // window.
        lastGlobalImpact = new PlayedImpact(priority, Time.UnscaledNow, preset.Duration);
        return true;
    }

    public CameraImpactPreset GetEnemyHitCameraImpactPreset(EnemyHitImpactProfile profile)
    {
        CameraImpactPreset preset = profile.damageTier switch
        {
            DamageImpactTier.Tier2 => enemyHitTier2Impact,
            DamageImpactTier.Tier3 => enemyHitTier3Impact,
            DamageImpactTier.Tier4 => enemyHitTier4Impact,
            _ => enemyHitDefaultImpact,
        };
        // A full health execute keeps its tier's preset as the base and lays the critical kill
        // over it.
        return profile.isFullHealthExecute ? preset.ApplyExecuteOverlay(enemyHitCriticalKillImpact) : preset;
    }

    public static CameraImpactPriority GetCameraImpactPriorityByImpactProfile(EnemyHitImpactProfile profile) => profile.damageTier switch
    {
        DamageImpactTier.Tier2 => CameraImpactPriority.Tier2,
        DamageImpactTier.Tier3 => CameraImpactPriority.Tier3,
        DamageImpactTier.Tier4 => CameraImpactPriority.Tier4,
        _ => CameraImpactPriority.Normal,
    };

    public static CameraImpactPriority GetCameraImpactPriorityByHitReactionType(EnemyHitReactionType reactionType) =>
        reactionType == EnemyHitReactionType.CriticalKill ? CameraImpactPriority.CriticalKill : CameraImpactPriority.Normal;

    /// <summary>
    /// The comparison relies on the order of the enum: tiers must stay sorted from weak to strong.
    /// </summary>
    public static HapticType GetHapticTypeByImpactProfile(EnemyHitImpactProfile profile) =>
        profile.damageTier <= DamageImpactTier.Tier2 && !profile.isFullHealthExecute ? HapticType.Medium : HapticType.Heavy;

    private void RequestEnemyHitImpact(EnemyHitImpactProfile profile, CameraImpactPriority priority)
    {
        if (!profile.enabled)
            return;
        HapticType haptic = GetHapticTypeByImpactProfile(profile);
        // An execute may replace an impact of equal rank inside the window, where an ordinary hit
        // would be swallowed.
        TryPlayGlobalImpact(
            GetEnemyHitCameraImpactPreset(profile), priority, haptic, allowEqualPriorityUpgrade: profile.isFullHealthExecute);
    }

    private readonly record struct PlayedImpact(CameraImpactPriority Priority, float Time, float Duration);
}
