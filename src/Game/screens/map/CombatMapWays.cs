namespace Game;

/// <summary>Which ways of a map are taken, open, still ahead or lost, at one moment.</summary>
public sealed class CombatMapWays
{
    public const int StartNodeId = -1;

    /// <summary>Where the ways meet before they part for two rewards.</summary>
    public const int JunctionNodeId = -2;

    private readonly CombatMapData map;

    /// <summary>The nodes that can still be reached.</summary>
    private readonly HashSet<int> liveNodes = [];

    public CombatMapWays(CombatMapData map)
    {
        this.map = map;
        foreach (CombatMapNode node in map.AllNodes.Where(IsOpen))
            Reach(node.NodeId);
    }

    public static bool IsOpen(CombatMapNode node) => node is { IsSelectable: true, IsCompleted: false };

    public static bool IsLayerCleared(CombatMapData map, int layer) =>
        map.GetNodesInLayer(layer).Exists(node => node is { IsCompleted: true, IsRewardNode: false });

    public CombatMapPathState StateOf(int sourceId, int targetId)
    {
        if (sourceId >= 0 && map.GetNode(sourceId) is not { IsCompleted: true })
            return liveNodes.Contains(sourceId) && liveNodes.Contains(targetId) ? CombatMapPathState.Future : CombatMapPathState.Dead;
        return map.GetNode(targetId) switch
        {
            { IsCompleted: true } => CombatMapPathState.Travelled,
            { IsSelectable: true } => CombatMapPathState.Available,
            _ => sourceId == JunctionNodeId ? CombatMapPathState.Future : CombatMapPathState.Dead,
        };
    }

    private void Reach(int nodeId)
    {
        if (liveNodes.Add(nodeId))
            map.GetNode(nodeId)?.NextNodeIds.ForEach(Reach);
    }
}
