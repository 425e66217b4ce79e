namespace KelmoroScript.Model;

/// <summary>The layered map of a combat room.</summary>
public sealed class CombatMapData
{
    // TODO: finding and completing nodes comes with the map's generator.
    public List<CombatMapNode> AllNodes = [];
    public int LayerCount;

    /// <summary>The node that was completed last; -1 before any.</summary>
    public int LastSelectedNodeId = -1;
    public int MapSeed;
    public bool OrbCollected;
    public bool IsTutorialMap;
    public int NormalLayerCount;
    public int EliteLayerCount;
}
