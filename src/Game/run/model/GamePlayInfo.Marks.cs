/*
 * Counts what happens to marks during a run and manages the deck and the most recent mist numbers.
 * The two serialized lists are views that convert the counter dictionaries to pairs and back.
 * Counters treat a missing key as 0, so they also work on dictionaries restored from partial
 * lists. ResetMarks leaves the counters alone, because Init rebuilds those.
 */
namespace KelmoroScript.Model;

// The run's marks and what is counted about them.
public sealed partial class GamePlayInfo
{
    private const int RememberedMarks = 3;

    /// <summary>
    /// Reading builds a new list, so adding to it does not touch the counters. Writing replaces
    /// them all, and the last of several entries for a colour wins: 2 and then 5 gives 5. Without
    /// the grouping, ToDictionary would throw on the duplicate.
    /// </summary>
    public List<ColorIntPair> SerializedColorData
    {
        get => [.. ColorCounters.Select(counter => new ColorIntPair { colorType = counter.Key, value = counter.Value })];
        set => ColorCounters = value.GroupBy(pair => pair.colorType).ToDictionary(same => same.Key, same => same.Last().value);
    }

    public List<NumberIntPair> SerializedNumberEffectCounters
    {
        get => [.. NumberEffectCounters.Select(counter => new NumberIntPair { numberType = counter.Key, value = counter.Value })];
        set => NumberEffectCounters = value.GroupBy(pair => pair.numberType).ToDictionary(same => same.Key, same => same.Last().value);
    }

    /// <summary>
    /// A null source gives an empty list, and null entries are dropped before the rest are copied.
    /// </summary>
    public static List<MarkEntity> CloneMarkEntities(IEnumerable<MarkEntity?>? source) =>
        [.. (source ?? []).OfType<MarkEntity>().Select(mark => mark.Copy())];

    /// <summary>
    /// Without a container the deck becomes empty.
    /// </summary>
    public void ResetRunMarkEntitiesFromSelectedContainer() => RunMarkEntities = CloneMarkEntities(MarkContainerSo?.MarkEntities);

    public void IncrementColor(ColorType colorType) => ColorCounters[colorType] = ColorCounters.GetValueOrDefault(colorType) + 1;

    public void IncrementNumberEffectCounter(NumberType numberType, int value) =>
        NumberEffectCounters[numberType] = NumberEffectCounters.GetValueOrDefault(numberType) + value;

    /// <summary>
    /// Adds to the stored number and does not compare with it: 5 and a value of 2 give 7.
    /// </summary>
    public void IncrementMaxNumber(ColorType colorType, int value) =>
        MaxNumberDict[colorType] = MaxNumberDict.GetValueOrDefault(colorType) + value;

    public void AddToLastMistNumberQueue(MistNumberEntity mistNumber)
    {
        // Makes room first, so the queue grows to three entries and then loses its oldest with
        // each new one.
        if (LastMistNumbers.Count >= RememberedMarks)
            LastMistNumbers.Dequeue();
        LastMistNumbers.Enqueue(mistNumber);
    }

    private void ResetMarks()
    {
        RunMarkEntities = [];
        TempSpawnMarkEntities = [];
        TempSpawnBasicMarkEntities = [];
        TempCurrentRoomMarkEntities = [];
        LastMistNumbers = [];
        MarkHideProbability = 0;
        MarkSort = 0;
        BasicMarkMode = false;
        IsFirstRefresh = true;
        NumberMarkEffectProbability = DefaultNumberMarkEffectProbability;
        UnlockNumberEffectList = DefaultNumberEffects();
        NumberTypeProbability = DefaultNumberTypeProbability;
        UnlockNumberTypeList = DefaultNumberTypes();
    }

    /// <summary>
    /// Returns a new list on each call, so what one run unlocks does not carry over into the next.
    /// </summary>
    private static List<NumberEffect> DefaultNumberEffects() =>
        [NumberEffect.Crystal, NumberEffect.Gold, NumberEffect.Union, NumberEffect.Shard, NumberEffect.Eternity, NumberEffect.Default];

    private static List<NumberType> DefaultNumberTypes() =>
    [
        NumberType.Normal, NumberType.Iron, NumberType.Boom, NumberType.Electro,
        NumberType.Heal, NumberType.Burn, NumberType.Lucky, NumberType.Blackened,
    ];
}
