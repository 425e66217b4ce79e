namespace Game;

// The enemies that wait unseen on the nodes, until the battle takes one over.
public sealed partial class CombatMapPanelCtrl
{
    /// <summary>Those that the player has passed over.</summary>
    public void DestroyUnreachablePreSpawnedEnemies() =>
        mapData.AllNodes.FindAll(node => CombatMapWays.IsLayerCleared(mapData, node.LayerIndex)).ForEach(DestroyEnemyOf);

    public void DestroyAllPreSpawnedEnemies() => mapData.AllNodes.ForEach(DestroyEnemyOf);

    private static void DestroyEnemyOf(CombatMapNode node)
    {
        if (node.PreSpawnedEnemy != null)
            node.PreSpawnedEnemy.Destroy();
        node.PreSpawnedEnemy = null;
    }

    private void SpawnEnemies()
    {
        foreach (CombatMapNode node in mapData.AllNodes)
        {
            if (node.IsRewardNode || node.SelectedEnemyOid < 1 || CombatMapWays.IsLayerCleared(mapData, node.LayerIndex))
                continue;
            node.PreSpawnedEnemy = GameGenerateManager.Instance.SpawnEnemy(node.SelectedEnemyOid);
            if (node.PreSpawnedEnemy != null)
                node.PreSpawnedEnemy.Active = false;
        }
    }
}
