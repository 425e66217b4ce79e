/*
 * Runs the enemy's half of a turn: EnemyPreLogic prepares it, EnemyTurnLogic lets the enemy act,
 * and DealDamageToPlayer or AttackPlayer brings its blows to the player. Both kinds of attack tell
 * their outcome to EnemyAttackAction through ReportEnemyAttackAsync, unless the player is gone by
 * then. ProcessSceneMarkAndResetSlotAsync then clears the table, so energy, which is counted from
 * the marks in slots and hand, has to be settled before it. The enemy or the player can vanish
 * during an await, which is why the checks come again after one.
 */
namespace Game;

/// <summary>The enemy's side of a turn.</summary>
public sealed partial class BattleController
{
    public const string PlayerDamageSfxAddress = "SFX_Player_OnAttack";
    public const float PlayerDamageSfxVolumeScale = 0.5f;
    private const int PauseBeforeEnemyActionMs = 1000;

    /// <summary>
    /// Hits need both controllers; asked again after each blow, because a blow can end the battle.
    /// </summary>
    private static bool IsPlayerPresent => PlayerController.InstanceOrNull != null && PlayerStatusController.InstanceOrNull != null;

    public async Task EnemyPreLogic()
    {
        if (WeaponManager.InstanceOrNull is { } weapon)
            weapon.ClearAllSlotAttacks();
        await BattleViews.OnScreenAsync(screen => screen.PlayArea3FactionRevealIfNeeded());
        AudioManager.PlaySfx("SFX_Monster_Action");
        await PlayActionPopAsync();
        if (currentEnemy == null)
            return;

        // Lowered before calFatigueDamage, which raises it again only when new stacks fall due
        // this turn.
        currentEnemy.BasicData.showChainReleasePreviewThisTurn = false;
        calFatigueDamage();
        await currentEnemy.BeforeSelectedLogic();
    }

    /// <summary>An enemy that has broken its chains grows stronger each turn.</summary>
    public void calFatigueDamage()
    {
        if (currentEnemy == null)
            return;
        NormalEnemyStatus data = currentEnemy.BasicData;
        // Read before AppliedFatigueAttackStacks changes below, as is the attack that falls due,
        // so that both describe the same step. With fewer than one new stack nothing is touched.
        int newStacks = data.DueFatigueStacks;
        if (newStacks < 1)
            return;

        data.attackPower += data.DueChainReleaseAttack;
        data.AppliedFatigueAttackStacks = data.fatigueCount;
        data.showChainReleasePreviewThisTurn = true;
        currentEnemy.RefreshBreakChainStatusDescription();
        // The percentage serves the log only: two stacks read as 100%, while the strength really
        // added is DueChainReleaseAttack.
        Log.Info($"怪物挣脱锁链，额外增加{newStacks * 50}%攻击力");
    }

    public async Task EnemyTurnLogic()
    {
        if (currentEnemy != null)
            await Guard.RunAsync(currentEnemy.WaitForHitPresentationsBeforeEnemyActionAsync);
        await Pace.After(PauseBeforeEnemyActionMs);
        // The enemy may have gone or the battle been called off during the pause, so the check
        // before it does not suffice.
        if (currentEnemy != null && !IsCalledOff)
            await currentEnemy.AfterSelectLogic();
    }

