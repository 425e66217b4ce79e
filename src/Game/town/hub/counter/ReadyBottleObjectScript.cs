/*
 * Fills a fixed row of sprite slots from the bottle data, with the chosen bottle moved to the
 * first slot. PreparationObject calls RefreshDisplay at the start and whenever the town is in
 * reach again, while SetVisualState slides the whole group between two places.
 */
namespace Game;

/// <summary>The bottles: the chosen one in front, the others behind it.</summary>
public sealed class ReadyBottleObjectScript : PreparationObject
{
    private static readonly Color LockedTint = new(0.5f, 0.5f, 0.5f);

    /// <summary>The first is for the chosen bottle. All stand in one group.</summary>
    public List<SpriteRenderer> displayContainers = [];

    /// <summary>Where the group stands in its parent while it is seen.</summary>
    public Vector3 moveTargetPosition;

    private Vector3 moveStartPosition;

    protected override string PanelName => HallUIPanels.SelectMarkPanel;

    /// <summary>
    /// The first slot's parent stands for all, so the list must hold at least one slot before
    /// OnCreated runs.
    /// </summary>
    private SceneObject Group => displayContainers[0].Object.Parent!;

    public override void RefreshDisplay()
    {
        List<MarkContainerData> bottles = MarkContainerSelectionService.BuildContainerDataList();
        if (bottles.Count != displayContainers.Count)
            Log.Warning($"[ReadyBottleObjectScript] 数据量不匹配! 场景瓶子数量: {displayContainers.Count}, 瓶子数据数量: {bottles.Count}");
        MarkContainerData? chosen = MarkContainerSelectionService.GetCurrentOrDefaultData(bottles);
        // False sorts before true and the sort is stable: with C chosen, A B C D becomes C A B D.
        List<MarkContainerData> row = [.. bottles.OrderBy(bottle => bottle != chosen)];
        foreach ((int index, SpriteRenderer slot) in displayContainers.Index())
        {
            slot.Enabled = index < row.Count;
            if (row.ElementAtOrDefault(index) is not { } bottle)
                continue;
            slot.Object.Name = index == 0 ? $"Bottle_Selected_{bottle.oid}" : $"Bottle_{bottle.oid}";
            slot.Sprite = Sprites.Get($"{bottle.oid}");
            // The front bottle keeps its full colour even when it is locked.
            slot.Color = index == 0 || bottle.isUnlocked ? Color.White : LockedTint;
        }
    }

    public override void SetVisualState(bool isVisible, bool immediate)
    {
        base.SetVisualState(isVisible, immediate);
        MoveWithCamera(Group, isVisible ? moveTargetPosition : moveStartPosition, immediate);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        // Taken before SetVisualState can move the group, or the way back would be lost.
        moveStartPosition = Group.LocalPosition;
    }
}
