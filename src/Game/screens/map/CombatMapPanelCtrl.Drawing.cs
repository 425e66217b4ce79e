/*
 * Builds the panel's fixed parts once and redraws the map on them for each new CombatMapData.
 * Build makes the canvas, the blur, the scroll and the name of the land; Draw, called by
 * Initialize, replaces the layer that holds paths, nodes, orb and player icon. Draw also refills
 * the lists of nodes and paths, on which UpdateNodeStates works afterwards. DrawPaths joins the
 * nodes directly, or through a junction where several enemies lead to several rewards.
 */
namespace Game;

// The scroll, and what a map puts on it.
public sealed partial class CombatMapPanelCtrl
{
    /// <summary>The picture on which the map of a land is drawn.</summary>
    public static string ScrollOf(EnemyLocation land) => $"map/scroll/{land}";

    [Template(Address)]
    private static void Build(SceneObject root)
    {
        // Over the world, which it blurs, and under the run's screen, whose counters, bar and bag stay at hand.
        root.AsPage().Add<Canvas>(canvas =>
        {
            canvas.OverrideSorting = true;
            canvas.Order = RunningPanelNewCtrl.SortingOrder - 1;
        });
        root.Add<CombatMapPanelCtrl>(panel =>
        {
            root.BlurredVeil(0.34f);
            panel.blur = root.GetInChildren<BlurBackground>(includeInactive: true)!;
            panel.scroll = root.Piece(ScrollOf(Run.CurrentGameData.CurrentLocation), "Scroll");
            Lettering brush = Lettering.Title.At(92).In("#FFF1CF").With(style => style with { LineHeight = 92 });
            panel.landName = root.Label("Land", (914, 284, 120, 288), brush);
        });
    }

    private void Draw(EnemyLocation land)
    {
        blur.Show();
        scroll.Sprite = Sprites.Get(ScrollOf(land));
        // One character to a line, so the name reads downwards; a land without a config gets an
        // empty label.
        landName.Text = string.Join<char>('\n', RoomConfigLoader.GetEnemyLocationConfig(land)?.locationName ?? "");
        // All that belongs to the former map hangs under this layer and goes with it.
        if (drawing != null)
            drawing.Destroy();
        drawing = Object.Layer("Map");

        // What is drawn later lies on top: paths, start, nodes, orb, then the player icon.
        DrawPaths(drawing.Layer("Paths"), Palette.InkOf(land));
        startNode = drawing.Picture("PlayerStartNode", Zone.Around(startPosition.X, startPosition.Y, 156, 156), "map/start");
        nodes.Clear();
        // Far layers come first, so a nearer node covers the foot of the one behind it.
        foreach (CombatMapNode node in mapData.AllNodes.OrderByDescending(node => node.LayerIndex))
            nodes.Add(CombatMapNodeCtrl.AddTo(drawing, node, PlaceOf(node), HandleNodeClicked));
        DrawOrbPickup(drawing);

        playerIcon = drawing.Picture("PlayerIcon", (0, 0, 116, 116), "map/player").Rect;
        // On a fresh map the icon waits 155 below the start, from where PlayInitialWalk brings it
        // up.
        playerIcon.AnchoredPosition = IconPositionAt(
            mapData.GetNode(mapData.LastSelectedNodeId) is { } last ? PlaceOf(last) : startPosition + new Vector2(0, InitialWalkDistance));
    }

    private void DrawPaths(SceneObject parent, Color ink)
    {
        paths.Clear();
        Vector2? junction = RewardForkJunction();
        foreach (CombatMapNode first in mapData.GetNodesInLayer(0))
            Join((CombatMapWays.StartNodeId, startPosition), End(first));
        foreach (CombatMapNode source in mapData.AllNodes)
        {
            // Ids for which the map has no node are dropped here.
            List<CombatMapNode> targets = [.. source.NextNodeIds.Select(mapData.GetNode).OfType<CombatMapNode>()];
            // One way to the junction serves all the rewards of this enemy. It carries the first
            // reward's id as its target, for the lookup of its state.
            if (junction is not null && targets.Find(target => target.IsRewardNode) is { } reward)
                Join(Start(source), (reward.NodeId, junction.Value));
            foreach (CombatMapNode target in targets.Where(target => junction is null || !target.IsRewardNode))
                Join(Start(source), End(target));
            // The second half of the fork, from the junction to this reward.
            if (junction is not null && source.IsRewardNode)
                Join((CombatMapWays.JunctionNodeId, junction.Value), End(source));
        }

        // From the foot, a way to the far side would vanish behind the neighbour's head.
        (int, Vector2) Start(CombatMapNode node) => (node.NodeId, PlaceOf(node) - new Vector2(0, CombatMapNodeCtrl.HeadHeight));

        (int, Vector2) End(CombatMapNode node) => (node.NodeId, PlaceOf(node));

        void Join((int, Vector2) from, (int, Vector2) to) => paths.Add(CombatMapPathRenderer.AddTo(parent, from, to, ink));
    }

    /// <summary>Only where several enemies lead to several rewards; their ways would cross otherwise.</summary>
    private Vector2? RewardForkJunction()
    {
        // The pattern needs at least two rewards; the layer before them must hold at least two
        // nodes.
        if (mapData.GetRewardNodes() is not [var reward, _, ..] || mapData.GetNodesInLayer(reward.LayerIndex - 1).Count < 2)
            return null;
        // The middle of the last enemy layer, raised by 0.8 of a spacing. With four layers that is
        // 0.8 * 358.75 = 287 above the enemies' feet.
        return CalculateNodePosition(reward.LayerIndex - 1, 0, 1) - new Vector2(0, LayerSpacingY * RewardForkHeight);
    }
}
