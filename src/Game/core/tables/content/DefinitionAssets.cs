/*
 * Describes items, pools, timed buffs and spirits from the content files as asset sources. Pools,
 * buffs and spirits pair an address with their entry's ToDefinition, which is handed over
 * uncalled, so the definition is made only when the asset is asked for. The entry records mirror
 * the JSON and do the conversion.
 */
namespace Game;

/// <summary>The definitions of items, their pools and spirits as entries of the catalog, each at its oid.</summary>
public static class DefinitionAssets
{
    private const string SpiritsFile = "town/spirits.json";

    public static AssetSource Items { get; } = AssetSource.Of<ItemSO>(() => ItemEntry.All.Select(item => item.ToAsset()));

    /// <summary>
    /// Each pool is entered twice, by its address with the pool label and by its id as text, so
    /// either one finds it.
    /// </summary>
    public static AssetSource Pools { get; } = AssetSource.Of<SpecialPoolSO>(() =>
        ContentFiles.Shared<PoolEntry[]>("items/pools.json").SelectMany(pool => (Asset[])
        [
            Asset.Of(pool.address, pool.ToDefinition, nameof(AddressableLabelSystem.Label.SO_Pool)),
            Asset.Of($"{pool.id}", pool.ToDefinition),
        ]));

    public static AssetSource TimedBuffs { get; } = AssetSource.Of<BasicPropertiesBuff>(() =>
        ContentFiles.Shared<TimedBuffEntry[]>("items/timed-buffs.json").Select(buff => Asset.Of($"{buff.id}", buff.ToDefinition)));

    public static AssetSource Spirits { get; } = AssetSource.Of<SpiritSO>(() =>
        ContentFiles.Entries(SpiritsFile, "spirits").Select(spirit => ContentFiles.Read<SpiritEntry>(SpiritsFile, spirit))
            .Select(spirit => Asset.Of($"{spirit.id}", spirit.ToDefinition)));

    internal sealed record TimedBuffEntry(int id, string name, float duration, int maxStacks, Property[] buffProperties)
    {
        /// <summary>
        /// The list is a new one at every call, so adding to it leaves the entry's array as it was.
        /// </summary>
        public BasicPropertiesBuff ToDefinition() => new()
        {
            oId = id,
            ObjectName = name,
            duration = duration,
            maxStacks = maxStacks,
            BuffProperties = [.. buffProperties],
        };
    }

    internal sealed record PoolEntry(int id, string address, int[] items)
    {
        /// <summary>
        /// Looks the items up while the definition is made. An oid without an ItemSO is dropped, so
        /// the pool can be shorter than its entry.
        /// </summary>
        public SpecialPoolSO ToDefinition() => new()
        {
            oId = id,
            ObjectName = address,
            items = [.. items.Select(oid => AddressableResourceLoader<ItemSO>.Instance.GetResource(oid)).OfType<ItemSO>()],
        };
    }

    internal sealed record SpiritEntry(
        int id, string name, string description, SpiritSO.SpiritType rarity, string iconPath, string spiritEffectScript)
    {
        /// <summary>
        /// Every call creates its own effect script, found by name. An unknown name throws with the
        /// spirit's id, so the wrong entry can be found.
        /// </summary>
        public SpiritSO ToDefinition() => new()
        {
            oId = id, ObjectName = name, SpiritName = name, description = description, Type = rarity,
            imageUI = Assets.Picture(iconPath), highResImage = iconPath,
            spiritEffectScript = (SpiritEffectScript?)Activator.CreateInstance(Scripts<SpiritEffectScript>.Find(spiritEffectScript)
                ?? throw new InvalidDataException($"Spirit {id} names the script \"{spiritEffectScript}\", which does not exist.")),
        };
    }
}
