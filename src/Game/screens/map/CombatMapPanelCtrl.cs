/*
 * Runs the map on which a room's next node is picked. Initialize takes the map data, spawns the
 * hidden enemies, draws everything and applies the states; PlayInitialWalk may then bring the icon
 * to the start and collect the orb. A tap on an open node locks the choice, takes the orb, walks
 * the icon there and only then raises OnNodeSelected or OnRewardNodeSelected. After progress,
 * CompleteNode or UpdateNodeStates refreshes nodes and paths and allows the next pick. The other
 * halves of the class draw the map, handle the orb and keep the enemies.
 */
namespace Game;

/// <summary>The map of a room, on which the player picks the next enemy or the reward. Places are pixels from the upper left.</summary>
public sealed partial class CombatMapPanelCtrl : Component
{
    public const string Address = "CombatMapPanel";

    private const float WidestLayerSpacing = 425;
    private const float NodeSpacingX = 286;

    /// <summary>Where the last layer stands at most; any higher, its rewards would leave the scroll.</summary>
    private const float HighestLayerY = 590;

    /// <summary>The player's token hangs so far below the node at which it points.</summary>
    private const float PlayerIconDrop = 92;
    private const float PlayerMoveSpeed = 860;
    private const float InitialWalkDistance = 155;
    private const float InitialWalkSeconds = 0.8f;

    /// <summary>The share of the way from the last enemies to two rewards at which the ways part: above the heads.</summary>
    private const float RewardForkHeight = 0.8f;

    private static readonly Vector2 startPosition = new(600, 2025);

    public Action<CombatMapNode>? OnNodeSelected;
    public Action<CombatMapNode>? OnRewardNodeSelected;

    private readonly List<CombatMapNodeCtrl> nodes = [];
    private readonly List<CombatMapPathRenderer> paths = [];
    private CombatMapData mapData = new();
    private BlurBackground blur = null!;
    private Image scroll = null!;
    private Label landName = null!;
    private SceneObject? drawing;
    private Image startNode = null!;
    private RectNode playerIcon = null!;
    private Image? orbPickup;
    private Tween? walk;
    private Tween? orbFlight;
    private bool isCollectingOrb;
    /// <summary>
    /// Set by a pick, to ignore further taps. Cleared by UpdateNodeStates, by enabling the panel
    /// and by a failed event.
    /// </summary>
    private bool isChosen;

    public IReadOnlyList<CombatMapNodeCtrl> Nodes => nodes;

    public IReadOnlyList<CombatMapPathRenderer> Paths => paths;

    public bool IsWaitingForPlayer => Object.ActiveInHierarchy && !isChosen;

    private static GamePlayInfo Run => GamePlayInfo.Current;

    /// <summary>
    /// Three layers would get 1435 / 3 = 478 and are held to 425; four get 358.75, which puts the
    /// last one exactly at 590.
    /// </summary>
    private float LayerSpacingY => MathF.Min(WidestLayerSpacing, (startPosition.Y - HighestLayerY) / mapData.LayerCount);

    public void Initialize(CombatMapData map)
    {
        // Works on the old map, so it must come before the new one is stored, or the old enemies
        // would be left behind.
        DestroyAllPreSpawnedEnemies();
        mapData = map;
        SpawnEnemies();
        Draw(Run.CurrentGameData.CurrentLocation);
        // Last, since it goes through the nodes and paths that Draw has just made.
        UpdateNodeStates();
    }

    public void Show() => Object.Active = true;

    public void Hide() => Object.Active = false;

    public void CompleteNode(int nodeId)
    {
        mapData.CompleteNode(nodeId);
        UpdateNodeStates();
    }

    public void UpdateNodeStates()
    {
        isChosen = false;
        // The start turns grey once the first layer is cleared.
        startNode.Color = CombatMapWays.IsLayerCleared(mapData, 0) ? new Color(0.72f, 0.72f, 0.72f) : Color.White;
        nodes.ForEach(node => node.UpdateState());
        var ways = new CombatMapWays(mapData);
        paths.ForEach(path => path.SetState(ways.StateOf(path.SourceNodeId, path.TargetNodeId)));
    }

    /// <summary>Onto a fresh map, where the orb lies.</summary>
    public void PlayInitialWalk()
    {
        // Not after a node has been picked, or this walk would replace the one to that node and
        // its event would be lost.
        if (mapData.LastSelectedNodeId < 0 && !isChosen)
            WalkTo(startPosition, InitialWalkSeconds).OnComplete(() => CollectOrbPickupAsync().Forget());
    }

    protected override void OnEnabled() => isChosen = false;

    protected override void OnDestroyed() => DestroyAllPreSpawnedEnemies();

    private void HandleNodeClicked(CombatMapNode node)
    {
        if (isChosen)
            return;
        if (!CombatMapWays.IsOpen(node))
        {
            AudioManager.PlaySfx("UI_Error");
            return;
        }
        // Set before the orb is taken, because CollectOrbPickupAsync skips the flight when it
        // finds a choice made.
        isChosen = true;
        AudioManager.PlaySfx("UI_Click_Small");
        TakeOrbAtOnce();
        float distance = Vector2.Distance(playerIcon.AnchoredPosition, IconPositionAt(PlaceOf(node)));
        // The time follows the distance, so 430 pixels take half a second.
        WalkTo(PlaceOf(node), distance / PlayerMoveSpeed).OnComplete(() => FireNodeEvent(node));
    }

    private void FireNodeEvent(CombatMapNode node)
    {
        try
        {
            AudioManager.PlaySfx(node.IsRewardNode ? "Amb_Scene_Trans" : "SFX_Monster_Select", volumeScale: node.IsRewardNode ? 0.5f : 1);
            (node.IsRewardNode ? OnRewardNodeSelected : OnNodeSelected)?.Invoke(node);
        }
        catch (Exception failure)
        {
            // Frees the choice, so that the player can pick again instead of being stuck on the
            // map.
            isChosen = false;
            Log.Error("[CombatMap] The chosen node could not be entered", failure);
        }
    }

    private Tween WalkTo(Vector2 place, float seconds)
    {
        // Two walks at once would both pull at the icon.
        walk?.Kill();
        return walk = playerIcon.MoveAnchoredTo(IconPositionAt(place), seconds).WithEase(Ease.OutCubic);
    }

    /// <summary>
    /// Places count downwards and anchored positions upwards, so y changes its sign: the start
    /// (600, 2025) gives (600, -2117), with the drop of 92.
    /// </summary>
    private static Vector2 IconPositionAt(Vector2 place) => new(place.X, -place.Y - PlayerIconDrop);

    /// <summary>
    /// Centres a layer on the start's x: two nodes stand at 457 and 743, a single one at 600. Layer
    /// 0 is already one spacing above the start.
    /// </summary>
    private Vector2 CalculateNodePosition(int layer, int positionInLayer, int countInLayer) =>
        startPosition + new Vector2(NodeSpacingX * (positionInLayer - (countInLayer - 1) / 2f), -LayerSpacingY * (layer + 1));

    private Vector2 PlaceOf(CombatMapNode node)
    {
        // The order within the layer's list gives the place from left to right.
        List<CombatMapNode> layer = mapData.GetNodesInLayer(node.LayerIndex);
        return CalculateNodePosition(node.LayerIndex, layer.IndexOf(node), layer.Count);
    }
}
