namespace Game;

/// <summary>Weighs a plan for the turn in hit points: what it deals, blocks, costs and leaves for later.</summary>
public sealed class TurnJudge
{
    private const float Death = -10_000;
    private const float ScarceEnergyWorth = 0.5f;
    private const float SpareEnergyWorth = 0.1f;
    private const int ScarceEnergy = 10;
    private const float ItemWorth = 4;
    private const float AttackPointWorth = 2;
    private const float ArmorLayerWorth = 1.5f;
    private const float OverloadCostByValue = 0.3f;
    private const float BoomCost = 8;
    private const float BurnShare = 0.1f;

    private readonly IReadOnlyList<SeenSlot> slots;
    private readonly PlayerStatusController player = BattleArena.Player;
    private readonly NormalEnemyStatus enemy = BattleArena.Enemy.BasicData;
    private readonly bool multipliesByColor = AlchemyWorkshopManager.IsCompleted(WeaponCalculator.SameColorRecipe);
    private readonly float enemyHealth;
    private readonly float turnCost;
    private readonly float usualDamage;
    private readonly int energy;
    private readonly int mostEnergy;

    public TurnJudge(IReadOnlyList<SeenSlot> slots, int highestMark)
    {
        this.slots = slots;
        enemyHealth = enemy.healthPoint + BattleArena.Enemy.ChildEnemys.Sum(child => child.healthPoints);
        turnCost = 3 + 0.6f * enemy.attackPower;
        usualDamage = MathF.Max(1, player.attackMultiplier * (player.attackPower + 1.5f * highestMark));

        bool paysInCrystals = BattleController.IsMerchantMarkContainerActive();
        energy = paysInCrystals ? GamePlayInfo.Current.CrystalCount / BattleController.MerchantCrystalPerEnergy : player.actionPoint;
        mostEnergy = paysInCrystals ? int.MaxValue : player.maxActionPoint;
    }

    public bool Kills(List<Placement> plan) => DamageOf(plan) >= enemyHealth;

    public float WorthOf(List<Placement> plan, List<SeenMark> keptInHand)
    {
        float damage = DamageOf(plan);
        bool kills = damage >= enemyHealth;
        int layers = Math.Min(enemy.currentArmor, plan.Count(placed => placed.IsOverloaded && placed.Mark.Color == enemy.enemyColor));
        bool breaksArmor = layers > 0 && layers == enemy.currentArmor;

        EnergyChange paid = EnergyAfter(plan, keptInHand);
        int lost = paid.Missing + (kills || breaksArmor ? 0 : DamageTaken(plan));
        float progress = turnCost * (MathF.Min(damage, enemyHealth) / usualDamage + (kills ? 1 : 0));
        return progress + EnergyWorthOf(paid.Left) + plan.Sum(SideEffectOf) + (kills ? 0 : ArmorLayerWorth * layers) - lost
            + (lost >= player.healthPoints ? Death : 0);
    }

    private static float EnergyWorthOf(int left) =>
        ScarceEnergyWorth * Math.Min(left, ScarceEnergy) + SpareEnergyWorth * Math.Max(0, left - ScarceEnergy);

    private static int ValueOf(Placement placed, List<Placement> plan)
    {
        int unions = plan.Count(other => other.Mark.Plating == NumberEffect.Union);
        return placed.Mark.Value + WeaponManager.CalculateUnionBonus(unions, placed.Mark.Plating);
    }

    private static int StrengthOf(Placement placed, List<Placement> plan) => ValueOf(placed, plan) * (placed.IsOverloaded ? 2 : 1);

    private float DamageOf(List<Placement> plan)
    {
        float fromMarks = 0;
        float multiplier = player.attackMultiplier;
        ColorType? previousColor = null;
        foreach (Placement placed in plan)
        {
            if (placed.Slot.VoidsAttack)
                return 0;
            if (!placed.Mark.IsItem)
            {
                float value = placed.Slot.FactorOn(placed.Mark) * StrengthOf(placed, plan);
                bool multiplies = multipliesByColor && previousColor is not null && previousColor == placed.Mark.Color;
                fromMarks = multiplies ? fromMarks * value : fromMarks + value;
                multiplier *= placed.Mark.Type switch { NumberType.Burn => 1.5f, NumberType.Boom => 3, _ => 1 };
            }
            previousColor = placed.Mark.Color;
        }
        return multiplier * (player.attackPower + fromMarks);
    }

    private int DamageTaken(List<Placement> plan) =>
        slots.Sum(slot => slot.DamageThrough(plan.Where(placed => placed.Slot == slot).Sum(placed => StrengthOf(placed, plan))));

    private EnergyChange EnergyAfter(List<Placement> plan, List<SeenMark> keptInHand)
    {
        (int gain, int payment) = BattleController.EnergyOf(
            keptInHand.ConvertAll(mark => mark.Value), plan.ConvertAll(placed => ValueOf(placed, plan)));
        payment += plan.Count(placed => placed.IsOverloaded) + BattleController.GetPreviewExtraEnergyCost(plan.Count);
        return EnergyChange.Of(EnergyChange.Of(energy, gain, mostEnergy).Left, -payment);
    }

    private float SideEffectOf(Placement placed) => placed.Mark.IsItem
        ? ItemWorth
        : TypeWorthOf(placed.Mark) - (placed.IsOverloaded ? OverloadCostByValue * placed.Mark.Value : 0);

    private float TypeWorthOf(SeenMark mark) => mark.Type switch
    {
        NumberType.Electro => AttackPointWorth * mark.Value,
        NumberType.Lucky => AttackPointWorth * 3,
        NumberType.Blackened => AttackPointWorth * 20,
        NumberType.Heal => MathF.Min(mark.Value, player.maxHealthPoints - player.healthPoints),
        NumberType.Burn => -BurnShare * player.healthPoints,
        NumberType.Boom => -BoomCost,
        _ => 0,
    };
}
