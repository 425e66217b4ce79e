namespace Game;

/// <summary>
/// All that the content says of one enemy: one file in "content/enemies". The keys of <see cref="Effects"/> and of the
/// <see cref="Look"/> name fields of the enemy's script.
/// </summary>
public sealed class EnemyCard
{
    private static readonly Lazy<EnemyCard[]> all = new(() => [.. ContentFiles.In("enemies").Select(Read)]);

    public int Id;
    public EnemyJsonData Record = new();
    public EnemyLook Look = new();

    /// <summary>The preset of each effect.</summary>
    public Dictionary<string, string> Effects = [];

    /// <summary>Effects whose round is not as long as their preset's.</summary>
    public Dictionary<string, float> EffectSeconds = [];

    /// <summary>In the order of their ids; shared by all games of the process.</summary>
    public static IReadOnlyList<EnemyCard> All => all.Value;

    /// <summary>The texts "minions", "elites" and "bosses".</summary>
    public static AssetSource Tables { get; } = AssetSource.Of<string>(() =>
        from card in All
        group card.Record by card.Record.category into table
        let text = GameJson.Write(new EnemyCategoryData { EnemyJsonDatas = [.. table] })
        select Asset.Of(EnemyDataLoader.TableOf(table.Key), () => text));

    private static EnemyCard Read(string path)
    {
        var card = GameJson.Read<EnemyCard>(ContentFiles.Text(path));
        card.Record.oid = card.Id;
        return card;
    }
}
