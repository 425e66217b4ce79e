namespace Game;

/// <summary>
/// The desk under the weapon, in the light of the current land. It stands in the world, so that it shakes with what lies on it,
/// and follows the weapon behind the cork board.
/// </summary>
public sealed class Desk : Component
{
    public const string WeaponGuideTarget = "Weapon.GuideWeapon";
    public const string HandGuideTarget = "MistNumberContainer.GuideMistNumber";

    private const float UnitsPerPixel = 0.01f;
    private const float RisePerSecond = 8;

    public AttackPlate attackPlate = null!;

    private Image top = null!;
    private EnemyLocation? land;

    /// <summary>Behind the board, as it is between the fights.</summary>
    public bool IsAway => !top.Enabled;

    /// <summary>The first lesson speaks of the attack power on the desk before the weapon has come.</summary>
    private static bool StandsWithoutWeapon =>
        TutorialManager.InstanceOrNull is { IsOpeningBattleRunning: true } && BattleController.Instance.currentEnemy != null;

    public static Desk Create()
    {
        var root = new SceneObject(nameof(Desk)) { LocalScale = new Vector2(UnitsPerPixel) };
        root.AsPage().Add<Canvas>(canvas => canvas.Mode = CanvasMode.World);
        return root.Add<Desk>(desk =>
        {
            desk.top = root.Piece($"fight/desk/{EnemyLocation.Shadow}", "Top");
            desk.attackPlate = AttackPlate.AddTo(root);
            GuideTarget.Attach(root.Box("WeaponFrame", (100, 1316, 1000, 420)), WeaponGuideTarget);
            GuideTarget.Attach(root.Box("HandFrame", (83, 2001, 1034, 212)), HandGuideTarget);
            GuideTarget.Attach(desk.attackPlate.Object, "RunningPanelNew.GuideAttackPower");
        });
    }

    protected override void OnLateStep()
    {
        if (BattleEffectController.InstanceOrNull is not { } presenter)
            return;
        if (StandsWithoutWeapon)
            Object.Position = Vector3.Lerp(Object.Position, presenter.weaponShowPosition, MathF.Min(1, Time.Delta * RisePerSecond));
        else
            Object.Position = presenter.weaponObject != null ? presenter.weaponObject.Object.Position : presenter.weaponHidePosition;
        top.Enabled = Object.Position != presenter.weaponHidePosition;
        if (presenter.backgroundManager == null || presenter.backgroundManager.currentLocation == land)
            return;
        land = presenter.backgroundManager.currentLocation;
        Sprite before = top.Sprite!;
        top.Sprite = Sprites.Get($"fight/desk/{land}");
        if (before != top.Sprite)
            Sprites.Release(before);
    }

    protected override void OnDestroyed() => Sprites.Release(top.Sprite!);
}
