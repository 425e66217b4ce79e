/*
 * Reads weapon descriptions from JSON and builds Weapon objects from them. A single weapon goes
 * from LoadWeaponAsync through LoadFromJson to ConvertToWeapon. A collection is cached as
 * WeaponData by id, and GetWeaponById converts the cached entry anew, so slots added to one weapon
 * don't turn up in the next. A null cache means that nothing has been cached yet, which is
 * different from an empty one.
 */
namespace Game;

/// <summary>The weapons of the content. Each call builds a weapon of its own.</summary>
public static class WeaponLoader
{
    public const string CollectionAddress = "WeaponCollection";

    private static readonly GameLocal<Dictionary<int, WeaponData>?> weaponDataCache = new(() => null);

    /// <summary>A later weapon replaces an earlier one of the same id.</summary>
    public static async Task LoadAllWeaponsToCacheAsync(string collectionAddressableKey = CollectionAddress)
    {
        if (await ReadAsync(collectionAddressableKey, "Weapon collection not found in ") is { } json)
            Cache(json);
    }

    public static async Task<Weapon?> LoadWeaponAsync(string key) =>
        await ReadAsync(key, "Weapon config not found in ") is { } json ? LoadFromJson(json) : null;

    public static Weapon LoadFromJson(string json) => ConvertToWeapon(GameJson.Read<WeaponData>(json));

    public static Weapon ConvertToWeapon(WeaponData data)
    {
        var weapon = new Weapon(data.weaponId, data.weaponName, Named<WeaponCalculationOrder>(data.calculationOrder));
        // Missing lists count as empty, and a slot type name that matches no member becomes the
        // enum's zero value.
        weapon.slots.AddRange(
            (data.slots ?? []).Select(slot => new WeaponSlot(slot.slotId, Named<WeaponSlotType>(slot.slotType), slot.slotIndex)));
        // OfType drops the nulls, so an id for which CreateSkill returns none is skipped and the
        // weapon still loads.
        weapon.skills.AddRange((data.skillIds ?? []).Select(WeaponSkillFactory.CreateSkill).OfType<IWeaponSkill>());
        return weapon;
    }

    /// <summary>Reads the collection now if nobody has loaded one.</summary>
    public static Weapon? GetWeaponById(int weaponId)
    {
        // Only a null cache triggers this read; an id missing from a filled or emptied cache goes
        // straight to the warning and null.
        if (weaponDataCache.Value is null && Assets.Get<string>(CollectionAddress) is { } json)
            Cache(json);
        if (weaponDataCache.Value?.GetValueOrDefault(weaponId) is { } data)
            return ConvertToWeapon(data);
        Log.Warning($"Weapon not found in cache: {weaponId}");
        return null;
    }

    /// <summary>
    /// Leaves an empty dictionary, not null, so GetWeaponById finds nothing and doesn't read the
    /// collection by itself until LoadAllWeaponsToCacheAsync fills the cache again.
    /// </summary>
    public static void ClearCache() => weaponDataCache.Value = [];

    private static void Cache(string json)
    {
        // Adds to what is already cached, so weapons absent from this collection stay. The
        // dictionary is made with the first weapon; a collection without any leaves a null cache
        // null.
        foreach (WeaponData data in GameJson.ReadShared<WeaponDataCollection>(json).weapons ?? [])
            (weaponDataCache.Value ??= [])[data.weaponId] = data;
    }

    private static async Task<string?> ReadAsync(string key, string complaint)
    {
        // Checks the catalog first, so a missing key ends in a logged error and null, which both
        // callers take as nothing to load.
        if (!Assets.Exists<string>(key))
        {
            Log.Error($"{complaint}the asset catalog: {key}");
            return null;
        }
        return await ConfigText.LoadAsync(key);
    }

    /// <summary>The first member stands in for a name that is none.</summary>
    private static T Named<T>(string? name) where T : struct, Enum =>
        Enum.GetValues<T>().FirstOrDefault(member => member.ToString() == name);
}
