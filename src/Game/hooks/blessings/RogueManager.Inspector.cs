/*
 * Turns a typed number into a blessing to grant or take away through AddRogueBuff or
 * removeRogueBuff; a number that matches nothing only logs a warning.
 */
namespace RogueFramework;

// For trying a blessing out by its number.
public sealed partial class RogueManager
{
    /// <summary>
    /// Duplicates are allowed, so an owned blessing is granted again and a prayer acts again, but a
    /// lasting one without a free slot still becomes crystals.
    /// </summary>
    public async Task AddRogueBuffFromInspector(string oidText)
    {
        CurrentGameData data = Run.CurrentGameData;
        if (!int.TryParse(oidText, out int oid))
            Log.Warning("Inspector buff add failed: oid is not a valid number.");
        else if (data.BuffSODict.Count == 0)
            Log.Warning("Inspector buff add failed: BuffSODict is empty.");
        else if (!data.AllBuffs.Any(buff => buff.oId == oid))
            Log.Warning($"Inspector buff add failed: oid {oid} not found in BuffSODict.");
        else
            await AddRogueBuff(AddressableResourceLoader<RogueBuffBase>.Instance.GetResource(oid), allowDuplicate: true);
    }

    /// <summary>
    /// Takes one copy per call: of two owned with the same oid, the first found goes and the other
    /// stays.
    /// </summary>
    public async Task RemoveRogueBuffFromInspector(string oidText)
    {
        if (!int.TryParse(oidText, out int oid))
            Log.Warning("Inspector buff remove failed: oid is not a valid number.");
        else if (GamePlayInfo.CurrentOrNull is not { } run)
            Log.Warning("Inspector buff remove failed: GamePlayInfo is null.");
        else if (run.OwnedBuffs.FirstOrDefault(buff => buff.oId == oid) is not { } owned)
            Log.Warning($"Inspector buff remove failed: oid {oid} is not in selected Grace/Divine buffs.");
        else
            await removeRogueBuff(owned);
    }
}
