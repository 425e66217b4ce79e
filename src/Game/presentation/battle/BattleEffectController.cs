namespace Game;

/// <summary>
/// The battle's presenter: the rules ask it for what is shown, and the views find each other through it.
/// A step whose view is missing does nothing and completes.
/// </summary>
public sealed partial class BattleEffectController : GameManagerBase<BattleEffectController>
{
    // Set by the views themselves.
    public HandMarkSplineController? handMarkTrack;
    public RunningPanelNewCtrl? runningNewPanel;
    public WeaponUIController? weaponObject;
    public InfiniteBackground? backgroundManager;
    public TimelineBaseCtrl? openingTimeline;
    public TimelineBaseCtrl? chooseRoomGroupTrack;
    public TimelineBaseCtrl? enterRoomGroupTrack;
    public TimelineBaseCtrl? roomPortalEnterTimeline;
    public TimelineBaseCtrl? roomPortalExitTimeline;

    public int lastChooseRoomIndex = -1;

    public float monsterDissolveDuration = 0.7f;
    public float bossDissolveDuration = 1;
    public float summonDissolveDuration = 0.7f;
    public float fadeDuration = 0.3f;

    public Vector3 weaponShowPosition = Vector3.Zero;
    public Vector3 weaponHidePosition = new(0, -10.6f, 0);
    public float weaponMoveDuration = 0.5f;

    // Where the reward of marks may lie, in the space of the rewards' root.
    public float spawnRewardPosOffsetRadius;
    public float spawnRewardPosXOffsetMin = -0.01f;
    public float spawnRewardPosXOffsetMax = 0.01f;
    public float spawnRewardPosYOffsetMin = -1.95f;
    public float spawnRewardPosYOffsetMax = -1.93f;

    public CameraImpactPreset enemyHitDefaultImpact = HitImpacts.Tier1;
    public CameraImpactPreset enemyHitTier2Impact = HitImpacts.Tier2;
    public CameraImpactPreset enemyHitTier3Impact = HitImpacts.Tier3;
    public CameraImpactPreset enemyHitTier4Impact = HitImpacts.Tier4;
    public CameraImpactPreset enemyHitCriticalKillImpact = HitImpacts.CriticalKill;
    public CameraImpactPreset bossDefeatImpact = HitImpacts.BossDefeat;

    private CameraImpactController? cameraImpactController;
    private PlayedImpact lastGlobalImpact = new(CameraImpactPriority.Normal, float.NegativeInfinity, 0);
    private RoomSelectParam? lastChosenRoom;
    private TaskCompletionSource? startCompletionSource;
    private TaskCompletionSource? portalCompletionSource;
}
