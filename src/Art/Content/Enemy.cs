/*
 * Reads the JSON files of the enemies folder once, on first use, into records that All lists and
 * Of searches by id.
 */
namespace Art;

/// <summary>An enemy as its content file describes it.</summary>
internal sealed record Enemy(Entry Entry, Unit Unit, Land Land)
{
    /// <summary>
    /// One faulty file makes the whole list fail, and Lazy throws the same exception again on later
    /// calls.
    /// </summary>
    private static readonly Lazy<Enemy[]> all = new(() => [.. Entry.In("enemies").Select(Read)]);

    public static IReadOnlyList<Enemy> All => all.Value;

    public string Id => Entry.Id;

    public float Width => Unit.Rank switch { Rank.Boss => 620, Rank.Elite => 520, _ => 440 };

    public static Enemy Of(string id) =>
        All.FirstOrDefault(enemy => enemy.Id == id) ?? throw new ContentException($"there is no enemy {id}");

    private static Enemy Read(Entry file)
    {
        // Part hands on no shared fields, so colour, category and location must stand in the
        // record itself; the motif comes from the file's top level.
        var record = file.Part("record") ?? throw file.Fault("has no \"record\"");
        return new(
            file, new Unit(file.Motif, record.As<MarkColor>("enemyColor"), record.As<Rank>("category")), record.As<Land>("location"));
    }
}
