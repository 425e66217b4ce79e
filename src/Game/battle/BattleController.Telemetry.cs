/*
 * Tracks the chosen map node and the start and end of each combat. The steps share
 * telemetryCombatId and telemetryCombatStarted: a map choice sets a fresh id, the start report
 * raises the flag, and the end report clears both for the next combat.
 */
namespace Game;

/// <summary>Each combat is reported once at its start and once at its end, under one id.</summary>
public sealed partial class BattleController
{
    private int CurrentEnemyOid => currentEnemy == null ? 0 : currentEnemy.BasicData.oid;

    public void ReportTelemetryCombatStartIfNeeded()
    {
        // Called at every turn's preparation, but only the first call with an enemy present
        // reports.
        if (telemetryCombatStarted || currentEnemy == null)
            return;
        telemetryCombatStarted = true;
        // An id from the map choice is kept, which ties the node to its combat. A boss fight is
        // entered without a node and gets its id here.
        if (telemetryCombatId.Length == 0)
            telemetryCombatId = NewCombatId();
        Telemetry.BeginRunPhase("combat", "combat_started");
        Telemetry.Track(
            "combat_start", new() { ["combat_id"] = telemetryCombatId, ["enemy_oid"] = CurrentEnemyOid, ["is_boss"] = IsBossRoom });
    }

    /// <param name="enemyOid">0 stands for the current enemy.</param>
    public void ReportTelemetryCombatEnd(string? result, string? reason, int enemyOid)
    {
        // An end without a start, or a second end, is dropped.
        if (!telemetryCombatStarted)
            return;
        Telemetry.Track("combat_end", new()
        {
            ["combat_id"] = telemetryCombatId,
            ["result"] = string.IsNullOrEmpty(result) ? "unknown" : result,
            ["end_reason"] = string.IsNullOrEmpty(reason) ? "unknown" : reason,
            ["enemy_oid"] = enemyOid > 0 ? enemyOid : CurrentEnemyOid,
        });
        // Cleared only after tracking, which still reads the id.
        telemetryCombatStarted = false;
        telemetryCombatId = "";
    }

    /// <summary>
    /// The combat id is empty for a reward node, as no fight follows from it.
    /// </summary>
    private static void ReportTelemetryNodeSelected(CombatMapNode node, string combatId) => Telemetry.Track("run_node_selected", new()
    {
        ["node_id"] = node.NodeId,
        ["layer_index"] = node.LayerIndex,
        ["position_in_layer"] = node.PositionInLayer,
        ["is_reward"] = node.IsRewardNode,
        ["enemy_category"] = node.Category.ToString(),
        ["enforcement"] = node.Enforcement.ToString(),
        ["enemy_oid"] = EnemyOidOf(node),
        ["combat_id"] = combatId,
    });

    private static string NewCombatId() => Guid.NewGuid().ToString("N");
}
