/*
 * Holds a room's map as a flat list of nodes and tracks which of them may be chosen.
 * InitializeSelectableNodes opens layer 0; after that each CompleteNode call closes one layer and
 * opens the successors of the finished node. Links are node ids, which GetNode looks up in the
 * list.
 */
namespace KelmoroScript.Model;

/// <summary>The layered map of a combat room.</summary>
public sealed class CombatMapData
{
    public List<CombatMapNode> AllNodes = [];
    public int LayerCount;

    /// <summary>The node that was completed last; -1 before any.</summary>
    public int LastSelectedNodeId = -1;
    public int MapSeed;
    public bool OrbCollected;
    public bool IsTutorialMap;
    public int NormalLayerCount;
    public int EliteLayerCount;

    public CombatMapNode? GetNode(int nodeId) => AllNodes.Find(node => node.NodeId == nodeId);

    public List<CombatMapNode> GetNodesInLayer(int layerIndex) => AllNodes.FindAll(node => node.LayerIndex == layerIndex);

    public CombatMapNode? GetRewardNode() => AllNodes.Find(node => node.IsRewardNode);

    public List<CombatMapNode> GetRewardNodes() => AllNodes.FindAll(node => node.IsRewardNode);

    public bool IsRewardNodeSelectable() => AllNodes.Exists(node => node.IsRewardNode && node.IsSelectable);

    public void InitializeSelectableNodes() => GetNodesInLayer(0).ForEach(node => node.IsSelectable = true);

    /// <summary>Closes the node's layer and opens the nodes that it leads to.</summary>
    public void CompleteNode(int nodeId)
    {
        // An unknown id changes nothing, not even LastSelectedNodeId.
        if (GetNode(nodeId) is not { } done)
            return;
        done.IsCompleted = true;
        LastSelectedNodeId = nodeId;
        // The siblings close as well: with nodes 0 and 1 in a layer, completing 0 also shuts 1.
        GetNodesInLayer(done.LayerIndex).ForEach(node => node.IsSelectable = false);
        foreach (int nextId in done.NextNodeIds)
        {
            if (GetNode(nextId) is { IsCompleted: false } next)
                next.IsSelectable = true;
        }
    }
}
