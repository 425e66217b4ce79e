using System.Text.Json.Serialization;

namespace KelmoroScript.Model;

/// <summary>The numbers that a run draws from, and where it stands. Weights are drawn in the order of their keys.</summary>
public sealed class CurrentGameData
{
    /// <summary>a, b, c, d of a room's base enemy health, ((a·i + b)·i + c) / d in room i.</summary>
    public List<int> EnemyDungeonParams = [];

    /// <summary>One entry for each zone, and a last one that is added in all of them.</summary>
    public List<int> EnemyHealthPointParams = [];
    public List<int> EnemyAttackPointParams = [];

    /// <summary>In percent.</summary>
    public int GenerateActionProbability;
    public Dictionary<BuffType, int> BuffTypeProbability = [];
    public Dictionary<BuffType, int> PrayerBuffTypeProbability = [];
    public Dictionary<BuffLogicType, int> BuffLogicTypeProbability = [];
    public Dictionary<RogueBuffRarity, int> RarityProbability = [];
    public Dictionary<ColorType, int> ColorTypeProbability = [];
    public Dictionary<ColorType, Dictionary<NumberType, int>> NumberEffectProbability = [];
    public Dictionary<ItemRarityEnum, int> ItemRarityBasicProbability = [];

    [JsonIgnore] public EnemyLocation CurrentLocation;

    /// <summary>The location's enemy templates by name.</summary>
    [JsonIgnore] public Dictionary<string, Template> EnemyPrefabDictionary = [];

    /// <summary>The blessings that this run can offer.</summary>
    [JsonIgnore] public Dictionary<BuffType, Dictionary<BuffLogicType, Dictionary<RogueBuffRarity, List<RogueBuffBase>>>> BuffSODict = [];
    [JsonIgnore] public CurrentRoomData CurrentRoomData = new();

    [JsonIgnore]
    public IEnumerable<RogueBuffBase> AllBuffs =>
        BuffSODict.Values.SelectMany(kinds => kinds.Values).SelectMany(rarities => rarities.Values).SelectMany(pool => pool);

    /// <summary>Goes back to the first location, with an empty list of blessings for every faction, kind and rarity.</summary>
    public void InitBuffSODict()
    {
        CurrentLocation = EnemyLocation.Shadow;
        EnemyPrefabDictionary.Clear();
        BuffSODict = Enum.GetValues<BuffType>().ToDictionary(faction => faction, _ => EmptyKinds());
    }

    private static Dictionary<BuffLogicType, Dictionary<RogueBuffRarity, List<RogueBuffBase>>> EmptyKinds() =>
        Enum.GetValues<BuffLogicType>().ToDictionary(kind => kind, _ => EmptyRarities());

    private static Dictionary<RogueBuffRarity, List<RogueBuffBase>> EmptyRarities() =>
        Enum.GetValues<RogueBuffRarity>().ToDictionary(rarity => rarity, _ => new List<RogueBuffBase>());
}
