namespace Game;

/// <summary>For a page that covers the whole screen: once it has faded in, the town behind it is not drawn.</summary>
public sealed class HidesTown : Component
{
    private const int TownLayer = 8;

    /// <summary>Marks all that is seen below an object as the town.</summary>
    public static void Mark(SceneObject town) =>
        town.GetAllInChildren<Visual>(includeInactive: true).ForEach(visual => visual.Object.Layer = TownLayer);

    protected override void OnStep() => ShowTown(Object.Get<CanvasGroup>()!.Alpha < 1);

    protected override void OnDisabled() => ShowTown(true);

    private static void ShowTown(bool isShown)
    {
        if (Camera.Main is { } camera)
            camera.CullingMask = isShown ? World.AllLayers : ~(1 << TownLayer);
    }
}
