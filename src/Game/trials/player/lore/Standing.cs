namespace Game;

/// <summary>The numbers that the screen of a run shows of the player, and what experience adds to them.</summary>
public sealed class Standing
{
    private const float TurnsARoom = 4;
    private const float FurthestTurn = 24;
    private const float UsualCrystalWorth = 0.0008f;

    public Standing()
    {
        PlayerStatusController player = PlayerStatusController.Instance;
        GamePlayInfo run = GamePlayInfo.Current;
        Attack = MathF.Max(1, player.attackPower);
        Multiplier = player.attackMultiplier;
        Health = player.healthPoints;
        MaxHealth = player.maxHealthPoints;
        Crystals = run.CrystalCount;
        Room = run.GameSaveData.RoomIndex;
        TurnsAhead = MathF.Min(FurthestTurn, TurnsARoom * (GameInfoManager.FinalRoomIndex + 1 - Room));
        CrystalWorth = UsualCrystalWorth * TurnsAhead / FurthestTurn;
        Graces = RogueManager.Instance.getRogueBuffList(BuffLogicType.GraceBuff);
        FreeSlots = run.MaxGraceBuffNum - Graces.Count;
    }

    public float Attack { get; }
    public float Multiplier { get; }
    public float Health { get; }
    public float MaxHealth { get; }
    public int Crystals { get; }
    public int Room { get; }
    public IReadOnlyList<RogueBuffBase> Graces { get; }
    public int FreeSlots { get; }
    public bool CanOverload { get; } = AlchemyWorkshopManager.IsCompleted(MarkDeckService.OverloadRecipe);
    public bool MultipliesByColor { get; } = AlchemyWorkshopManager.IsCompleted(WeaponCalculator.SameColorRecipe);

    /// <summary>The turn for which it plans: what grows is judged by what it will be then.</summary>
    public float TurnsAhead { get; }

    /// <summary>Of one crystal, in the measure of <see cref="Prospects"/>.</summary>
    public float CrystalWorth { get; }

    public float MissingHealth => MaxHealth - Health;

    /// <summary>How many marks of the colour the run's attacks have used.</summary>
    public static int Used(ColorType color) => GamePlayInfo.Current.ColorCounters.GetValueOrDefault(color);

    /// <summary>What the enemies of a room are like, as earlier runs have taught.</summary>
    public static RoomStrength StrengthOf(int room) => RoomStrength.Of(
        room, GamePlayInfo.Current.CurrentGameData.EnemyHealthPointParams, GamePlayInfo.Current.CurrentGameData.EnemyAttackPointParams);
}
