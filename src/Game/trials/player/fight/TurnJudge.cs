/*
 * Turns one way of filling the slots into a single number, so that plans can be compared: hit
 * points won, less the pain of those lost. Building a judge reads energy, surcharges and the
 * enemy's health once, so a judge holds for one state of the battle. Weigh first lets Reckon fill
 * the shared use and run the blessings over it. Armour, overload and energy sums read use
 * afterwards, so they must not run before Reckon. Damage, blocking, leftover energy and lasting
 * gains are then brought to hit points, mostly by way of turnCost, the price of one more turn.
 */
namespace Game;

/// <summary>Weighs a plan for the turn in hit points: what it deals, blocks, costs and leaves for later.</summary>
public sealed class TurnJudge
{
    /// <summary>
    /// Large enough to put a deadly plan behind ordinary ones; PainOf adds the loss to it, so
    /// deadly plans still rank among themselves.
    /// </summary>
    private const float Death = 10_000;
    private const float ScarceEnergyWorth = 0.6f;
    private const float SpareEnergyWorth = 0.12f;
    private const float EnergyAsCrystalsWorth = 0.3f;
    private const int ScarceEnergy = 15;
    private const float ItemWorth = 3;
    private const float BoomCost = 8;

    /// <summary>What another turn against this enemy costs: something in any case, and a share of its blow.</summary>
    private const float LeastTurnCost = 2;
    private const float ShareOfBlowThatLands = 0.6f;

    /// <summary>Stripping all armour is worth so much of a turn.</summary>
    private const float ArmorWorth = 0.6f;

    /// <summary>A point on a mark only counts in the turns that draw it.</summary>
    private const float MarkPointWorth = 0.5f;

    /// <summary>How much stronger a fruit makes, in the measure of <see cref="Prospects"/>.</summary>
    private const float FruitWorth = 0.1f;

    private const float OverloadCostByValue = 0.3f;
    private const float EffectInMarkPoints = 4;
    private const float CostOfShortHand = 0.15f;

    /// <summary>A hand's worth and a little more: with fewer marks left in a room, each overload is missed.</summary>
    private const int FewMarks = 8;

    /// <summary>So many turns are saved by being stronger by 1 in the measure of <see cref="Prospects"/>.</summary>
    private const float TurnsSavedByStrength = 10;

    private readonly IReadOnlyList<SeenSlot> slots;
    private readonly Prospects prospects = new();
    private readonly NormalEnemyStatus enemy = BattleArena.Enemy.BasicData;
    private readonly IReadOnlyList<MarkEntity> deck = GamePlayInfo.Current.RunMarkEntities;
    /// <summary>
    /// Working memory, overwritten for each plan by Reckon and EnergyAfter; nothing in these three
    /// may be kept from one Weigh to the next.
    /// </summary>
    private readonly TurnUse use = new();
    private readonly List<int> keptValues = [];
    private readonly List<int> slottedValues = [];
    private readonly Build build;
    private readonly float multiplier;
    private readonly float enemyHealth;
    private readonly float turnCost;
    private readonly float usualDamage;
    private readonly int marksLeft;
    private readonly int[] surcharges;
    private readonly bool paysInCrystals = BattleController.IsMerchantMarkContainerActive();
    private readonly int energy;

    public TurnJudge(IReadOnlyList<SeenSlot> slots)
    {
        this.slots = slots;
        MarkDeckService marks = MarkDeckService.Instance;
        build = new Build(Standing.Graces);
        multiplier = Standing.Multiplier * BattleArena.Player.tempAttackMultiplier
            * NumberTypeSettlementRules.CalculateIronMultiplier(marks.CountActiveNumberTypeInDrawAndDiscard(NumberType.Iron));
        // The children's health is part of the sum, so a kill means damage enough for the enemy
        // and its children together.
        enemyHealth = enemy.healthPoint + BattleArena.Enemy.ChildEnemys.Sum(child => child.healthPoints);
        turnCost = LeastTurnCost + ShareOfBlowThatLands * MathF.Max(enemy.attackPower, Standing.StrengthOf(Standing.Room).Attack);
        // Held at 1 or more because Weigh divides by it.
        usualDamage = MathF.Max(1, prospects.UsualDamage);
        marksLeft = marks.RunMarks.Count - marks.OverloadZone.Count;
        // Indexed by the number of marks placed, from 0 to slots.Count, hence one entry more than
        // there are slots.
        surcharges = [.. Enumerable.Range(0, slots.Count + 1).Select(BattleController.GetPreviewExtraEnergyCost)];
        energy = paysInCrystals ? Standing.Crystals / BattleController.MerchantCrystalPerEnergy : BattleArena.Player.actionPoint;
    }

