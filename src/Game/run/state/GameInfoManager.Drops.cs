namespace KelmoroScript.SceneSystem;

// What a room pays out, and which god offers its blessings.
public sealed partial class GameInfoManager
{
    public const string PrayerRoomUnlockRecipeId = "910019";

    /// <summary>Exclusions are given up when they leave nothing to draw; without any weight the result is no faction.</summary>
    public static BuffType RollWeightedBuffType(Dictionary<BuffType, int> weights, ICollection<BuffType>? excluded = null)
    {
        var candidates = weights.Where(faction => faction.Value > 0 && excluded?.Contains(faction.Key) != true).ToList();
        if (candidates.Count == 0)
            return excluded is null ? BuffType.DEFAULT : RollWeightedBuffType(weights);
        int rest = Chance.Rules.Range(0, candidates.Sum(faction => faction.Value));
        foreach ((BuffType faction, int weight) in candidates)
        {
            rest -= weight;
            if (rest < 0)
                return faction;
        }
        return BuffType.DEFAULT;
    }

    /// <summary>The drops of a room whose prayer branch was taken: one prayer of the first god in place of all graces.</summary>
    public static List<ResolvedDropItem> ConvertToSinglePrayerDrop(List<ResolvedDropItem>? drops)
    {
        int first = drops?.FindIndex(drop => drop.Type == DropType.BUFF) ?? -1;
        if (drops is null || first < 0)
            return drops ?? [];
        List<ResolvedDropItem> converted = drops.FindAll(drop => drop.Type != DropType.BUFF);
        converted.Insert(first, new ResolvedDropItem { Type = DropType.PRAYER_BUFF, BuffType = drops[first].BuffType });
        return converted;
    }

    /// <summary>The gods among whom that of a grace is drawn.</summary>
    public IEnumerable<BuffType> GraceGods =>
        OfChosenGods(Data.BuffTypeProbability).Where(god => god.Value > 0).Select(god => god.Key);

    /// <summary>By weight among the gods that were chosen for the run: the god may have nothing left to give.</summary>
    public BuffType GetBuffType(ICollection<BuffType>? excluded = null) =>
        RollWeightedBuffType(OfChosenGods(Data.BuffTypeProbability), excluded);

    /// <inheritdoc cref="GetBuffType"/>
    public BuffType GetPrayerBuffType(ICollection<BuffType>? excluded = null) =>
        RollWeightedBuffType(OfChosenGods(Data.PrayerBuffTypeProbability), excluded);

    /// <summary>The blessing drops of one room come from different gods, as long as others have something to give.</summary>
    public List<ResolvedDropItem> ResolveDropTemplates(IEnumerable<DropTemplate>? templates)
    {
        List<ResolvedDropItem> drops = [];
        HashSet<BuffType> gods = [];
        foreach (DropTemplate template in (templates ?? []).Where(template => !string.IsNullOrEmpty(template.dropType)))
        {
            if (!Enum.IsDefined(typeof(DropType), template.dropType))
            {
                Log.Warning($"[GameInfoManager] Unknown drop type: {template.dropType}");
                continue;
            }
            for (int i = 0; i < Math.Max(1, template.count); i++)
                drops.Add(ResolveDrop(Enum.Parse<DropType>(template.dropType), gods));
        }
        return drops;
    }

    public BuffType SelectDropBuffType(DropType type, BuffLogicType kind, ICollection<BuffType>? excluded)
    {
        var weights = type == DropType.PRAYER_BUFF ? Data.PrayerBuffTypeProbability : Data.BuffTypeProbability;
        Dictionary<BuffType, int> others = BuildSelectableBuffTypePool(weights, kind, excluded);
        return RollWeightedBuffType(others.Count > 0 ? others : BuildSelectableBuffTypePool(weights, kind));
    }

    /// <summary>The weights of the gods who still have a blessing of the kind to give.</summary>
    public Dictionary<BuffType, int> BuildSelectableBuffTypePool(
        Dictionary<BuffType, int> weights, BuffLogicType kind, ICollection<BuffType>? excluded = null) =>
        weights.Where(god => god.Value >= 1 && excluded?.Contains(god.Key) != true && HasSelectableBuffForDrop(god.Key, kind))
            .ToDictionary();

    public bool HasSelectableBuffForDrop(BuffType faction, BuffLogicType kind) => kind == BuffLogicType.NoPrayerBuff
        ? BuffConfiguration.BuffLogicMappings.GetValueOrDefault(faction, [])
            .Any(offered => offered != BuffLogicType.PrayerBuff && HasSelectableBuff(faction, offered))
        : HasSelectableBuff(faction, kind);

    public bool HasSelectableBuff(BuffType faction, BuffLogicType kind) =>
        (Data.BuffSODict.GetValueOrDefault(faction)?.GetValueOrDefault(kind) ?? []).Values.Any(pool => pool.Exists(IsOpenToPlayer));

    /// <summary>Neither owned nor locked, and of use now.</summary>
    public static bool IsOpenToPlayer(RogueBuffBase buff) =>
        !GamePlayInfo.Current.HasOwnedBuffOid(buff.oId)
        && (SystemTagManager.InstanceOrNull is not { } locks || !locks.IsBuffLocked(buff.oId))
        && buff.rogueLogic.IsOfUseFor(price: 0);

    /// <summary>Whether the room's map offers a prayer as the other choice to its first grace.</summary>
    public bool RollPrayerEligible(RoomType kind, List<ResolvedDropItem>? drops)
    {
        int prayerWeight = Data.BuffLogicTypeProbability.GetValueOrDefault(BuffLogicType.PrayerBuff);
        int total = Data.BuffLogicTypeProbability.Values.Sum();
        return kind is RoomType.NORMAL or RoomType.ELITE_CHALLENGE
            && AlchemyWorkshopManager.IsCompleted(PrayerRoomUnlockRecipeId)
            && drops?.Find(drop => drop.Type == DropType.BUFF) is { } grace
            && prayerWeight >= 1 && total >= 1 && Chance.Rules.Range(0, total) < prayerWeight
            && HasSelectableBuff(grace.BuffType, BuffLogicType.PrayerBuff);
    }

    /// <summary>All weights when none of the chosen gods has one.</summary>
    private Dictionary<BuffType, int> OfChosenGods(Dictionary<BuffType, int> weights) =>
        weights.Where(god => god.Value > 0 && Save.SelectedBuffTypes.Contains(god.Key)).ToDictionary() is { Count: > 0 } chosen
            ? chosen
            : weights;

    private ResolvedDropItem ResolveDrop(DropType type, HashSet<BuffType> gods)
    {
        if (!type.IsBlessing())
            return new ResolvedDropItem { Type = type };
        BuffType god = SelectDropBuffType(type, type == DropType.PRAYER_BUFF ? BuffLogicType.PrayerBuff : BuffLogicType.NoPrayerBuff, gods);
        gods.Add(god);
        return new ResolvedDropItem { Type = type, BuffType = god, IsRandomBuffOffer = god == BuffType.DEFAULT };
    }
}
