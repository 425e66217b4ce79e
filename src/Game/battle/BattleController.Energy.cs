/*
 * Counts what the marks in hand and slots bring and cost, and settles it at the end of a turn.
 * EnergyOf holds the rule of each bottle; the previews, the bill and the lists of contributing
 * marks draw on the same filtered marks from Counted. ProcessActionPointsAsync fixes the bill,
 * pays it out through RecoverEnergyByContainer and ConsumeEnergyByContainer, and then commits. The
 * commit stores the slots' sum in previousUsedMarksSum, against which the costly bottle measures
 * the next turn.
 */
namespace Game;

/// <summary>
/// What a turn's marks give and cost in energy, by the rule of the run's bottle. Previews and settlement share these counts.
/// </summary>
public sealed partial class BattleController
{
    public const int MarkContainerOidStandard = 310001;
    public const int MarkContainerOidPoor = 310002;
    public const int MarkContainerOidCostly = 310003;
    public const int MarkContainerOidMerchant = 310004;
    public const int MerchantCrystalPerEnergy = 10;

    /// <summary>A mark and the energy that it stands for.</summary>
    public readonly record struct ActionPointRecoveryContributor(SceneObject MarkObject, int MarkValue);

    /// <summary>Settles the energy of a turn: first the gain, then the payment and its surcharges.</summary>
    public async Task ProcessActionPointsAsync()
    {
        // Fixed before the first await, so that marks moved during the animation no longer change
        // the price.
        EnergyBill bill = GetEnergyBill();
        if (!TutorialManager.Holds(TutorialLockKey.Energy))
            await BattleViews.OnScreenAsync(screen => screen.PlayEnergySettlementPreviewAsync());
        if (IsDestroyed)
            return;

        // The gain comes before the payments because a payment in crystals looks at the count as
        // it stands at that moment.
        await Guard.RunAsync(() => RecoverEnergyByContainer(bill.Gain));
        if (IsDestroyed)
            return;
        foreach (int amount in (int[])[bill.Payment, bill.ScentCost, bill.SelfDestructCost])
            await Guard.RunAsync(() => ConsumeEnergyByContainer(amount));
        // Only after the bill is made, since this overwrites the sum it was measured against, and
        // before the refresh: with the costly bottle, unchanged marks then show neither gain nor
        // payment.
        CommitActionPointContainerRuntime();
        BattleViews.OnScreen(screen => screen.RefreshEnergyPreviewAfterSettlement());
    }

    /// <summary>The settlement that the marks would bring as they lie now.</summary>
    public static EnergyBill GetEnergyBill()
    {
        GetActionPointPreviewByContainer(out int gain, out int payment);
        // The surcharges look at the raw list of equipped marks, so one without value, which
        // Counted drops, still adds to them.
        return new EnergyBill(gain, payment, GetPreviewExtraEnergyCost(EquippedMarks().Count), GetSelfDestructEnergyCost());
    }

    /// <summary>A hit point for each point of energy that the missing crystals would have bought, even in part.</summary>
    public static int HealthCostOfCrystals(int missing) => (missing + MerchantCrystalPerEnergy - 1) / MerchantCrystalPerEnergy;

    public static async Task RecoverEnergyByContainer(int recoveryValue)
    {
        // Also spares the bottles an empty gain, since a bill often holds zeros.
        if (recoveryValue < 1)
            return;
        int container = GetCurrentMarkContainerOid();
        if (container == MarkContainerOidMerchant)
        {
            // Three energy become 30 crystals; the player's action points stay as they are with
            // this bottle.
            int crystals = recoveryValue * MerchantCrystalPerEnergy;
            await CrystalGainPresenter.GainNormalFromBottleAsync(crystals, 1);
            Log.Info($"[BattleController] 商人瓶水晶恢复: +{crystals}（容器OID:{container}）");
            return;
        }
        if (PlayerStatusController.InstanceOrNull is { } player)
            await player.ModifyActionPoint(recoveryValue);
        Log.Info($"[BattleController] 行动点恢复: +{recoveryValue}（容器OID:{container}）");
    }

    public static async Task ConsumeEnergyByContainer(int consumeValue)
    {
        // The amount is given as a positive number and negated below, so a negative one is ignored
        // rather than turned into a gain.
        if (consumeValue < 1)
            return;
        int container = GetCurrentMarkContainerOid();
        if (container == MarkContainerOidMerchant)
        {
            await PayInCrystalsAsync(consumeValue * MerchantCrystalPerEnergy);
            return;
        }
        if (PlayerStatusController.InstanceOrNull is { } player)
            await player.ModifyActionPoint(-consumeValue);
        Log.Info($"[BattleController] 行动点消耗: -{consumeValue}（容器OID:{container}）");
    }