    private Standing Standing => prospects.Standing;

    /// <summary>
    /// The Loss handed back leaves healing out, while Worth is reckoned with the loss after
    /// healing.
    /// </summary>
    public (float Worth, bool Kills, float Loss) Weigh(List<Placement> plan, List<SeenMark> keptInHand)
    {
        Reckoning turn = Reckon(plan);
        float damage = DamageOf(plan, turn);
        bool kills = damage >= enemyHealth;
        // Each overload in the enemy's colour strips a layer, up to what is left: with 2 layers
        // stripped of an armour of 4, line by line below, that is 0.6 * 2 / 4 = 0.3 of a turn.
        int layers = Math.Min(enemy.currentArmor, (int)use.Overloaded(enemy.enemyColor));
        bool breaksArmor = layers > 0 && layers == enemy.currentArmor;

        EnergyChange paid = EnergyAfter(plan, keptInHand);
        // Missing energy is paid in hit points. Burning is capped so that it leaves 1 hit point,
        // and the enemy's blow falls away when it dies or loses its last armour.
        float loss = paid.Missing + MathF.Min(turn.Burnt, Standing.Health - 1) + (kills || breaksArmor ? 0 : DamageTaken(plan));
        // Damage beyond the enemy's health earns nothing: 90 against 60 health, with a usual 30,
        // is 2 turns of progress, and the kill adds 1.
        float progress = MathF.Min(damage, enemyHealth) / usualDamage;
        float worth = turnCost * (progress + (kills ? 1 : ArmorWorth * layers / MathF.Max(1, enemy.armor)));
        foreach (Placement placed in plan)
        {
            // A slot that bears fruit costs the mark's value here; SideEffectOf credits the fruit
            // itself.
            loss += placed.Mark.Harm + placed.Slot.Toll + (placed.Slot.BearsFruit ? placed.Mark.Value : 0);
            worth += SideEffectOf(placed, kills);
        }
        // Healing counts only up to the missing health, and a net gain makes the pain negative,
        // which raises the worth. At 50 hit points with none missing, a loss of 10 hurts as 10 *
        // (1 + 20 / 50) = 14, but 40 as 104.
        return (worth + LastingWorthOf(turn) + EnergyWorthOf(paid.Left) - PainOf(loss - MathF.Min(turn.Healed, Standing.MissingHealth)),
            kills, loss);
    }

    /// <summary>
    /// The bonus depends on all unions in the plan, the mark itself included, so a value holds for
    /// this plan only.
    /// </summary>
    private static int ValueOf(Placement placed, List<Placement> plan)
    {
        int unions = 0;
        foreach (Placement other in plan)
            unions += other.Mark.Plating == NumberEffect.Union ? 1 : 0;
        return placed.Mark.Value + WeaponManager.CalculateUnionBonus(unions, placed.Mark.Plating);
    }

    private static int StrengthOf(Placement placed, List<Placement> plan) => ValueOf(placed, plan) * (placed.IsOverloaded ? 2 : 1);

    private Reckoning Reckon(List<Placement> plan)
    {
        use.Clear();
        foreach (Placement placed in plan)
            use.Add(placed.Mark.Color, placed.Mark.Type, ValueOf(placed, plan), times: 1, overloaded: placed.IsOverloaded ? 1 : 0);
        return build.Reckon(new Reckoning(use, Standing, deck));
    }

    /// <summary>
    /// Order matters when equal neighbouring colours multiply: red 3, red 4, blue 5 at factor 1
    /// give 3 * 4 + 5 = 17. The first mark has no neighbour and is added. One slot that voids the
    /// attack brings the whole damage to 0.
    /// </summary>
    private float DamageOf(List<Placement> plan, Reckoning turn)
    {
        float fromMarks = 0;
        float bonus = 0;
        ColorType? previousColor = null;
        foreach (Placement placed in plan)
        {
            if (placed.Slot.VoidsAttack)
                return 0;
            // Only the best slot bonus counts; they don't add up.
            bonus = MathF.Max(bonus, placed.Slot.BonusFor(placed.Mark.Value));
            if (!placed.Mark.IsItem)
            {
                float value = placed.Slot.FactorOn(placed.Mark) * StrengthOf(placed, plan);
                bool multiplies = Standing.MultipliesByColor && previousColor is not null && previousColor == placed.Mark.Color;
                fromMarks = multiplies ? fromMarks * value : fromMarks + value;
            }
            previousColor = placed.Mark.Color;
        }
        return multiplier * (1 + bonus) * turn.Factor * (Standing.Attack + turn.Attack + turn.Damage + fromMarks);
    }

