namespace Game;

/// <summary>Strikes the enemy with the weapon or a spell, and takes the enemy's blows.</summary>
public sealed partial class PlayerController : GameManagerBase<PlayerController>
{
    private const int PauseAfterMissMs = 500;
    private const int TrailGapMs = 80;

    /// <summary>Addresses of the trails' templates; the coloured ones serve spells with element projectiles.</summary>
    public string attackTrailPrefab = "AttackTrail";
    public string attackTrailPrefab_Red = "AttackTrail_Red";
    public string attackTrailPrefab_Blue = "AttackTrail_Blue";
    public string attackTrailPrefab_Yellow = "AttackTrail_Yellow";

    /// <summary>Height of the arcs between the hops of a chained hit.</summary>
    public float chainArcScale = 0.25f;

    /// <summary>The pause between the base and the final damage on the screen.</summary>
    public float damageSegmentGapSeconds = 0.2f;
    public float playerMoveRotateAngle;

    /// <summary>Raised once in each weapon attack, with the marks by their slots.</summary>
    public readonly EventTriggerPool<Dictionary<int, MistNumber>> OnSoulReleaseActions = new();

    private SceneObject? _player;

    public SceneObject playerTransform => _player == null ? Object : _player;
    public Vector3 playerPos => playerTransform.Position;
    public float playerAttackRotateAngle => Enemy is { ChildEnemys.Count: > 0 } ? 0 : playerMoveRotateAngle;

    private static NormalEnemyController? Enemy => BattleController.InstanceOrNull is { } battle ? battle.getCurrentEnemys() : null;
    private static bool IsPlayerDown => PlayerStatusController.InstanceOrNull is not { healthPoints: > 0 };

    /// <summary>The attack of a turn. Whatever fails in it, it is cleaned up and the battle learns of its end.</summary>
    /// <returns>Nothing when the run ended before the damage was worked out.</returns>
    public async Task<DamageContext?> AttackEnemyWithWeaponSystem(
        bool extraTurn = false, float extraPowerMultiplier = 1, object[]? extraArgs = null)
    {
        bool runGoesOn = true;
        try
        {
            ActionManager.Instance.ApplyAllEffects();
            Dictionary<int, MistNumber> marks = WeaponManager.InstanceOrNull is { } weapon ? weapon.GetAllEquippedMarks() : [];
            PrepareBlackenedMarksBeforeSoulRelease(marks);
            List<ColorType> trailColors = TrailColorsOf(marks.Values);

            await Guard.RunAsync(() => OnSoulReleaseActions.InvokeTriggers(marks));
            runGoesOn = !IsDestroyed && await BattleController.Instance.AwaitCombatResolutionsAsync();
            if (!runGoesOn)
                return null;

            // When the slots cannot be worked out, the player still strikes with the bare attack power.
            DamageContext context = new();
            await Guard.RunAsync(async () => context = await WeaponManager.Instance.CalculateWeaponDamageAsync() ?? context);
            if (!IsDestroyed && !IsPlayerDown)
                await StrikeAsync(context, trailColors, extraPowerMultiplier, extraArgs);
            return context;
        }
        finally
        {
            EndAttack(extraTurn, runGoesOn);
        }
    }

    /// <summary>The attack of a spell: the player's attack power alone, without the slots.</summary>
    public async Task AttackEnemy(bool extraTurn = false, float extraPowerMultiplier = 1, object[]? extraArgs = null)
    {
        try
        {
            ActionManager.Instance.ApplyAllEffects();
            float total = CalculateTotalDamage() * extraPowerMultiplier;
            int damage = (int)MathF.Ceiling(total);
            DamageImpactTier tier = BattleViews.Screen is { } screen ? screen.ResolveDamageImpactTier(damage) : DamageImpactTier.Tier1;
            ShowMagicPopups(extraArgs, extraPowerMultiplier);
            await PlaySpellAsync(total, CalculateDamageLevel(total));
            if (!IsDestroyed && PlayerStatusController.InstanceOrNull is { } player && Chance.Rules.Value() < player.accurate)
                await BattleController.Instance.DoDamageCalculationEnemy(damage, tier);
        }
        finally
        {
            EndAttack(extraTurn);
        }
    }