    /// <summary>The gain and the payment that a settlement would make now.</summary>
    public static void GetActionPointPreviewByContainer(out int recoveryValue, out int consumeValue) => (recoveryValue, consumeValue) =
        EnergyOf(CountedInHand().ConvertAll(mark => mark.MarkValue), CountedInSlots().ConvertAll(mark => mark.MarkValue));

    /// <summary>The same for marks of any values.</summary>
    public static (int Gain, int Payment) EnergyOf(List<int> inHand, List<int> inSlots)
    {
        // Matters to the costly bottle alone. On a first turn the sum before counts as 0, so
        // everything in the slots is a gain. After 5, slots worth 8 gain 3, and slots worth 2 cost
        // 3; it is never both.
        int rise = inSlots.Sum() - (previousUsedMarksSum.Value ?? 0);
        // With 2 and 3 in hand and 4 and 1 in the slots, the standard bottle gains 5 and pays 5,
        // while the last case, which also takes unknown ids, gains 3 and pays 4. Empty lists give
        // 0.
        return GetCurrentMarkContainerOid() switch
        {
            MarkContainerOidStandard or MarkContainerOidMerchant => (inHand.Sum(), inSlots.Sum()),
            MarkContainerOidCostly => (Math.Max(0, rise), Math.Max(0, -rise)),
            _ => (inHand.DefaultIfEmpty().Max(), inSlots.DefaultIfEmpty().Max()),
        };
    }

    /// <summary>
    /// Plain figures that do not ask which bottle is in use; no marks give 0 for both sum and
    /// maximum.
    /// </summary>
    public static void GetMarkEnergyStats(out int unequippedSum, out int unequippedMax, out int equippedSum, out int equippedMax)
    {
        (unequippedSum, unequippedMax) = SumAndMax(CountedInHand());
        (equippedSum, equippedMax) = SumAndMax(CountedInSlots());

        static (int, int) SumAndMax(List<ActionPointRecoveryContributor> marks) =>
            (marks.Sum(mark => mark.MarkValue), marks.Select(mark => mark.MarkValue).DefaultIfEmpty().Max());
    }

    /// <summary>
    /// FirstLargest holds one mark at most, so the sum is that mark's value, or 0 for an empty
    /// hand.
    /// </summary>
    public static int GetMaxUnequippedMarkValue() => FirstLargest(CountedInHand()).Sum(mark => mark.MarkValue);

    public static int GetMaxEquippedMarkValue() => FirstLargest(CountedInSlots()).Sum(mark => mark.MarkValue);

    /// <summary>The marks whose values make up the gain.</summary>
    public static List<ActionPointRecoveryContributor> GetActionPointRecoveryContributors() => Contributors().Gain;

    public static void GetActionPointContributors(out List<SceneObject> recoveryMarks, out List<SceneObject> consumptionMarks)
    {
        var (gain, payment) = Contributors();
        recoveryMarks = gain.ConvertAll(mark => mark.MarkObject);
        consumptionMarks = payment.ConvertAll(mark => mark.MarkObject);
    }

    /// <summary>
    /// The save's bottle comes before the run's own, and the selected one is the last resort.
    /// Without a run or a bottle the poor one applies, so callers always get an id.
    /// </summary>
    public static int GetCurrentMarkContainerOid() =>
        GamePlayInfo.CurrentOrNull is { } run
            ? (run.GameSaveData?.MarkContainerSo ?? run.MarkContainerSo ?? run.SelectedMarkContainer)?.oId ?? MarkContainerOidPoor
            : MarkContainerOidPoor;

    public static bool IsMerchantMarkContainerActive() => GetCurrentMarkContainerOid() == MarkContainerOidMerchant;

    public static bool IsCostlyMarkContainerActive() => GetCurrentMarkContainerOid() == MarkContainerOidCostly;

    public static int GetMerchantCrystalScale() => MerchantCrystalPerEnergy;

    public static void GetCostlyPreviousUsedMarksSum(out int previousSum, out bool hasPrevious)
    {
        previousSum = previousUsedMarksSum.Value ?? 0;
        // Tells a last turn whose slots were worth 0 from no last turn at all; previousSum is 0 in
        // both cases.
        hasPrevious = previousUsedMarksSum.Value.HasValue;
    }

    /// <summary>
    /// One energy for each equipped mark that has boom set.
    /// </summary>
    public static int GetSelfDestructEnergyCost() => EquippedMarks().Count(mark => mark.boom);

