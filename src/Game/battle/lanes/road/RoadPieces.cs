/*
 * Supplies the pieces of road and the level that puts them in order. Build makes what the pieces
 * share: ground, dashes, trees, rails and the two end markers by which GroundGenerator joins one
 * piece to the next. The variants add spots for marks, a blessing or the place of the gate.
 * BossGate is no piece of road but an object to be set on one.
 */
using Tags;

namespace Game;

/// <summary>The one level that there is: a road of cork through a wood, seen from above.</summary>
public static class RoadPieces
{
    public const float LaneWidth = 2.6f;
    public const float Length = 9;

    /// <summary>
    /// Three lanes and a small margin: 3 * 2.6 + 0.5 = 8.3. The edge lies 4.15 from the middle, so
    /// the trees at 5.1 stand beside the road.
    /// </summary>
    private const float Width = 3 * LaneWidth + 0.5f;
    private const float Verge = 5.1f;

    public static Template Empty => new("Road", root => Build(root));

    /// <summary>
    /// The range starts at -1 and holds three lanes, so the spots lie at x -2.6, 0 and 2.6, a third
    /// of the way along.
    /// </summary>
    public static Template WithMarks => new("Road with marks", root => Build(root).SlotsList =
        [.. Enumerable.Range(-1, 3).Select(lane => new SpotInfo(root.At("Spot", lane * LaneWidth, Length / 3)))]);

    public static Template BossGate => new("Boss gate", root =>
    {
        root.At("Light").Show(Sprites.Get("figure-rays"), LaneOrder.Pickups).Color = Palette.Loss;
        root.At("Emblem").Show(Sprites.Get("seal/crowned-skull #E85A4A", 320, 320), LaneOrder.Pickups + 1);
        // As wide as the road, so the runner meets it in any lane.
        root.Add<BoxCollider>().Size = new Vector2(Width, 1);
        root.Add<BossEnterScript>(gate => gate.CurrentMode = EventSensorBase.SensorMode.OnTriggerEnterOnce);
    });

    private static Template WithBlessing => new("Road with a blessing", root =>
    {
        Build(root);
        // This spot is not entered in SlotsList, so ToolManager lays no marks on this piece.
        SceneObject seal = Templates.Create(DungeonDropItemCtrl.Address, root.At("Spot", -LaneWidth, Length / 3))!;
        seal.Tag = DungeonTags.RogueBuffItem;
        seal.Add<CircleCollider>();
        seal.Get<DungeonDropItemCtrl>()!.SetItem(BuffType.FIRE);
    });

    /// <summary>
    /// The road runs 2 empty pieces, then 3 with marks and 1 with a blessing, over and over. With
    /// GroundGenerator's initial limit of 5, the final piece follows the first three with marks.
    /// </summary>
    public static LevelGenerateSO Level() => new()
    {
        scriptInitialLands = [Group(2, Empty)],
        scriptLands = [Group(3, WithMarks), Group(1, WithBlessing)],
        FinalLand = new Template("End of the road", root => Build(root).BossEnterPosition = new SpotInfo(root.At("Gate", 0, Length - 2))),
    };

    private static LandsGroupModel Group(int count, Template piece) =>
        new() { name = piece.Name, totalLandsNums = count, corespondLandPrefabPools = [piece] };

    private static LandInfo Build(SceneObject root)
    {
        SceneObject ground = root.At("Ground", 0, Length / 2);
        ground.Tag = DungeonTags.DungeonGround;
        ground.Add<BoxCollider>().Size = new Vector2(Width, Length);
        ground.Show(Sprites.Get("ui/cork/stained", Width * 100, Length * 100 - 10), LaneOrder.Road);
        // Rows at 0.75, 2.25 and so on to 8.25; the next piece goes on at 9.75, so the spacing of
        // 1.5 holds across the joint. The sides put the dashes at x -1.3 and 1.3, between the
        // lanes.
        for (float y = 0.75f; y < Length; y += 1.5f)
        {
            foreach (int side in new[] { -1, 1 })
            {
                SceneObject dash = root.At("Dash", side * LaneWidth / 2, y);
                dash.LocalRotation = 90;
                dash.Show(Sprites.Get("map/dash"), LaneOrder.Road + 1).Color = Palette.Parchment200.WithAlpha(0.5f);
            }
        }
        PlantTrees(root);
        root.Add<RailSystem>(rails =>
        {
            rails.lineSpace = LaneWidth;
            // The ground is centred on the piece, so lane 0 is its middle and lane 1 lies 2.6 to
            // the right.
            rails.baseTransform = ground;
        });
        return root.Add<LandInfo>(land =>
        {
            // The distance between these two is how far GroundGenerator moves the end of the road,
            // here 9.
            land.Starter = root.At("Starter");
            land.Ender = root.At("Ender", 0, Length);
        });
    }

    private static void PlantTrees(SceneObject root)
    {
        // Even trees stand on the left and odd ones on the right, 1.125 apart along the road.
        List<SceneObject?> trees = [.. Enumerable.Range(0, 8).Select(i => root.At("Tree", i % 2 == 0 ? -Verge : Verge, i * Length / 8)
            .Show(Sprites.Get("piece/pine-tree #4E8F74 #16302A", 190, 190), LaneOrder.Road + 1).Object)];
        root.Add<RandomChildActivator>(wood =>
        {
            wood.candidates = trees;
            wood.minVisible = 4;
            wood.maxVisible = 7;
        });
    }
}
