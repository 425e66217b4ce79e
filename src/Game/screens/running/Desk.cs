namespace Game;

/// <summary>
/// The desk under the weapon, in the light of the current land. It stands in the world, so that it shakes with what lies on it,
/// and follows the weapon behind the cork board.
/// </summary>
public sealed class Desk : Component
{
    private const float UnitsPerPixel = 0.01f;
    private const string DragHint = "把刻印拖进武器槽，再出手。";
    private const float HintFadeSeconds = 0.18f;

    public AttackPlate attackPlate = null!;

    private Image top = null!;
    private Label dragHint = null!;
    private EnemyLocation? land;

    public static Desk Create()
    {
        var root = new SceneObject(nameof(Desk)) { LocalScale = new Vector2(UnitsPerPixel) };
        root.AsPage().Add<Canvas>(canvas => canvas.Mode = CanvasMode.World);
        return root.Add<Desk>(desk =>
        {
            desk.top = root.Piece($"fight/desk/{EnemyLocation.Shadow}", "Top");
            desk.attackPlate = AttackPlate.AddTo(root);
            desk.dragHint = root.Label("DragHint", (100, 1934, 1000, 60), Lettering.Label.At(40).In(Palette.Brass300.WithAlpha(0)).Centered, DragHint);
            GuideTarget.Attach(desk.attackPlate.Object, "RunningPanelNew.GuideAttackPower");
        });
    }

    // TODO: gives way to the opening lesson.
    public void ShowDragHint(bool isShown)
    {
        Tween.KillAll(dragHint);
        dragHint.FadeTo(isShown ? 1 : 0, HintFadeSeconds);
    }

    protected override void OnLateStep()
    {
        if (BattleEffectController.InstanceOrNull is not { } presenter)
            return;
        Object.Position = presenter.weaponObject != null ? presenter.weaponObject.Object.Position : presenter.weaponHidePosition;
        top.Enabled = Object.Position != presenter.weaponHidePosition;
        if (presenter.backgroundManager == null || presenter.backgroundManager.currentLocation == land)
            return;
        land = presenter.backgroundManager.currentLocation;
        top.Sprite = Sprites.Get($"fight/desk/{land}");
    }
}
