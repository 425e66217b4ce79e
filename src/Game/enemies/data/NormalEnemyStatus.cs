namespace KelmoroScript.Enemy.model;

/// <summary>The numbers of an enemy in a battle: adds its chains, and hands it to the run when it dies.</summary>
public class NormalEnemyStatus : EnemyBasicData
{
    public bool canBreakChain = true;
    public int chainCount = 3;

    /// <summary>Chain steps taken since the last layer broke.</summary>
    public int fatigueCount;

    /// <summary>The stacks that have been turned into attack.</summary>
    public int appliedFatigueAttackStacks;

    /// <summary>The next chain step is skipped.</summary>
    public bool pendingChainDelay;
    public bool showChainReleasePreviewThisTurn;

    private bool isKillHeldBack;

    /// <summary>Attack that it gains when its next turn begins.</summary>
    public float DueChainReleaseAttack => chainReleaseAttackIncrement * DueFatigueStacks;

    public int DueFatigueStacks =>
        chainCount > 0 || pendingChainDelay ? 0 : Math.Max(0, fatigueCount - appliedFatigueAttackStacks);

    public int ChainCount
    {
        get => chainCount;
        set => chainCount = Math.Max(0, value);
    }

    public int FatigueCount
    {
        get => fatigueCount;
        set => fatigueCount = Math.Max(0, value);
    }

    public int AppliedFatigueAttackStacks
    {
        get => appliedFatigueAttackStacks;
        set => appliedFatigueAttackStacks = Math.Max(0, value);
    }

    /// <summary>Becomes the enemy of a table record, as strong as the run's room makes it.</summary>
    public void Apply(EnemyJsonData record) => Apply(record, RoomStrength.Current);

    public void Apply(EnemyJsonData record, RoomStrength room)
    {
        oid = record.oid;
        enemyName = record.name;
        dropItems = [.. record.dropItems.Select(drop => new Item { oid = drop.itemOId, num = drop.count })];
        dropCrystalCount = record.dropCrystalCount;
        dropGoldCount = record.dropGoldCount;
        category = record.category;
        location = record.location;
        SetEnemyColor(record.enemyColor);
        healthPointRate = record.healthPointRate;
        attackPowerRate = record.attackPowerRate;
        SetArmor(record.armor);
        chainCount = category switch { EnemyCategory.Elite => 8, EnemyCategory.Boss => 12, _ => 3 };
        InitializeEnemy(EnforcementLevel.None, room);
    }

    /// <summary>Kills a unit that promised to get up again and is still down.</summary>
    public void ConfirmDeath()
    {
        if (isKillHeldBack && healthPoint <= 0)
            Kill();
    }

    protected override void OnDeath()
    {
        RuntimeMemoryProbe.Log("NormalEnemyStatus.OnDeath start");
        isKillHeldBack = WillReviveOnDeath?.Invoke() == true;
        if (isKillHeldBack)
            RuntimeMemoryProbe.Log("NormalEnemyStatus.OnDeath suppressed (will revive)");
        else
            Kill();
    }

    private void Kill()
    {
        isKillHeldBack = false;
        IsKilled = true;
        GamePlayInfo.CurrentOrNull?.CurrentEnemies.Remove(Object);
        if (GameManager.InstanceOrNull is { } game)
        {
            BattleController.Instance.RegisterCombatResolution(game.KillEnemyAsync(this, "Normal"));
            BattleController.Instance.HandleEnemyFall();
        }
        RuntimeMemoryProbe.Log("NormalEnemyStatus.OnDeath after KillEnemyAsync registration");
    }
}
