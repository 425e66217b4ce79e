/*
 * Stands between the rules and the views: it holds references to the views, the numbers for their
 * effects and the choice of background for a room. The steps that the rules await return finished
 * tasks, so play goes straight on. Steps that take a callback still run it, because the caller's
 * own work is inside.
 */
namespace Game;

/// <summary>The battle's presenter: the rules ask it for what is shown, and the views find each other through it.</summary>
public sealed partial class BattleEffectController : GameManagerBase<BattleEffectController>
{
    // TODO: these are the steps that the rules hand over; none of them shows anything yet.
    public RunningPanelNewCtrl? runningNewPanel;
    /// <summary>
    /// InfiniteBackground enters itself here when it starts; until then this is null.
    /// </summary>
    public InfiniteBackground? backgroundManager;
    public HandMarkSplineController? handMarkTrack;
    public WeaponUIController? weaponObject;
    public float monsterDissolveDuration = 0.7f;
    public float bossDissolveDuration = 1;
    public float summonDissolveDuration = 0.7f;
    public float spawnRewardPosOffsetRadius = 1.5f;
    public float spawnRewardPosXOffsetMin = -4;
    public float spawnRewardPosXOffsetMax = 4;
    public float spawnRewardPosYOffsetMin = -2.5f;
    public float spawnRewardPosYOffsetMax = 2.5f;

    /// <summary>
    /// The out value is set in both cases: a room without a background of its own gives None and
    /// false.
    /// </summary>
    public static bool TryGetSpecialRoomBackgroundType(RoomType roomType, out BackgroundType backgroundType)
    {
        backgroundType = roomType switch
        {
            RoomType.TRADE => BackgroundType.Special_Trade,
            RoomType.WORKSHOP => BackgroundType.Special_Adjust,
            RoomType.SPRING => BackgroundType.Special_Heal,
            _ => BackgroundType.None,
        };
        return backgroundType != BackgroundType.None;
    }

    /// <summary>
    /// Turns None into the ordinary start, so SPRING opens on Special_Heal and a room without a
    /// special background on Event_Start.
    /// </summary>
    public static BackgroundType GetInitialRoomBackgroundType(RoomType roomType) =>
        TryGetSpecialRoomBackgroundType(roomType, out BackgroundType special) ? special : BackgroundType.Event_Start;

    public Task OnGameStart() => Task.CompletedTask;
    public Task ShowWeaponAsync() => Task.CompletedTask;
    public Task HideWeaponAsync() => Task.CompletedTask;
    public Task GoToGroundAsync(BackgroundType groundType) => Task.CompletedTask;
    public Task PlayArmorBreakVFXAsync(Vector3 position) => Task.CompletedTask;
    public Task PlayBossDefeatImpactAsync(SpriteRenderer? spriteRenderer, Color restoreColor) => Task.CompletedTask;
    /// <summary>
    /// Calls onComplete before it returns, so the caller's follow-up runs inside this call.
    /// </summary>
    public void PlayerGetHurtEffect(SceneObject player, Action onComplete, int damage) => onComplete();
    public void EnemyGetHurtEffect(SceneObject enemy, float totalDamage) { }
    public void RequestEnemyHitImpact(EnemyHitImpactProfile profile) { }

    /// <summary>
    /// Hands back the callback's own task, so awaiting the transition also awaits the work done in
    /// it and passes on its failure. Without a callback it is finished at once.
    /// </summary>
    public Task CombatMapToBattleTransitionAsync(CombatMapPanelCtrl? combatMapPanel, Func<Task>? onDuringBlackScreen) =>
        onDuringBlackScreen?.Invoke() ?? Task.CompletedTask;

    /// <summary>
    /// Keeps the same contract for the way back; the panel is not read, so it may be null.
    /// </summary>
    public Task BattleToCombatMapTransitionAsync(CombatMapPanelCtrl? combatMapPanel, Func<Task>? onDuringBlackScreen) =>
        onDuringBlackScreen?.Invoke() ?? Task.CompletedTask;
}
