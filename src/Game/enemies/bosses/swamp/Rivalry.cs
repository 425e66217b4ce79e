/*
 * Compares the two token counts at the moment of the call and sorts the result into three
 * outcomes, named from the player's side.
 */
namespace Game;

/// <summary>How the rival's tokens in the player's bag weigh against those of the swamp's guardian.</summary>
public static class Rivalry
{
    public enum Outcome
    {
        Outnumbered,
        MoreThanHalf,
        Ahead,
    }

    public static Outcome Against(EnemyUniqueScriptBase guardian)
    {
        Area3FactionMaterialHelper.TryBuildSnapshot(guardian.Stats.oid, GamePlayInfo.Current.DungeonInventoryMaterials, out var feud);
        // Both comparisons are strict. Against 4 boss tokens, 5 are Ahead, 3 or 4 are
        // MoreThanHalf, and 2 are Outnumbered.
        Outcome outcome = feud.PlayerMaterialCount > feud.BossMaterialCount ? Outcome.Ahead
            : feud.PlayerMaterialCount > feud.BossMaterialCount * 0.5f ? Outcome.MoreThanHalf
            : Outcome.Outnumbered;
        Log.Info($"[{guardian.GetType().Name}] {feud.PlayerMaterialCount} tokens against its {feud.BossMaterialCount}: {outcome}");
        return outcome;
    }
}
