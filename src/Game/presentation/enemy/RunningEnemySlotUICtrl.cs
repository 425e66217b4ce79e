namespace Game;

/// <summary>What the player sees of an enemy or of a summoned unit.</summary>
public sealed partial class RunningEnemySlotUICtrl : Component
{
    // TODO: the figure, its plates and their motions come with the look of the fight.
    public SpriteRenderer? spriteRenderer;
    public Color defaultSpriteColor = Color.White;
    public Material? fadeMaterial;
    public ColorType enemyColorType = ColorType.None;
    public List<EnemyDescription> infoData = [];
    public bool isInfoAvailable;

    public void InitUI(ColorType enemyColor, string enemyName, int chainNum, int enemyID, float maxHp, float finalHp, float armor,
        IReadOnlyDictionary<EnemyStatusType, EnemyDescription> statusDict, List<EnemyDescription> dataDescription,
        EnemyActionType nextActionType, float nextActionValue, EnforcementLevel enforcement) { }
    public void InitChildUI(string enemyName, float maxHp, float finalHp) { }
    public void WireChildHitFeedback(SpriteRenderer icon, RectNode? shakeRoot, RunningEnemySlotUICtrl? tuningSource) { }
    public void SyncHP(float maxHp, float finalHp, float changeValue, DamageImpactTier tier = DamageImpactTier.Tier1) { }
    public void SyncDamageHP(float maxHp, float finalHp, float changeValue, Action? damagePopupAction, EnemyHitImpactProfile profile) { }
    public void CreateHurtPopupAtWorldPos(Vector3 worldPos, float change) { }
    public void SyncArmor(float armor) { }
    public void SyncColor(ColorType color) { }
    public void SyncEnemyPrepare(EnemyActionType type, float value) { }
    public void SyncEnemyStatusSlot(IReadOnlyDictionary<EnemyStatusType, EnemyDescription> statusDict) { }
    public void RefreshEnemyInfoPanel() { }
    public void ReduceChainEffect(int chainCount, int reduceNum) { }
    public void SetUnattackableDim(bool on) { }
    public void RemoveEffect() { }
    public void PlayArmorReduceEffect(int amount, bool playSfx) { }
    public void ShowArmorCrack() { }
    public void HideArmorCrackWithFade() { }
    public Task WaitForHitPresentationCompleteAsync() => Task.CompletedTask;
    public Task AnimShowUpAsync() => Task.CompletedTask;
    public Task PlayActionPopAsync() => Task.CompletedTask;
    public Task PlayChainBreakPopAsync() => Task.CompletedTask;
    public Task PlayArmorRecoverVFXAsync() => Task.CompletedTask;
    public Task AnimDie(float? durationOverride = null) => Task.CompletedTask;
}