    /// <summary>
    /// Goes over all slots and not just the plan, since an empty one meets its blow with a defense
    /// of 0.
    /// </summary>
    private int DamageTaken(List<Placement> plan)
    {
        int taken = 0;
        foreach (SeenSlot slot in slots)
        {
            int defense = 0;
            foreach (Placement placed in plan)
                defense += placed.Slot == slot ? StrengthOf(placed, plan) : 0;
            taken += slot.DamageThrough(defense);
        }
        return taken;
    }

    private EnergyChange EnergyAfter(List<Placement> plan, List<SeenMark> keptInHand)
    {
        keptValues.Clear();
        slottedValues.Clear();
        foreach (SeenMark kept in keptInHand)
            keptValues.Add(kept.Value);
        foreach (Placement placed in plan)
            slottedValues.Add(ValueOf(placed, plan));
        (int gain, int payment) = BattleController.EnergyOf(keptValues, slottedValues);
        // Each overload costs 1 energy on top of the payment and the surcharge for the number of
        // marks placed.
        return EnergyChange.Of(energy + gain, -payment - (int)use.Overloads - surcharges[plan.Count]);
    }

    /// <summary>
    /// The first 15 are dear, the rest cheap: 20 left are worth 0.6 * 15 + 0.12 * 5 = 9.6, or 10.5
    /// when energy is paid in crystals.
    /// </summary>
    private float EnergyWorthOf(int left) => ScarceEnergyWorth * Math.Min(left, ScarceEnergy)
        + (paysInCrystals ? EnergyAsCrystalsWorth : SpareEnergyWorth) * Math.Max(0, left - ScarceEnergy);

    // The last hit points are the dearest.
    private float PainOf(float loss) => loss >= Standing.Health
        ? Death + loss
        : loss * (1 + 2 * MathF.Max(0, loss) / Standing.Health + Standing.MissingHealth / Standing.MaxHealth);

    /// <summary>
    /// Attack and mark points are taken relative to the present attack, so the same gain means less
    /// to a strong player; maximum health is added one to one as hit points.
    /// </summary>
    private float LastingWorthOf(Reckoning turn)
    {
        float stronger = turn.Growth + turn.Crystals * Standing.CrystalWorth
            + (turn.Attack + MarkPointWorth * turn.MarkPoints) / (Standing.Attack + turn.Damage + 2 * Standing.TurnsAhead);
        return WorthOfBeing(stronger) + turn.MaxHealth;
    }

    /// <summary>
    /// The turns saved stop growing at 20 turns ahead: from there FruitWorth gives 0.1 * 10, one
    /// full turnCost.
    /// </summary>
    private float WorthOfBeing(float stronger) => stronger * turnCost * MathF.Min(TurnsSavedByStrength, Standing.TurnsAhead / 2);

    /// <summary>
    /// Meeting a slot's wish for a colour is worth a whole turn, but nothing if the enemy dies in
    /// this one.
    /// </summary>
    private float SideEffectOf(Placement placed, bool kills)
    {
        float gifts = (placed.Slot.Asks is { } asked && asked == placed.Mark.Color && !kills ? turnCost : 0)
            + (placed.Slot.BearsFruit ? WorthOfBeing(FruitWorth) : 0)
            + (placed.Mark is { IsItem: true, Harm: 0 } ? ItemWorth : 0);
        float boom = placed.Mark.Type == NumberType.Boom ? BoomCost : 0;
        return gifts - boom - (placed.IsOverloaded && placed.Mark.Plating != NumberEffect.Eternity ? CostOfOverloading(placed.Mark) : 0);
    }

    // It is gone until the next room.
    private float CostOfOverloading(SeenMark mark)
    {
        // A mark of value 6 with an effect counts as 10 points, so overloading it against a boss
        // costs 0.3 * 10 * 2 = 6.
        float points = mark.Value + (mark.Type == NumberType.Normal ? 0 : EffectInMarkPoints);
        int fightLength = enemy.category == EnemyCategory.Boss ? 2 : 1;
        // The second part starts below 9 marks left: 7 left add 0.15 * 2 = 0.3 of a turn.
        return OverloadCostByValue * points * fightLength + CostOfShortHand * turnCost * Math.Max(0, FewMarks + 1 - marksLeft);
    }
}
