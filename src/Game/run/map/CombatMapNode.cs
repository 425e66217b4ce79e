using System.Text.Json.Serialization;

namespace KelmoroScript.Model;

/// <summary>An enemy or a reward on a room's map.</summary>
public sealed class CombatMapNode
{
    public CombatMapNode()
    {
    }

    public CombatMapNode(int nodeId, int layerIndex, int positionInLayer)
    {
        NodeId = nodeId;
        LayerIndex = layerIndex;
        PositionInLayer = positionInLayer;
    }

    public int NodeId;
    public int LayerIndex;
    public int PositionInLayer;
    public EnemyCategory Category;
    public EnforcementLevel Enforcement;
    public List<int> NextNodeIds = [];
    public bool IsCompleted;
    public bool IsRewardNode;
    public CombatMapRewardChoice RewardChoice;
    public bool IsRewardChoiceBranch;
    public bool IsSelectable;

    /// <summary>The enemy that must stand here; 0 when any may.</summary>
    public int ForcedEnemyOid;

    /// <summary>The enemy that was chosen when the node was first shown; 0 until then.</summary>
    public int SelectedEnemyOid;

    /// <summary>The enemy as the map shows it.</summary>
    [JsonIgnore] public SceneObject? PreSpawnedEnemy;
}
