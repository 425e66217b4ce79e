namespace Game;

/// <summary>The map of a room, on which the player picks the next enemy or the reward.</summary>
public sealed class CombatMapPanelCtrl : Component
{
    // TODO: the map has no view and no template yet; until then the battle walks it alone.
    public Action<CombatMapNode>? OnNodeSelected;
    public Action<CombatMapNode>? OnRewardNodeSelected;

    public void Initialize(CombatMapData map) { }
    public void Show() => Object.Active = true;
    public void PlayInitialWalk() { }
    public void UpdateNodeStates() { }
    public void DestroyUnreachablePreSpawnedEnemies() { }
}
