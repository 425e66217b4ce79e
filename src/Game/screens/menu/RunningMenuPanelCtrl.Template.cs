/*
 * Builds the menu page in code and hands its live parts to the controller's fields. Build runs for
 * the panel's template name, and LayOut then stacks the veil, the card with its two switchable
 * views and, last, the question about ending the run. What is laid out here holds fixed words
 * only; SetMenuInfo later fills the labels, bars and both grids, and comes back to AddEnemy for
 * each enemy.
 */
namespace Game;

// What stands where.
public sealed partial class RunningMenuPanelCtrl
{
    /// <summary>
    /// RunningMenuScene taps these buttons by name, so the names are shared as constants.
    /// </summary>
    public const string ResumeButton = "ResumeBtn";
    public const string ConfirmEndButton = "ConfirmEndBtn";
    public const string SwitchViewButton = "SwitchViewBtn";

    private const float Margin = 50;
    /// <summary>
    /// The card is 1080 wide, so 50 + 980 leaves the same 50 free on the right.
    /// </summary>
    private const float Width = 980;
    private const float CellSize = 150;
    private const float EnemyCellWidth = 196;

    [Template(ForestMainUIPanels.runningMenuPanel)]
    private static void Build(SceneObject root) => root.AsPage().Add<RunningMenuPanelCtrl>(menu => menu.LayOut(root));

    private static void Heading(SceneObject parent, float y, string text) =>
        parent.Label("Heading", (Margin, y, Width, 50), Lettering.Label.At(36).In(Palette.Brass300), text);

    /// <summary>
    /// Returns the scrolling content, not the well: callers put cells in it and clear it, and
    /// whatever else lies in the well stays.
    /// </summary>
    private static SceneObject Grid(SceneObject well, Vector2 cell, Vector2 spacing, Padding padding)
    {
        SceneObject content = ScrollView.Build(well.Box("List", Zone.Inset(0, 4, 0, 4)), softness: 16).Content.Object;
        content.Add<GridLayout>(grid =>
        {
            grid.CellSize = cell;
            grid.Spacing = spacing;
            grid.Padding = padding;
        });
        return content;
    }

    private void LayOut(SceneObject page)
    {
        MenuWords words = MenuWords.All;
        page.BlurredVeil(0.7f);
        SceneObject card = page.Plate("Panel", (60, 220, 1080, 2230), "ui/sheet").Object;
        card.Add<RiseIn>();
        card.Label("Title", (Margin, 28, Width, 120), Lettering.Title, words.title);
        card.Rule(Margin, 160, Width);
        Heading(card, 184, words.place);
        locationValueText = card.Label("Land", (Margin, 232, Width, 104), Lettering.BossName.At(92).Left);
        currentDescriptionText = card.Label("Description", (Margin, 340, 800, 108), Lettering.Body.In(Palette.Secondary).FromTop.Shrinking);

        SceneObject bottom = card.Box("Bottom", (Margin, 1926, Width, 256));
        bottom.BrassButton(ResumeButton, (510, 140, 470, 116), words.resume, ClosePanel).Sounding("UI_Cancel");
        // ShowView reads all five fields, so they are filled while the binder is being set up. The
        // switch button's caption stays empty until ShowView writes it.
        card.Add<MenuPanelSettingsBinder>(binder =>
        {
            binder.menuViewRoot = LayOutFacts(card.Layer("MenuView"), words);
            binder.settingsViewRoot = LayOutSettings(card.Layer("SettingsView"), words);
            binder.switchViewBtn = bottom.GlassButton(SwitchViewButton, (510, 0, 470, 116), "", binder.ToggleView);
            binder.codexBtnObj =
                bottom.GlassButton("CodexBtn", (0, 0, 470, 116), words.ruleBook, () => SettingsUIPanelCtrl.OpenCodex().Forget()).Object;
            binder.endGameBtnObj =
                bottom.WaxButton("EndGameBtn", (0, 140, 470, 116), words.endRun, OpenEndGamePanel).Sounding("UI_Cancel").Object;
        });
        // Built after the card and on the page itself, so that its veil lies over the whole menu.
        LayOutQuestion(page, words);
    }

