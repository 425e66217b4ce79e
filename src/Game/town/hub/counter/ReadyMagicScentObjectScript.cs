namespace Game;

/// <summary>The censer. It can let the lit scents float in its smoke.</summary>
public sealed class ReadyMagicScentObjectScript : PreparationObject
{
    private const float MinItemDistance = 0.8f;
    private const int MaxSpawnAttempts = 30;
    private const float AreaReach = 1;
    private const float AreaHeight = 3.6f;

    public bool DisableFloatingScentsTemporarily = true;

    private SceneObject? floats;

    public override string UnlockRecipeId => HuntedPanelCtrl.MagicScentUnlockRecipeId;

    protected override string PanelName => HallUIPanels.MagicScentPanel;

    public override void RefreshDisplay()
    {
        if (floats != null)
            floats.Destroy();
        if (DisableFloatingScentsTemporarily || !IsUnlocked)
            return;
        MagicScentManager censer = MagicScentManager.Instance;
        List<MagicScentData> scents = censer.GetContainerSelectedScentDatas(censer.GetOrRestoreCurrentContainerOid());
        List<Vector2> places = RandomPositionGenerator.GenerateNonOverlappingPointsAsymmetric(
            AreaReach, AreaReach, AreaReach, AreaReach, scents.Count, MinItemDistance, MaxSpawnAttempts, allowOverlapFallback: true,
            centralBias: 2);
        floats = Object.At("FloatContainerGroup", y: AreaHeight);
        foreach ((MagicScentData scent, Vector2 place) in scents.Zip(places))
        {
            SceneObject icon = floats.At($"FloatingScent_{scent.oid}", place.X, place.Y);
            icon.Show(Sprites.Find(scent.iconPath), BuildingSprite.Order + 1);
            icon.LocalScale = new Vector2(Chance.Looks.Range(0.4f, 0.6f));
            icon.MoveLocalTo(icon.LocalPosition + Vector3.UnitY * Chance.Looks.Range(0.1f, 0.3f), Chance.Looks.Range(1.5f, 2.5f))
                .WithEase(Ease.InOutSine).WithLoops(-1, LoopMode.BackAndForth);
        }
    }
}
