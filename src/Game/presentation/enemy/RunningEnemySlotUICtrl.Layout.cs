/*
 * Builds the scene objects that the rest of the view writes to. AddTo makes the full set for an
 * enemy: plates, next action, warnings and a root for popups. AddToChild makes only a bar and
 * perhaps a shield and leaves the other widget fields unset, which is why the view's methods check
 * for null. Both go through AddCanvas, which lets places be given in pixels and scales them down
 * to the world.
 */
namespace Game;

/// <summary>Where its parts stand.</summary>
public sealed partial class RunningEnemySlotUICtrl
{
    /// <summary>
    /// A hundred pixels make one world unit, so the bar of 600 pixels is 6 units wide before any
    /// scale of the unit itself.
    /// </summary>
    private const float UnitsPerPixel = 0.01f;
    private const int WarningCount = 3;
    private const float WarningDepth = 3.53f;
    private const string HealthFill = "#D8453E";

    private static readonly Zone NameZone = (372, 290, 456, 56);
    private static readonly Zone BossNameZone = (250, 250, 700, 100);
    /// <summary>
    /// Around 39 with a width of 66, the sign ends at 72, where the value label starts. Alone it
    /// stands around 79, the middle of the span from 6 to 152 that the two fill together.
    /// </summary>
    private static readonly Zone IntentIconBesideValue = Zone.Around(39, 46, 66, 66);
    private static readonly Zone IntentIconAlone = Zone.Around(79, 46, 66, 66);

    /// <summary>Gives an enemy its view; the places are those of the screen while the unit stands where it fights.</summary>
    public static void AddTo(SceneObject unit) => unit.Add<RunningEnemySlotUICtrl>(view =>
    {
        // The negative height cancels that of the unit's fighting place, so the middle of the
        // canvas comes to height 0 of the world.
        SceneObject page = AddCanvas(unit, "Plates", GameScreen.Size, -WorldPlaces.Enemy.Y, EnemyOrder.Plates);
        // Stays invisible until ShowRisen raises the alpha, so an enemy's plates need
        // AnimShowUpAsync or ShowAtOnce to be seen.
        view.plates = page.Add<CanvasGroup>(group => group.Alpha = 0);
        view.AddPanel(page.Box("Panel", Zone.Whole));

        SceneObject intent = page.Piece("fight/intent", "Intent").Object;
        intent.AsButton(view.OpenEnemyInfo);
        view.intent = intent.Add<CanvasGroup>();
        view.enemyPrepareIcon = intent.Picture("Sign", IntentIconBesideValue);
        view.enemyPrepareValue = intent.Label("Value", (72, 0, 80, 92), Lettering.Number.At(50).Outlined(3).Shrinking);

        for (int slot = 0; slot < WarningCount; slot++)
        {
            // The order of the slots matters: WarningEffect takes entries 0, 1 and 2 of
            // WarningList as left, middle and right.
            SceneObject warning = unit.At("Warning", WeaponUIController.PlaceOfSlot(slot).X, -WarningDepth);
            warning.Show(Sprites.Get("fight/warning"), EnemyOrder.Effects);
            warning.At("Muzzle").Add<NormalAttackCtrl>();
            warning.Active = false;
            view.WarningList.Add(warning);
        }
        view.getHurtShowRoot = AddCanvas(unit, "Popups", Vector2.One, 0.4f, EnemyOrder.Popups);
    });

    /// <summary>Gives a summoned unit its view: a small bar at a height above its origin, with a shield if it has armour.</summary>
    public static void AddToChild(SceneObject unit, float height, ColorType? armor) => unit.Add<RunningEnemySlotUICtrl>(view =>
    {
        SceneObject plate = AddCanvas(unit, "Plate", new Vector2(120, 20), height, EnemyOrder.Plates);
        view.plates = plate.Add<CanvasGroup>();
        SceneObject panel = plate.Box("Panel", Zone.Whole);
        view.uiShakeRoot = panel.Rect;
        view.sliderCtrl = panel.HealthBar("Bar", (26, -2, 96, 24), HealthFill);
        // This picture is not kept in enemyArmorImage, so SyncArmor does not touch it.
        if (armor is { } color)
            panel.Picture("Shield", Zone.Around(16, 10, 44, 44), $"fight/armour/{color}");
    });

    private static SceneObject AddCanvas(SceneObject unit, string name, Vector2 size, float height, int order)
    {
        var root = new SceneObject(name, unit);
        root.Add<RectNode>().SizeDelta = size;
        root.Add<Canvas>(canvas =>
        {
            canvas.Mode = CanvasMode.World;
            canvas.Order = order;
        });
        root.LocalPosition = new Vector3(0, height, 0);
        root.LocalScale = new Vector2(UnitsPerPixel);
        return root;
    }

    private void AddPanel(SceneObject panel)
    {
        uiShakeRoot = panel.Rect;
        enemyNameText = panel.Label("Name", NameZone, Lettering.Name);
        enforcementIcon = panel.Picture("Enforcement", (300, 288, 64, 64));

        sliderCtrl = panel.HealthBar("Bar", (300, 356, 600, 50), HealthFill);
        enemyHpText = sliderCtrl.Object.Label("Health", Zone.Whole, Lettering.Number.At(36));

        // Shield and number share this box because ArmorBadgeRoot is the shield's parent: hiding
        // or swelling it has to take both along.
        SceneObject armor = panel.Box("Armor", (210, 328, 104, 104));
        enemyArmorImage = armor.Picture("Shield", Zone.Whole);
        enemyArmorImage.Object.AsButton(OpenEnemyInfo);
        enemyArmorText = armor.Label("Value", (0, -2, 104, 104), Lettering.Number.At(54).Outlined(6));
        SceneObject chain = panel.Piece("fight/chain", "Chain").Object;
        chain.AsButton(OpenEnemyInfo);
        enemyChainText = chain.Label("Value", (0, -2, 104, 104), Lettering.Number.At(52).Outlined(7));

        enemyStatusSlotRoot = panel.Box("Statuses", (300, 416, 600, 84));
        enemyStatusSlotRoot.Add<HorizontalLayout>(row =>
        {
            row.Spacing = 14;
            row.ChildAlignment = Alignment.MiddleCenter;
        });
        GuideTarget.Attach(enemyStatusSlotRoot, "RunningEnemySlot.GuideStatuses");
    }
}
