/*
 * Fills each piece of road that GenerateManager hands over. An ordinary piece gets a mark on every
 * free spot, made from the template that GameManager gives; the final one gets the room choice and
 * the boss emblem, where it has places for them. AssignFinalResources has to come before the final
 * piece is laid, or that piece stays bare.
 */
using Tags;

namespace Game;

/// <summary>Lays the marks on the road, and on its final piece what leads on.</summary>
public sealed class ToolManager : GameManagerBase<ToolManager>
{
    public const string MarkAddress = "DungeonDropNumber";

    public Template? RoomSelect, BossEmblem;
    public SceneObject BuffsCollector = null!;
    public Action<MistNumber>? OnBeforeGenerateMistNumberActions, OnGenerateMistNumberActions;

    public void AssignFinalResources(Template? roomSelect, Template? bossEmblem)
    {
        RoomSelect = roomSelect;
        BossEmblem = bossEmblem;
    }

    public void GenerateToolByGround(SceneObject ground)
    {
        if (LandInfo.Of(ground) is not { } land)
            return;
        if (land.isFinalLand)
            GenerateFinalObject(land);
        else
            instanceMistNumber(land);
    }

    private void instanceMistNumber(LandInfo land)
    {
        List<SpotInfo> free = land.SlotsList.FindAll(spot => spot.tookedGameObject == null);
        // Marks are numbered in this order, so the shuffle keeps a number from belonging to a
        // fixed lane.
        Chance.Rules.Shuffle(free);
        // Told the count first, as GenerateMistNumber is then called once for each free spot.
        GameManager.Instance.GenerateCurrentActionMarkEntities(free.Count);
        foreach ((int index, SpotInfo spot) in free.Index())
        {
            // The mark belongs to the collector and not to the piece; the spot only remembers it,
            // which makes the place taken.
            SceneObject placed = spot.tookedGameObject = GameManager.Instance.GenerateMistNumber().Create(BuffsCollector);
            placed.Position2 = spot.spotPosition!.Position2;
            MistNumber mark = placed.Get<MistNumber>()!;
            // Numbered before the two hooks run, so they receive a mark that has its number.
            mark.initNumber(index);
            Guard.Run(OnBeforeGenerateMistNumberActions, mark);
            Guard.Run(OnGenerateMistNumberActions, mark);
            placed.GetOrAdd<GameObjectActiveOptimizer>();
        }
    }

    private void GenerateFinalObject(LandInfo land)
    {
        // Needs both a template and a place. The final piece in RoadPieces sets only the boss's
        // place, so no room choice appears there.
        if (RoomSelect is not null && land.RoomSelectPosition.spotPosition != null)
            RoomSelect.Create(land.Object).Position = land.RoomSelectPosition.spotPosition.Position;
        // Created under the spot itself, so it needs no position of its own, unlike the room
        // choice above.
        if (land.BossEnterPosition.spotPosition != null)
            BossEmblem?.Create(land.BossEnterPosition.spotPosition);
    }

    [Template(MarkAddress)]
    private static void BuildMark(SceneObject root)
    {
        DungeonDropNumberShow.Build(root);
        root.Tag = DungeonTags.MistNumber;
        root.Add<CircleCollider>().Radius = MarkPose.Diameter / 2;
    }
}
