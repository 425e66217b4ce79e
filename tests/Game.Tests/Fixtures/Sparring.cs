namespace Game.Tests.Fixtures;

/// <summary>
/// A real battle in which only what a test brings changes the numbers: the enemy neither dies nor strikes, and the player has
/// 50 of 100 hit points, 10 attack and energy to spare. Marks are written as colour and number: "R5 Y3 B2".
/// </summary>
internal class Sparring : IDisposable
{
    public const string PlainHand = "R1 R2 Y3 Y4 B5";
    public const float EnemyHealth = 1e6f;

    private readonly TemporaryFolder folder = new();

    /// <param name="change">Changes the plan, where a case needs other numbers, recipes or views.</param>
    public Sparring(string hand = PlainHand, Func<BattlePlan, BattlePlan>? change = null)
    {
        var plan = new BattlePlan
        {
            EnemyOid = 810001,
            Marks = Marks(hand),
            HealthPoints = 100,
            AttackPower = 10,
            Energy = 99,
            HasViews = false,
        };
        plan = change?.Invoke(plan) ?? plan;
        Game = new TestGame(folder.Options);
        Game.Await(BattleArena.StartAsync(plan with { BeforeFight = SetUp + plan.BeforeFight }));
    }

    public TestGame Game { get; private set; }

    public PlayerStatusController Player => BattleArena.Player;

    public GamePlayInfo Run => GamePlayInfo.Current;

    /// <summary>One of the player's numbers by its name, so that a row can say which it expects to change.</summary>
    public float this[string number] => number switch
    {
        "attack" => Player.attackPower,
        "multiplier" => Player.attackMultiplier,
        "health" => Player.healthPoints,
        "maxHealth" => Player.maxHealthPoints,
        "energy" => Player.actionPoint,
        "crystals" => Run.CrystalCount,
        "gold" => Run.GoldCount,
        "marks" => MarkDeckService.Instance.DeckManager!.RunMarks.Count,
        "items" => Run.DungeonInventoryConsumables.Count,
        "blessings" => Run.OwnedBuffs.Count(),
        _ => throw new ArgumentException($"The player has no number \"{number}\"."),
    };

    /// <summary>"R5" is a red five; a number type or effect may follow, as in "R5:Burn" or "Y2:Gold". "B0:Item" is an item.</summary>
    public static List<MarkEntity> Marks(string marks) => [.. marks.Split(' ').Select((written, index) => Mark(written, index + 1))];

    /// <summary>Fills the slots from the left, as "R1 - B5!": "-" leaves one empty, "!" overloads it.</summary>
    public void Slot(string slots)
    {
        foreach ((int index, string written) in slots.Split(' ', StringSplitOptions.RemoveEmptyEntries).Index())
        {
            if (written == "-")
                continue;
            MarkEntity wanted = Mark(written.TrimEnd('!'), 0);
            MistNumber mark = BattleArena.Hand.First(held => held.colorType == wanted.colorType && held.initialValue == wanted.markNumber);
            Assert.True(BattleArena.Slot(mark, index, selfDestructs: written.EndsWith('!')), $"Slot {index} refuses {written}");
        }
    }

    /// <summary>Fills the slots and ends the turn.</summary>
    /// <returns>What the enemy lost until the player is asked again.</returns>
    public float Play(string slots = "")
    {
        Slot(slots);
        return Game.DamageOfTurn();
    }

    /// <summary>Saves, closes the game, starts it again and waits for the first hand of the restored run.</summary>
    public void Restart()
    {
        Run.GameSaveData.SaveRunCheckpoint(RunCheckpointReason.CombatMapGenerated);
        QuitAndRestore();
    }

    /// <summary>The same with only what the game saves by itself.</summary>
    public void QuitAndRestore()
    {
        Game.App.LoseFocus();
        Game.Dispose();
        Game = new TestGame(folder.Options);
        Game.Await(BattleArena.RestoreUnseenAsync(CalmTheEnemies));
    }

    public void Dispose()
    {
        using (folder)
            Game.Dispose();
    }

    private static void SetUp()
    {
        // The start of a run fills the player's health up.
        GameManager.Instance.OnStartGameActions += () =>
        {
            BattleArena.Player.healthPoints = BattleArena.Player.maxHealthPoints / 2;
            return Task.CompletedTask;
        };
        CalmTheEnemies();
    }

    private static void CalmTheEnemies() => GameGenerateManager.Instance.OnEnemyGeneratedActions.RegisterTrigger(enemy =>
    {
        var stats = (NormalEnemyStatus)enemy;
        stats.healthPoint = stats.maxHealthPoint = EnemyHealth;
        stats.attackPower = 0;
        stats.canBreakChain = false;
        return Task.CompletedTask;
    });

    private static MarkEntity Mark(string written, int uid)
    {
        string[] words = written.Split(':');
        var mark = new MarkEntity
        {
            uid = uid,
            markNumber = int.Parse(words[0][1..]),
            colorType = Enum.GetValues<ColorType>().First(color => $"{color}"[0] == written[0]),
        };
        foreach (string feature in words[1..])
        {
            if (feature == "Item")
                (mark.markType, mark.itemMarkSO) = (MarkType.ItemMark, new ItemSO { useable = true });
            else if (Enum.TryParse(feature, out NumberType type))
                mark.numberType = [type];
            else
                mark.numberEffect = Enum.Parse<NumberEffect>(feature);
        }
        return mark;
    }
}
