using static BuffSystem.BuffLogicType;

namespace KelmoroScript.SceneSystem;

/// <summary>Picks the blessings that are offered or granted. Each is a fresh copy; no pick changes the run.</summary>
public sealed partial class GameManager
{
    private const int MixedOfferAttempts = 12;

    private static readonly IReadOnlyList<RogueBuffRarity> RarityLadder =
        [RogueBuffRarity.Common, RogueBuffRarity.Rare, RogueBuffRarity.Epic, RogueBuffRarity.Legendary];

    /// <summary>The nearest rarities first, and of two that are equally near the lower.</summary>
    public static List<RogueBuffRarity> BuildRarityFallbackOrder(RogueBuffRarity startRarity) =>
        [.. RarityLadder.OrderBy(rarity => Math.Abs(rarity - startRarity))];

    /// <summary>Every weight grows by the boost, and all that was added is taken back from the commonest rarities.</summary>
    /// <param name="boostPercent">A fraction: 0.25 is a quarter more.</param>
    public static Dictionary<RogueBuffRarity, float> AdjustRarityWeightsWithBoost(
        IReadOnlyDictionary<RogueBuffRarity, int> baseWeights, IReadOnlyList<RogueBuffRarity> allowedRarities, float boostPercent)
    {
        float factor = 1 + MathF.Max(0, boostPercent);
        var allowed = baseWeights.Where(entry => allowedRarities.Contains(entry.Key)).ToList();
        var weights = allowed.ToDictionary(entry => entry.Key, entry => entry.Value * factor);
        float excess = weights.Values.Sum() - allowed.Sum(entry => entry.Value);
        foreach (RogueBuffRarity rarity in RarityLadder.Where(weights.ContainsKey))
        {
            float taken = MathF.Min(excess, weights[rarity]);
            weights[rarity] -= taken;
            excess -= taken;
        }
        return weights;
    }

    /// <summary>One blessing that is neither owned, locked nor excluded. What the request leaves open is rolled.</summary>
    /// <param name="strictRarity">No other rarity stands in for one that has nothing left.</param>
    public RogueBuffBase? GetBuffObject(
        BuffType selectBuffType, BuffLogicType buffLogicType, RogueBuffRarity selectRogueBuffRarity = RogueBuffRarity.Default,
        IReadOnlySet<int>? excludeOids = null, RogueBuffRarity maxRarity = RogueBuffRarity.Default, bool strictRarity = false)
    {
        BuffType god = selectBuffType != BuffType.DEFAULT
            ? selectBuffType
            : ResolveDefaultBuffType(buffLogicType, selectRogueBuffRarity, maxRarity, strictRarity, excludeOids);
        if (god == BuffType.DEFAULT)
            return null;

        BuffLogicType kind = IsLeftOpen(buffLogicType) ? GetBuffLogicType(god, buffLogicType) : buffLogicType;
        RogueBuffRarity wanted = selectRogueBuffRarity == RogueBuffRarity.Default ? GetBuffRarity(god, kind) : selectRogueBuffRarity;
        foreach (RogueBuffRarity rarity in RaritiesToTry(wanted, maxRarity, strictRarity))
        {
            if (AvailableBuffs(god, kind, rarity, excludeOids) is { Count: > 0 } available)
                return AddressableResourceLoader<RogueBuffBase>.Instance.GetResource(Chance.Rules.Pick(available).oId);
        }
        Log.Warning("没有可用的未选buff（所有稀有度已尝试）");
        return null;
    }

    /// <summary>
    /// What an owned grace is exchanged for: one of this rarity, or else an epic one. Null when there is neither, as nothing
    /// comes back worse than it was.
    /// </summary>
    public RogueBuffBase? GetGraceInExchange(BuffType god, RogueBuffRarity rarity) =>
        GetBuffObject(god, GraceBuff, rarity, strictRarity: true)
        ?? GetBuffObject(god, GraceBuff, RogueBuffRarity.Epic, strictRarity: true);