    private SceneObject LayOutFacts(SceneObject view, MenuWords words)
    {
        Heading(view, 464, words.progress);
        locationPercent = view.Label("LandLine", (Margin, 520, 270, 64), Lettering.Name.OnOneLine.Shrinking);
        locationSlider = view.Bar("LandBar", (330, 530, 700, 44), "#E7B252");
        roomTypeText = view.Label("RoomKind", (Margin, 592, 270, 64), Lettering.Name.OnOneLine.Shrinking);
        roomSlider = view.Bar("RoomBar", (330, 602, 700, 44), "#3FBF6A");
        // Same zone as the bar and added after it, so the number stands on the bar.
        roomPercent = view.Label("RoomPercent", (330, 602, 700, 44), Lettering.Number.At(34));

        Heading(view, 684, words.gathered);
        SceneObject loot = view.Plate("Loot", (Margin, 740, Width, 350), "ui/well").Object;
        // Six cells fill a row: 6 × 150 + 5 × 10 + 2 × 15 = 980.
        itemRoot = Grid(loot, new Vector2(CellSize), new Vector2(10, 14), new Padding(15, 15, 14, 14));
        // Lies beside the grid's content, so clearing the items leaves it; the cobweb is its child
        // and shows and hides with it.
        noItemText = loot.Label("NoItems", (0, 220, Width, 50), Lettering.Note.Centered, words.noItemText).Object;
        noItemText.Picture("Cobweb", Zone.Around(Width / 2, -84, 140, 140), "glyph/cobweb").Color = Palette.Body.WithAlpha(0.2f);

        Heading(view, 1114, words.enemiesNearby);
        SceneObject enemies = view.Plate("Enemies", (Margin, 1170, Width, 720), "ui/well").Object;
        // No sideways spacing or padding: 5 × 196 = 980 gives five enemies a row.
        areaEnemyRoot = Grid(enemies, new Vector2(EnemyCellWidth, 196), new Vector2(0, 8), new Padding(0, 0, 16, 16));
        return view;
    }

    private static SceneObject LayOutSettings(SceneObject view, MenuWords words)
    {
        const float top = 480;
        view.Add<RiseIn>(rise => rise.distance = 24);
        SettingsRows rows = SettingsRows.AddTo(view, Margin, top, Width, isInTown: false);
        // 305 + 470 / 2 = 540, the middle of the card.
        view.GlassButton("ResetBtn", (305, top + SettingsRows.Height + 24, 470, 116), words.reset, rows.ResetToDefault)
            .Sounding("UI_Click_Confirm");
        return view;
    }

    private void LayOutQuestion(SceneObject page, MenuWords words)
    {
        endGamePanel = page.Layer("EndGamePanel");
        endGamePanel.Veil(0.6f);
        SceneObject box = endGamePanel.Plate("Box", (150, 1000, 900, 440), "ui/card/#CF4A3F").Object;
        box.Add<RiseIn>();
        box.Label("Question", (Margin, 40, 800, 70), Lettering.Heading.Centered, words.endRunQuestion);
        box.Label("Text", (120, 126, 660, 120), Lettering.Body.Centered, words.endRunText);
        box.WaxButton(ConfirmEndButton, (Margin, 280, 388, 116), words.endRunConfirm, EndGame).Sounding("UI_Cancel");
        box.GlassButton("CancelEndBtn", (462, 280, 388, 116), words.endRunCancel, () => endGamePanel.Active = false);
        // The question waits hidden until OpenEndGamePanel; cancelling only hides it again.
        endGamePanel.Active = false;
    }

    /// <summary>
    /// The portrait of 150 is centred at 98 across the cell, from 23 to 173, and the name takes
    /// what is left below it: 150 + 46 = 196.
    /// </summary>
    private void AddEnemy(EnemyJsonData enemy, ItemRarityEnum frame)
    {
        SceneObject cell = areaEnemyRoot.Box($"{enemy.oid}", (0, 0, EnemyCellWidth, 196));
        Zone portrait = Zone.Around(EnemyCellWidth / 2, CellSize / 2, CellSize, CellSize);
        ItemSlotUIBaseCtrl.AddTo<AreaEnemySlot>(cell, "Head", portrait).Show(enemy, frame);
        cell.Label("Name", (0, CellSize, EnemyCellWidth, 46), Lettering.Note.In(Palette.Secondary).Centered.OnOneLine, enemy.name);
    }
}