    /// <summary>
    /// Delivers an attack slot by slot, or in one blow when it does not come from the slots; true when it cost any health.
    /// </summary>
    public async Task<bool> DealDamageToPlayer(int damage)
    {
        WeaponManager? weapon = WeaponManager.InstanceOrNull;
        // Taken even when damage is 0: slot results alone are enough for an attack, and when there
        // are some, their amounts count and damage only reaches the log.
        var slotResults = weapon == null ? [] : weapon.ConsumeLastEnemyDamageResults();
        if (slotResults.Count == 0 && damage < 1)
        {
            Log.Info("[BattleController] Damage is 0, skip");
            return await ReportEnemyAttackAsync(false);
        }

        await PlayActionPopAsync();
        Log.Info($"[BattleController] Deal {damage} damage to player");
        bool hasSounded = false;
        bool didCostHealth = false;
        if (weapon != null && slotResults.Count > 0)
            await weapon.PlayEnemyDamageFeedbackSerialAsync(slotResults, HitAsync);
        else
            await HitAsync(damage);
        // Without a player the reaction is skipped, but the caller still learns whether health was
        // lost.
        return IsPlayerPresent ? await ReportEnemyAttackAsync(didCostHealth) : didCostHealth;

        // One blow, called once per slot or once for the whole attack. Its result says whether the
        // player is still there for another, not whether it hurt; that gathers in didCostHealth.
        async Task<bool> HitAsync(int amount)
        {
            if (IsDestroyed || !IsPlayerPresent)
                return false;
            // One sound for the whole attack, however many slots strike.
            if (!hasSounded)
                PlayPlayerDamageSfx();
            hasSounded = true;
            // The old value is read before the await, so blows must come one after another;
            // overlapping ones could overwrite each other's result.
            didCostHealth |= await PlayerController.Instance.OnReceiveDamage(amount);
            return IsPlayerPresent;
        }
    }

    public static void PlayPlayerDamageSfx() => AudioManager.PlaySfx(PlayerDamageSfxAddress, 0, PlayerDamageSfxVolumeScale);

    /// <summary>Clears the slots and the hand for the next turn.</summary>
    public async Task ProcessSceneMarkAndResetSlotAsync()
    {
        if (WeaponManager.InstanceOrNull is { } weapon)
        {
            weapon.ClearAllSlotAttacks();
            weapon.ResetSlot();
        }
        if (MarkDeckService.InstanceOrNull is { } deck)
            await Guard.RunAsync(deck.EndRoundAsync);
        BattleViews.OnScreen(screen => screen.RefreshSpellNameDisplay(allowPulse: false, forcePulse: false));
        // Dragging returns last, when the round has ended and no mark is about to be cleared from
        // under the pointer.
        DraggableMarkCtrl.SetDragEnabled(true);
    }

    /// <summary>
    /// Without an enemy this completes at once and the action is dropped.
    /// </summary>
    public Task CallEnemyWithSpecialAction(string actionName, params object[] args) =>
        currentEnemy == null ? Task.CompletedTask : currentEnemy.SpecialAction(actionName, args);

    /// <summary>An attack on areas of the ground: it hits when the player stands in one of them.</summary>
    public async Task<bool> AttackPlayer(int damage)
    {
        // Reads what SetDangeriousArea and SetPlayerLocation left, so both must be up to date
        // before the attack. A miss is reported too, as false.
        if (!DangeriousAreas.Contains(PlayerLocation))
            return await ReportEnemyAttackAsync(false);

        Log.Info("玩家被攻击");
        await PlayerController.Instance.OnReceiveDamage(damage);
        // The effect below needs the player's transform. A hit counts as true here whatever
        // OnReceiveDamage returns, unlike in DealDamageToPlayer.
        if (!IsPlayerPresent)
            return true;
        await BattleViews.OnPresenterAsync(presenter => presenter.PlayerGetHurtEffect(PlayerController.Instance.playerTransform, damage));
        return await ReportEnemyAttackAsync(true);
    }

    public void SetDangeriousArea(List<Area> area) => DangeriousAreas = area;

    public void SetPlayerLocation(Area area) => PlayerLocation = area;

    public Vector3 GetPositionForArea(Area area) => MarkDeckService.Instance.GetPositionForArea(area);

    public Area GetAreaFromPosition(Vector3 position) => MarkDeckService.Instance.GetAreaFromPosition(position);

    /// <summary>
    /// Awaits the reaction before handing back its own argument, so that an attack ends only after
    /// what it set off.
    /// </summary>
    private async Task<bool> ReportEnemyAttackAsync(bool didDealDamage)
    {
        if (EnemyAttackAction is { } react)
            await react(didDealDamage);
        return didDealDamage;
    }

    private Task PlayActionPopAsync() => currentEnemy != null && currentEnemy.EnemyEffect != null
        ? Guard.RunAsync(currentEnemy.EnemyEffect.PlayActionPopAsync)
        : Task.CompletedTask;
}