    /// <summary>Each entry rolls for itself; one that finds nothing makes the offer shorter.</summary>
    public List<RogueBuffBase> GetToSelectBuffObjectRandom(
        BuffType selectBuffType, BuffLogicType buffLogicType, RogueBuffRarity selectRogueBuffRarity, int selectNum,
        RogueBuffRarity maxRarity = RogueBuffRarity.Default, bool strictRarity = false) =>
        FillOffer([], selectNum,
            offered => GetBuffObject(selectBuffType, buffLogicType, selectRogueBuffRarity, offered, maxRarity, strictRarity));

    /// <summary>The god's guaranteed blessing, somewhere among common graces; only those when a spirit has brought it already.</summary>
    public List<RogueBuffBase> GetInitialRunBuffOffer(BuffType buffType, int count)
    {
        if (count < 1)
            return [];
        List<RogueBuffBase> offer = [];
        if (!InitialRunGuaranteedBuffOids.TryGetValue(buffType, out int oid))
            Log.Error($"[InitialRunBuffOffer] Unsupported buff type: {buffType}.");
        else if (AddressableResourceLoader<RogueBuffBase>.Instance.GetResource(oid) is not { } guaranteed)
            Log.Error($"[InitialRunBuffOffer] Guaranteed buff {oid} could not be loaded.");
        else if (!Run.HasOwnedBuffOid(oid))
            offer.Add(guaranteed);

        FillOffer(offer, count, offered => GetBuffObject(buffType, GraceBuff, RogueBuffRarity.Common, offered, strictRarity: true));
        Chance.Rules.Shuffle(offer);
        return offer;
    }

    /// <summary>A coin decides for each entry between a grace and a prayer, of any god.</summary>
    public List<RogueBuffBase> GetRandomMixedOfferBuffs(int count) => FillOffer([], count, offered =>
    {
        bool isGraceFirst = Chance.Rules.Range(0, 2) == 0;
        return RollOneMixedBuff(isGraceFirst, offered) ?? RollOneMixedBuff(!isGraceFirst, offered)
            ?? GetBuffObject(BuffType.DEFAULT, NoPrayerBuff, excludeOids: offered);
    });

    /// <summary>Whether a pick with these arguments could find a blessing.</summary>
    public bool HasSelectableBuffForRequest(
        BuffType buffType, BuffLogicType buffLogicType, RogueBuffRarity requestedRarity,
        RogueBuffRarity maxRarity = RogueBuffRarity.Default, bool strictRarity = false, IReadOnlySet<int>? excludeOids = null)
    {
        bool isOneRarity = strictRarity && requestedRarity != RogueBuffRarity.Default;
        return KindsFor(buffType, buffLogicType).Any(kind => RaritiesToTry(requestedRarity, maxRarity, isOneRarity)
            .Intersect(RaritiesOf(buffType, kind)).Any(rarity => AvailableBuffs(buffType, kind, rarity, excludeOids).Count > 0));
    }

    public BuffType GetDropItemBuffType() => GameInfoManager.Instance.GetBuffType();

    private static bool IsLeftOpen(BuffLogicType kind) => kind is NoPrayerBuff or DefaultBuff;

    private static IEnumerable<BuffLogicType> KindsFor(BuffType god, BuffLogicType requested) => IsLeftOpen(requested)
        ? BuffConfiguration.BuffLogicMappings.GetValueOrDefault(god, []).Where(kind => requested == DefaultBuff || kind != PrayerBuff)
        : [requested];

    private static IReadOnlyList<RogueBuffRarity> RaritiesOf(BuffType god, BuffLogicType kind) =>
        !IsLeftOpen(kind) && BuffConfiguration.RarityMappings.TryGetValue(god, out BuffRarityConfig? rarities)
            ? rarities.GetRarityList(kind)
            : [];

    // Default, which sets no maximum, is the highest value of the rarities.
    private static IEnumerable<RogueBuffRarity> RaritiesToTry(RogueBuffRarity wanted, RogueBuffRarity maxRarity, bool isStrict) =>
        (isStrict ? [wanted] : BuildRarityFallbackOrder(wanted)).Where(rarity => rarity <= maxRarity);

