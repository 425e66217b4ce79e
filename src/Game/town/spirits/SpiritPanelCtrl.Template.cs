/*
 * Builds the sheet of the spirits' nest and keeps its two mode buttons up to date. Build lays out
 * the widgets and stores them in the panel's fields, which the rest of the class reads once the
 * panel is enabled. CreateModeSegment records each button in _segments, and UpdateModeDisplay
 * walks that list to restyle them after a change of mode.
 */
namespace Game;

// The sheet, with its two modes and two filters above the list.
public sealed partial class SpiritPanelCtrl
{
    public const string EquipSegmentName = "EquipModeSegment";
    public const string UpgradeSegmentName = "UpgradeModeSegment";

    private static readonly Lettering activeSegment = Lettering.Name.At(32).In(Color.White).Centered;
    private static readonly Lettering inactiveSegment = Lettering.Label.At(32).In(new Color(0.52f, 0.62f, 0.74f)).Centered;

    [Template(HallUIPanels.SpiritPanel)]
    private static void Build(SceneObject root) => root.AsPage().Add<SpiritPanelCtrl>(panel =>
    {
        SceneObject content = root.HouseSheet(SpiritWords.All.title, "house/nest", panel.ClosePanel, Theme.LowBand);
        panel.summaryText = content.Label("Summary", (60, 250, 1080, 90), Lettering.Name.In(Palette.Brass300).Centered);
        // The row of controls spans 60 to 1140 with gaps of 16: the modes end at 560, the dropdown
        // runs from 576 to 876, and the toggle starts at 892.
        SceneObject modes = content.Trim("Modes", (60, 356, 500, 96), "ui/well").Object;
        panel.CreateModeSegment(modes, EquipSegmentName, "装备", 127, PanelMode.View);
        panel.CreateModeSegment(modes, UpgradeSegmentName, "升级", 373, PanelMode.Upgrade);
        // The order of the options is a rule: PassesFilters compares the chosen index with the
        // number of the rarity, and index 0 lets all through.
        panel.rarityDropdown = content.Dropdown("RarityFilter", (576, 356, 300, 96), ["全部稀有度", "稀有", "史诗", "传说"], _ =>
        {
            AudioManager.PlaySfx("SFX_Reroll");
            panel.OnFilterChanged();
        });
        panel.unlockedOnlyToggle =
            content.ChipToggle("OnlyUnlocked", (892, 356, 248, 96), SpiritWords.All.onlyUnlocked, _ => panel.OnFilterChanged());
        panel.list = content.RowList("List", (60, 486, 1080, 2080), gap: 18);
        panel.nothingTips = content.EmptyHint((60, 1000, 1080, 260), SpiritWords.All.empty);
        panel.detailUI = SpiritCollecDetailUI.AddTo(root);
        panel.briefDetailPopup = SpiritBriefDetailPopup.AddTo(root);
    });

    /// <summary>
    /// The middle is measured inside the well, 500 wide: 127 and 373 with a width of 238 give 8 to
    /// 246 and 254 to 492, so margins and gap are all 8.
    /// </summary>
    private void CreateModeSegment(SceneObject modes, string segment, string text, float middle, PanelMode mode)
    {
        Image background = modes.Plate(segment, Zone.Around(middle, 48, 238, 82), "ui/chip");
        background.Object.AsButton(() => SetMode(mode)).Sounding("");
        _segments.Add((mode, background, background.Object.Label("Label", Zone.Whole, inactiveSegment, text)));
    }

    private void UpdateModeDisplay()
    {
        foreach ((PanelMode mode, Image background, Label label) in _segments)
        {
            bool isActive = mode == CurrentMode;
            background.Sprite = Sprites.Get(isActive ? "ui/button/glass/armed" : "ui/chip");
            background.Color = Color.White.WithAlpha(isActive ? 1 : 0.72f);
            (isActive ? activeSegment : inactiveSegment).ApplyTo(label);
        }
    }
}
