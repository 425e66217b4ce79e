/*
 * Decides from the node, the tutorial and one stored flag whether a node asks to be held;
 * MarkLearned sets the flag.
 */
namespace Game;

/// <summary>Open nodes ask to be held until the player has once done so.</summary>
public static class CombatMapLongPressHint
{
    public const string SeenKey = "seen.STL_MAP_1_OnFirstCombatMapShown";

    private static bool IsLearned => NarrativeDataBlackboard.Instance.GetScoped(SeenKey, SeenFlags.Scope, false);

    public static bool ShouldShow(CombatMapNode node) =>
        CombatMapWays.IsOpen(node) && !TutorialManager.ForcedSecondBattleActive && !IsLearned;

    public static void MarkLearned()
    {
        // Later holds stop here, so only the first writes the flag and flushes the save queue.
        if (IsLearned)
            return;
        NarrativeDataBlackboard.Instance.SetScoped(SeenKey, true, SeenFlags.Scope);
        NarrativeDataBlackboard.FlushNarrativeSaveQueue();
        CombatMapNodeHintFx.StopAll();
    }
}