    private static List<RogueBuffBase> AvailableBuffs(
        BuffType god, BuffLogicType kind, RogueBuffRarity rarity, IReadOnlySet<int>? excludeOids) =>
        Run.CurrentGameData.BuffSODict[god][kind][rarity]
            .FindAll(buff => excludeOids?.Contains(buff.oId) != true && GameInfoManager.IsOpenToPlayer(buff));

    /// <param name="pick">Is told the blessings that are in the offer already.</param>
    private static List<RogueBuffBase> FillOffer(List<RogueBuffBase> offer, int count, Func<IReadOnlySet<int>, RogueBuffBase?> pick)
    {
        for (int place = offer.Count; place < count; place++)
        {
            if (pick(offer.Select(buff => buff.oId).ToHashSet()) is { } picked)
                offer.Add(picked);
        }
        return offer;
    }

    private static T RollByWeight<T>(Dictionary<T, float> weights, T otherwise) where T : notnull
    {
        float rest = Chance.Rules.Range(0, weights.Values.Sum());
        foreach ((T outcome, float weight) in weights)
        {
            rest -= weight;
            if (rest < 0)
                return outcome;
        }
        return otherwise;
    }

    /// <returns>A kind of which no blessing exists, when the god has none with a weight.</returns>
    private static BuffLogicType GetBuffLogicType(BuffType god, BuffLogicType requested) => RollByWeight(
        Run.CurrentGameData.BuffLogicTypeProbability.IntersectBy(KindsFor(god, requested), entry => entry.Key)
            .ToDictionary(entry => entry.Key, entry => (float)entry.Value),
        DefaultBuff);

    private RogueBuffRarity GetBuffRarity(BuffType god, BuffLogicType kind)
    {
        float ofRoom = CurrentSelectionOrigin == BuffSelectionOrigin.CombatReward
            ? Run.GameSaveData.CurrentRoomSelectParam.RarityBoostPercent + RoomConfigLoader.GetZoneRarityBoost(Run.GameSaveData.RoomIndex)
            : 0;
        float boost = ofRoom + WarriorsChoiceManager.StatOf(EquipmentType.Shoes) + Run.OpenBuffRarityBoost;
        return RollByWeight(
            AdjustRarityWeightsWithBoost(Run.CurrentGameData.RarityProbability, RaritiesOf(god, kind), boost), RogueBuffRarity.Common);
    }

    // Only for a prayer, or when no other rarity will do, is the god one who has something left to give.
    private BuffType ResolveDefaultBuffType(
        BuffLogicType kind, RogueBuffRarity requestedRarity, RogueBuffRarity maxRarity, bool strictRarity, IReadOnlySet<int>? excludeOids)
    {
        if (kind != PrayerBuff)
            return GameInfoManager.Instance.GetBuffType(strictRarity ? [.. Enum.GetValues<BuffType>().Where(god => !CanGive(god))] : null);
        return GameInfoManager.RollWeightedBuffType(
            Run.CurrentGameData.PrayerBuffTypeProbability.Where(god => CanGive(god.Key)).ToDictionary());

        bool CanGive(BuffType god) => HasSelectableBuffForRequest(god, kind, requestedRarity, maxRarity, strictRarity, excludeOids);
    }

    private RogueBuffBase? RollOneMixedBuff(bool grace, IReadOnlySet<int> excludeOids)
    {
        GameInfoManager gods = GameInfoManager.Instance;
        BuffLogicType kind = grace ? GraceBuff : PrayerBuff;
        for (int attempt = 0; attempt < MixedOfferAttempts; attempt++)
        {
            BuffType god = grace ? gods.GetBuffType() : gods.GetPrayerBuffType();
            if (gods.HasSelectableBuff(god, kind) && GetBuffObject(god, kind, excludeOids: excludeOids) is { } picked)
                return picked;
        }
        return null;
    }
}
