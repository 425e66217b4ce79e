/*
 * Rebuilds a group of floating scent icons above the censer from the current bottle's chosen
 * scents, and slides that group out of the censer or back into it with the camera. Icons appear
 * only when the censer is unlocked and DisableFloatingScentsTemporarily is off. It is on by
 * default, and a refresh then only clears the group.
 */
namespace Game;

/// <summary>The censer. It can let the lit scents float in its smoke.</summary>
public sealed class ReadyMagicScentObjectScript : PreparationObject
{
    public const string FloatsName = "FloatContainerGroup";

    private const float MinItemDistance = 0.8f;
    private const int MaxSpawnAttempts = 30;
    private const float AreaReach = 1;

    public bool DisableFloatingScentsTemporarily = true;

    /// <summary>Where the scents float while the censer is seen and open. Otherwise they sink into it.</summary>
    public Vector3 moveTargetPosition = new(0, 3.6f, 0);

    /// <summary>
    /// RefreshDisplay destroys every child of this group, so nothing lasting may be kept in it.
    /// </summary>
    private SceneObject floats = null!;

    public override string UnlockRecipeId => HuntedPanelCtrl.MagicScentUnlockRecipeId;

    protected override string PanelName => HallUIPanels.MagicScentPanel;

    public override void RefreshDisplay()
    {
        // The copy lets icons be destroyed without disturbing the walk over Children. Clearing
        // comes before the check below, so a locked censer keeps no old icons.
        foreach (SceneObject icon in floats.Children.ToList())
            icon.Destroy();
        if (DisableFloatingScentsTemporarily || !IsUnlocked)
            return;
        MagicScentManager censer = MagicScentManager.Instance;
        List<MagicScentData> scents = censer.GetContainerSelectedScentDatas(censer.GetOrRestoreCurrentContainerOid());
        List<Vector2> places = RandomPositionGenerator.GenerateNonOverlappingPointsAsymmetric(
            AreaReach, AreaReach, AreaReach, AreaReach, scents.Count, MinItemDistance, MaxSpawnAttempts, allowOverlapFallback: true,
            centralBias: 2);
        // Zip ends with the shorter list, so a scent without a place gets no icon.
        foreach ((MagicScentData scent, Vector2 place) in scents.Zip(places))
        {
            SceneObject icon = floats.At($"FloatingScent_{scent.oid}", place.X, place.Y);
            icon.Show(Sprites.Find(scent.iconPath), BuildingSprite.Order + 1);
            icon.LocalScale = new Vector2(Chance.Looks.Range(0.4f, 0.6f));
            icon.MoveLocalTo(icon.LocalPosition + Vector3.UnitY * Chance.Looks.Range(0.1f, 0.3f), Chance.Looks.Range(1.5f, 2.5f))
                .WithEase(Ease.InOutSine).WithLoops(-1, LoopMode.BackAndForth);
        }
    }

    public override void SetVisualState(bool isVisible, bool immediate)
    {
        base.SetVisualState(isVisible, immediate);
        // Zero is the censer's own origin, since the group is its child.
        MoveWithCamera(floats, isVisible && IsUnlocked ? moveTargetPosition : Vector3.Zero, immediate);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        // RefreshDisplay and SetVisualState both use the group, so it has to exist before either
        // is called.
        floats = Object.At(FloatsName);
    }
}