    /// <summary>The surcharge of the magic scents.</summary>
    public static int GetPreviewExtraEnergyCost(int equippedMarksNum) => MagicScentManager.Instance.GetEnergyCostIncreaseLevel() switch
    {
        1 when equippedMarksNum > 1 => 1,
        2 => Math.Max(0, equippedMarksNum),
        _ => 0,
    };

    /// <summary>
    /// Any other bottle stores null, so that a costly one taken up later starts without an old sum.
    /// </summary>
    public static void CommitActionPointContainerRuntime() =>
        previousUsedMarksSum.Value = IsCostlyMarkContainerActive() ? CountedInSlots().Sum(mark => mark.MarkValue) : null;

    public static void ResetActionPointContainerRuntime() => previousUsedMarksSum.Value = null;

    public static int GetNonNegativeMarkValue(MistNumber? mark)
    {
        float value = GameManager.GetRuntimeMistNumberValue(mark);
        // Fractions are cut off, so 2.9 counts as 2 and 0.5 as 0. Negative, infinite and undefined
        // values count as 0 as well.
        return value > 0 && float.IsFinite(value) ? (int)value : 0;
    }

    /// <summary>Appends the objects that carry a mark of some value.</summary>
    public static void FilterPositiveMarks(IEnumerable<SceneObject> source, List<SceneObject> target) =>
        target.AddRange(source.Where(mark => GetNonNegativeMarkValue(mark.Get<MistNumber>()) > 0));

    private static async Task PayInCrystalsAsync(int need)
    {
        int have = Math.Max(0, Run.CrystalCount);
        int missing = EnergyChange.Of(have, -need).Missing;
        // Takes only what is there: if 18 of 30 are missing, 12 crystals go and the rest costs 2
        // health.
        DungeonInventoryManager.Instance.LostCrystal(need - missing);
        if (missing == 0)
        {
            Log.Info($"[BattleController] 商人瓶水晶消耗: -{need}（容器OID:{MarkContainerOidMerchant}）");
            return;
        }
        int healthCost = HealthCostOfCrystals(missing);
        if (PlayerStatusController.InstanceOrNull is { } player)
            await player.PayWithHealthAsync(healthCost);
        Log.Info($"[BattleController] 商人瓶水晶不足: 需{need}，现有{have}，扣除生命值 {healthCost}");
    }

    /// <summary>
    /// Must follow the cases of EnergyOf, or the marks pointed out would not add up to the energy
    /// shown. With the costly bottle the slots stand for whichever side is above 0, and for none
    /// when the sum has not changed.
    /// </summary>
    private static (List<ActionPointRecoveryContributor> Gain, List<ActionPointRecoveryContributor> Payment) Contributors()
    {
        GetActionPointPreviewByContainer(out int gain, out int payment);
        return GetCurrentMarkContainerOid() switch
        {
            MarkContainerOidStandard or MarkContainerOidMerchant => (CountedInHand(), CountedInSlots()),
            MarkContainerOidCostly => (gain > 0 ? CountedInSlots() : [], payment > 0 ? CountedInSlots() : []),
            _ => (FirstLargest(CountedInHand()), FirstLargest(CountedInSlots())),
        };
    }

    /// <summary>
    /// Of equal marks the first is taken, so a single one stands for the maximum.
    /// </summary>
    private static List<ActionPointRecoveryContributor> FirstLargest(List<ActionPointRecoveryContributor> marks) =>
        marks.Count == 0 ? [] : [marks.MaxBy(mark => mark.MarkValue)];

    /// <summary>
    /// Copies the values into a new list; without a weapon manager it is empty.
    /// </summary>
    private static List<MistNumber> EquippedMarks() =>
        WeaponManager.InstanceOrNull is { } weapon ? [.. weapon.GetAllEquippedMarks().Values] : [];

    private static List<ActionPointRecoveryContributor> CountedInSlots() => Counted(EquippedMarks());

    private static List<ActionPointRecoveryContributor> CountedInHand() =>
        Counted(MarkDeckService.InstanceOrNull is { } deck ? deck.GetHandMistNumbers() : []);

    /// <summary>
    /// The mark being dragged counts neither in hand nor in a slot until it is dropped. Marks worth
    /// 0 are left out, so each contributor has a value of at least 1.
    /// </summary>
    private static List<ActionPointRecoveryContributor> Counted(IEnumerable<MistNumber> marks) =>
    [
        .. marks.Where(mark => mark != DraggingMark)
            .Select(mark => new ActionPointRecoveryContributor(mark.Object, GetNonNegativeMarkValue(mark)))
            .Where(mark => mark.MarkValue > 0),
    ];
}