    /// <summary>Whether it cost any health: a blessing can soften a light blow to nothing.</summary>
    public async Task<bool> OnReceiveDamage(float damage)
    {
        if (damage <= 0)
            Log.Warning($"Received negative damage 伤害数据不是正数: {damage}");
        else if (PlayerStatusController.InstanceOrNull is { } player)
            return await player.ModifyHealthPoints(-MathF.Ceiling(damage)) < 0;
        return false;
    }

    public float CalculateTotalDamage()
    {
        PlayerStatusController player = PlayerStatusController.Instance;
        return player.attackPower * player.attackMultiplier * player.tempAttackMultiplier;
    }

    /// <summary>From 0 to 3, by the share of the enemy's hit points.</summary>
    public int CalculateDamageLevel(float damage)
    {
        if (damage > 0 && Enemy is { BasicData.maxHealthPoint: > 0 } enemy)
            return (damage / enemy.BasicData.maxHealthPoint * 100) switch { >= 100 => 3, >= 50 => 2, >= 20 => 1, _ => 0 };
        Log.Warning("数值错误，无法计算伤害比例");
        return 0;
    }

    public void CleanupAttackResolutionState()
    {
        if (PlayerStatusController.InstanceOrNull is { } player)
            Guard.Run(player.ResetTempAttackMultiplier);
        ActionManager.Instance.ClearAttackStatuses();
        BattleViews.OnScreen(screen => screen.ResetCumulativeDisplay());
    }

    public static void PrepareBlackenedMarksBeforeSoulRelease(Dictionary<int, MistNumber> marks)
    {
        foreach (MistNumber mark in marks.Values.Where(mark => mark.numberType.Contains(NumberType.Blackened)))
            mark.colorType = ColorType.None;
    }

    public Task PlayerMoveAsync(Vector3 targetPos)
    {
        BattleViews.OnScreen(
            screen => screen.CheckMagicSpell(canClick: false, isAvailable: MagicManager.Instance.StoredElements.Count > 0));
        BattleController.Instance.SetPlayerLocation(BattleController.Instance.GetAreaFromPosition(targetPos));
        return Task.CompletedTask;
    }

    public void SetPlayer(SceneObject player) => _player = player;

    public Task ResetPlayer()
    {
        BattleController.Instance.SetPlayerLocation(Area.Middle);
        return Time.NextFrame();
    }

    private async Task StrikeAsync(DamageContext context, List<ColorType> trailColors, float extraPowerMultiplier, object[]? extraArgs)
    {
        PlayerStatusController player = PlayerStatusController.Instance;
        SpellVisualState spell = SpellVisualResolver.ResolveCurrent();
        await ShowBaseDamageAsync(context.currentDamage + player.attackPower);
        int damage = (int)MathF.Ceiling(context.GetFinalDamage() * extraPowerMultiplier);
        DamageImpactTier tier = await ShowFinalDamageAsync(damage);

        Vector3 firstTarget = FirstTargetPosition();
        await BattleViews.OnScreenAsync(screen => FlyTrailsAsync(screen.GetFinalDamageTextPosition(), firstTarget, trailColors, spell));
        ShowMagicPopups(extraArgs, extraPowerMultiplier);
        if (IsDestroyed || Enemy is not { } enemy)
            return;

        float roll = Chance.Rules.Value();
        if (roll >= player.accurate)
            await MissAsync(player.accurate, roll);
        else if (enemy.ChildEnemys.Count > 0)
            await enemy.RunPlayerChainedDamage(damage, tier, HopsFrom(firstTarget, spell));
        else
            await BattleController.Instance.DoDamageCalculationEnemy(damage, tier);
    }

    private static async Task MissAsync(float accuracy, float roll)
    {
        Log.Info($"[PlayerController] 攻击未命中! 命中率: {accuracy}, 掷骰: {roll}");
        UiPresentTool.showStatementBanner("MISS!", 0.5f, 1.5f).Forget();
        await BattleController.Instance.DoDamageCalculationEnemy(0);
        await Pace.After(PauseAfterMissMs);
    }

    /// <summary>An extra attack leaves the turn open, unless somebody fell.</summary>
    private void EndAttack(bool extraTurn, bool runGoesOn = true)
    {
        if (IsDestroyed)
            return;
        CleanupAttackResolutionState();
        if (runGoesOn && BattleController.InstanceOrNull is { } battle && (!extraTurn || battle.IsEnemyBeaten() || IsPlayerDown))
            battle.HandlePlayerAttackResolution();
    }
}
