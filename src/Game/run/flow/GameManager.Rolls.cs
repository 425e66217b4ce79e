/*
 * Rolls colour, number type and effect for new marks, and fills the two offers, one per mark mode,
 * that are kept in Run. Colours are drawn by weight, while RollAmong tests a percentage first and
 * then picks from what is unlocked. GenerateCurrentActionMarkEntities has to run before
 * GetMarkEntity or RefreshMarkEntity, since both index into its lists.
 */
namespace KelmoroScript.SceneSystem;

/// <summary>Rolls the features of new marks by the run's chances.</summary>
public sealed partial class GameManager
{
    private const int ColorCount = 3;

    public ColorType GetColorType()
    {
        var weights = Run.CurrentGameData.ColorTypeProbability;
        // With weights 50, 30 and 20 a roll of 60 leaves 10 after the first and -20 after the
        // second, so the second colour wins. A weight of 0 is never chosen.
        int rest = Chance.Rules.Range(0, weights.Values.Sum());
        foreach ((ColorType color, int weight) in weights)
        {
            if ((rest -= weight) < 0)
                return color;
        }
        return ColorType.Yellow;
    }

    public NumberType GetNumberType() => RollAmong(Run.UnlockNumberTypeList, Run.NumberTypeProbability, NumberType.Normal);

    /// <summary>Each type of the colour is rolled for; the first that passes is taken.</summary>
    public List<NumberType> GetNumberType(ColorType color)
    {
        var chances = Run.CurrentGameData.NumberEffectProbability.GetValueOrDefault(color) ?? [];
        List<NumberType> passed = [.. chances.Where(chance => RollPercent(chance.Value)).Select(chance => chance.Key)];
        // A Normal that passes is dropped, so the list holds one special type or is empty.
        return [.. passed.Where(type => type != NumberType.Normal).Take(1)];
    }

    public NumberEffect GetNumberEffect() => RollAmong(Run.UnlockNumberEffectList, Run.NumberMarkEffectProbability, NumberEffect.Default);

    public ActionStatus GetActionChoice() => Chance.Rules.Pick([ActionStatus.StrongAttack, ActionStatus.ArmorBreak, ActionStatus.Charge]);

    /// <summary>Rolls an offer of marks for each of the two mark modes.</summary>
    public void GenerateCurrentActionMarkEntities(int count)
    {
        Run.TempSpawnBasicMarkEntities = [.. Enumerable.Range(0, Math.Max(0, count)).Select(_ => NewPlainMark())];
        // Emptied first and filled one by one, because each roll leaves out the marks already in
        // this list.
        Run.TempSpawnMarkEntities = [];
        for (int offered = 0; offered < count; offered++)
            Run.TempSpawnMarkEntities.Add(generateMarkModeEntity());
    }

    public MarkEntity GetMarkEntity(int index) => (Run.BasicMarkMode ? Run.TempSpawnBasicMarkEntities : Run.TempSpawnMarkEntities)[index];

    public MarkEntity RefreshMarkEntity(int index)
    {
        // The old mark is still in the list during the roll, so it is not among the candidates.
        if (!Run.BasicMarkMode)
            return Run.TempSpawnMarkEntities[index] = generateMarkModeEntity();
        MarkEntity mark = GetMarkEntity(index);
        // A shift of 1 or 2 modulo 3 always lands on another colour: 2 + 1 wraps to 0.
        mark.colorType = (ColorType)(((int)mark.colorType + Chance.Rules.Range(1, ColorCount)) % ColorCount);
        return mark;
    }

    private static MarkEntity generateMarkModeEntity()
    {
        List<MarkEntity> candidates = [.. Run.TempCurrentRoomMarkEntities.Except(Run.TempSpawnMarkEntities)];
        if (candidates.Count == 0)
            return NewPlainMark();
        // Sort 1 takes from the front and 2 from the back, so with a, b, c left, sort 1 offers a,
        // then b.
        return Run.MarkSort switch { 0 => Chance.Rules.Pick(candidates), 1 => candidates[0], 2 => candidates[^1], _ => new MarkEntity() };
    }

    private static MarkEntity NewPlainMark() =>
        new() { colorType = (ColorType)Chance.Rules.Range(0, ColorCount), markNumber = DefaultMarkNumber };

    /// <summary>
    /// The roll is 0 to 99, so 0 never passes and 100 always does.
    /// </summary>
    private static bool RollPercent(int percent) => Chance.Rules.Range(0, 100) < percent;

    private static T RollAmong<T>(IReadOnlyList<T> unlocked, int percent, T otherwise) =>
        RollPercent(percent) && unlocked.Count > 0 ? Chance.Rules.Pick(unlocked) : otherwise;
}
