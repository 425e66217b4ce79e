namespace Game.Tests.Fixtures;

/// <summary>A real battle against one enemy of 100 hit points and 10 attack whose chains hold. The player's own attacks miss.</summary>
internal sealed class EnemyFight : IDisposable
{
    public const float PlayerHealth = 500;

    /// <param name="marks">Written as for <see cref="Sparring"/>.</param>
    public EnemyFight(int oid, Action<NormalEnemyStatus>? change = null, string marks = "R6 R10 R11 R20 R20")
    {
        Game = new TestGame();
        Game.Await(BattleArena.StartAsync(new BattlePlan
        {
            EnemyOid = oid,
            Marks = Sparring.Marks(marks),
            HealthPoints = PlayerHealth,
            Energy = 99,
            HasViews = false,
            BeforeFight = () => GameGenerateManager.Instance.OnEnemyGeneratedActions.RegisterTrigger(enemy =>
            {
                var stats = (NormalEnemyStatus)enemy;
                stats.healthPoint = 100;
                stats.maxHealthPoint = 100;
                stats.attackPower = 10;
                stats.canBreakChain = false;
                change?.Invoke(stats);
                return Task.CompletedTask;
            }),
        }));
        Unit = BattleArena.Enemy;
        Player.accurate = 0;
    }

    public TestGame Game { get; }

    public NormalEnemyController Unit { get; }

    public NormalEnemyStatus Stats => Unit.BasicData;

    public PlayerStatusController Player => BattleArena.Player;

    public List<WeaponSlot> Slots => [.. SlotPlacement.All().Select(index => WeaponManager.Instance.GetSlotUIController(index)!.bindSlot!)];

    /// <summary>The blows that lie on the slots, as "10 10"; "-" when there are none.</summary>
    public string Blows => Slots.SelectMany(slot => slot.GetDamageAttacks()).Select(blow => $"{blow.damageValue}").DefaultIfEmpty("-")
        .Aggregate((left, right) => $"{left} {right}");

    /// <summary>What the slots say that the enemy's strike will cost, with the marks as they lie now.</summary>
    public float Announced => Slots.Sum(slot => WeaponManager.Instance.GetSlotUIController(slot.slotIndex)!.PredictedLoss);

    public int FirstAttackedSlot => Slots.FindIndex(slot => slot.HasAttack());

    /// <summary>The slots that carry a debuff, from the left.</summary>
    public int[] DebuffedSlots => [.. Slots.Where(slot => slot.GetDebuffAttacks().Count > 0).Select(slot => slot.slotIndex)];

    /// <summary>Beats it, summoned units and all, and waits until the fight is won.</summary>
    public void Kill()
    {
        while (!Stats.IsKilled)
            Hit(1e6f);
        EndTurn();
        Assert.True(BattleArena.IsWon);
    }

    /// <summary>Ends the turn with an attack that hits; answers with what the enemy lost.</summary>
    public float Attack()
    {
        Player.accurate = 1;
        return Game.DamageOfTurn();
    }

    public void Hit(float damage) => Game.Await(Unit.onDamage(damage));

    /// <summary>As an overloaded mark does it; the hit that goes with it is up to the caller.</summary>
    public void BreakArmor()
    {
        Stats.SetCurrentArmor(0);
        Unit.currentStatus = EnemyStatus.BreakArmor;
        WeaponManager.Instance.ClearAllSlotAttacks();
    }

    public void Block(int number, int slot, bool selfDestructs = false) => Assert.True(BattleArena.Slot(number, slot, selfDestructs));

    /// <summary>Answers with the health that the player lost until being asked again.</summary>
    public float EndTurn()
    {
        PlayerStatusController player = Player;
        float before = player.healthPoints;
        Game.Await(BattleArena.EndTurnAsync(), seconds: 90);
        return before - player.healthPoints;
    }

    /// <summary>The blows of this turn and of the following ones, as "10 10 | 10".</summary>
    public string BlowsOfTurns(int turns) => string.Join(" | ", Enumerable.Range(0, turns).Select(turn =>
    {
        if (turn > 0)
            EndTurn();
        return Blows;
    }));

    public SubChildEnemy AddChild(float health)
    {
        SubChildEnemy child = SummonTemplates.Of("spider").Create(Unit.Object).Get<SubChildEnemy>()!;
        child.maxHealthPoints = health;
        child.Object.LocalPosition = new Vector3(Unit.ChildEnemys.Count + 1, -2, 0);
        child.init();
        Unit.AddChildEnemy(child);
        return child;
    }

    public void Dispose() => Game.Dispose();
}
