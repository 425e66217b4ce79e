/*
 * Builds the hatch's page from code and fills the fields that the rest of the class works with.
 * Build lays down the well, then the bottle, the blocks for spirit, heat and gods, and the two
 * main buttons; each Add method creates one area and hands its parts to the component that runs
 * it. Texts come from HatchWords. What is visible and what the parts show is settled later, by
 * OnEnabled and the refresh methods.
 */
namespace Game;

public sealed partial class HuntedPanelCtrl
{
    private const string StillPicture = "hatch/still";
    private const string PlankPicture = "hatch/plank";
    private const int LandRings = 4;

    /// <summary>
    /// The order gives the places of the slots from left to right. The length is also used by
    /// RefreshGodsNotice, to tell whether all gods are picked.
    /// </summary>
    private static readonly BuffType[] gods =
        [BuffType.THUNDER, BuffType.FIRE, BuffType.NOURISH, BuffType.WAR, BuffType.HUNTER, BuffType.SPACE, BuffType.CHAOS];

    /// <summary>The large ones among its pictures.</summary>
    public static string[] WellPictures => [.. Enumerable.Range(0, LandRings).Select(RingPicture), PlankPicture, StillPicture];

    private static HatchWords.Hatch Words => HatchWords.All.MirrorPanel;

    [Template(PlayerRoomUIPanels.mirrorUIPanel)]
    private static void Build(SceneObject root) => root.AsPage().Add<HuntedPanelCtrl>(panel =>
    {
        SceneObject page = root.Layer("Hatch");
        page.Add<RiseIn>(fade =>
        {
            fade.distance = 0;
            fade.waitsForPictures = true;
        });
        page.Add<HidesTown>();
        AddWell(page);
        panel.AddBottle(page);
        page.Label("Title", (300, 36, 600, 130), Lettering.Title, Words.title);
        page.RoundButton("Close", (1072, 40, 104, 104), "cancel", panel.ClosePanel).Sounding("UI_Cancel");

        // A block that is still locked leaves the whole row to the other, and both leave it to the gods.
        bool hasSpirits = CanOpenReadySelectionPanel(ReadyBattleSelectionPanelType.Spirit);
        bool hasScents = CanOpenReadySelectionPanel(ReadyBattleSelectionPanelType.MagicScent);
        // Side by side the blocks take 60 to 588 and 612 to 1140. A lone one starts at (1200 -
        // 528) / 2 = 336, in the middle. Both are built in any case; RefreshReadySelectionDisplay
        // hides the locked one.
        panel.AddSpirit(page.Glass("Spirit", (hasScents ? 60 : 336, 1500, 528, 316)));
        panel.AddHeat(page.Glass("Heat", (hasSpirits ? 612 : 336, 1500, 528, 316)));
        panel.AddGods(page.Glass("Gods", (60, hasSpirits || hasScents ? 1840 : 1680, 1080, 386)));

        // Both buttons take the same place; OnEnabled shows one of them, depending on whether a
        // run is unfinished.
        panel.startBtn = MainButton(StartButton, Words.start, panel.StartDungeon);
        panel.restoreBtn = MainButton(RestoreButton, Words.@continue, panel.RestoreDungeon);

        Button MainButton(string name, string text, Action clicked)
        {
            Button button = page.BrassButton(name, (230, 2330, 740, 184), text, clicked).WithCaptionAt(82);
            button.Arm();
            return button;
        }
    });

    private static void AddWell(SceneObject page)
    {
        page.Piece(StillPicture).RaycastTarget = true;
        // Ring 3 is added first and ring 0 last. Neighbours turn against each other: 0 and 2 at
        // speed 1, 1 and 3 at -1.
        foreach (int land in Enumerable.Range(0, LandRings).Reverse())
            page.Piece(RingPicture(land)).Object.Add<MoonRotator>(turn => turn.rotationSpeed = land % 2 == 0 ? 1 : -1);
        page.Piece(PlankPicture);
    }

    private static string RingPicture(int land) => $"hatch/ring/{land}";

    private void AddBottle(SceneObject page)
    {
        SceneObject area = page.Box("Bottle", (0, 224, 1200, 1240));
        containerSwitcher = area.Add<MarkContainerSwitcher>(switcher =>
        {
            // An invisible image gives the whole area a surface to touch, so a swipe may also
            // start beside the bottle.
            area.Add<Image>(touch => touch.Color = Color.Clear);
            switcher.containerIcon = area.Picture("Icon", (306, 215, 588, 728));
            switcher.previousButton = area.RoundButton("PreviousBottle", Zone.Around(70, 588, 104, 104), "previous-button");
            switcher.nextButton = area.RoundButton("NextBottle", Zone.Around(1130, 588, 104, 104), "next-button");
            SceneObject plate = page.Piece("hatch/plate").Object;
            switcher.containerNameText = plate.Label("Name", Zone.Whole, Lettering.Title.At(84).Shadowed(4));
            // The badge hangs on the page, not on the area, so its zone counts from the top of the
            // page.
            switcher.equippedBadge = MarkUIItem.AddEquippedBadge(page, (64, 1352, 256, 100));
        });
        // The figure beside the bottle, painted by RefreshSpiritDisplay. The icon inside the
        // spirit block is another one and belongs to its switcher.
        spiritIcon = page.Picture("Companion", Zone.Around(761, 1297, 136, 136));
        AddEntry(page, (896, 1352, 244, 100), Words.changeBottle, ReadyBattleSelectionPanelType.MarkContainer);
    }

    private void AddSpirit(SceneObject block)
    {
        // RefreshSpiritDisplay reads whether this block is active, and shows no companion while it
        // is hidden.
        SpriteRoot = block;
        block.Add<ReadyBattleSpiritSwitcher>(switcher =>
        {
            // Everything for the case without a spirit hangs on this one layer, so the switcher
            // can show or hide it as a whole.
            switcher.nothingTips = block.Layer("Nobody");
            switcher.nothingTips.Trim("Well", Zone.Around(156, 158, 200, 200), "ui/well");
            switcher.nothingTips.Picture("Nest", Zone.Around(156, 158, 110, 110), "glyph/bird-house").Color = Palette.Body.WithAlpha(0.25f);
            switcher.nothingTips.Label("Hint", (341, 44, 140, 100), Lettering.Note.Centered, Words.noSpirit);
            switcher.spiritIcon = block.Picture("Icon", Zone.Around(156, 158, 200, 200));
            switcher.spiritNameText = block.Label("Name", (306, 60, 210, 56), Lettering.Name.Centered.OnOneLine.Shrinking);
            switcher.previousButton = block.RoundButton("PreviousSpirit", Zone.Around(48, 158, 80, 80), "previous-button");
            switcher.nextButton = block.RoundButton("NextSpirit", Zone.Around(264, 158, 80, 80), "next-button");
        });
        AddEntry(block, (318, 168, 186, 100), Words.changeSpirit, ReadyBattleSelectionPanelType.Spirit);
    }

    private void AddHeat(SceneObject block)
    {
        magicScentRoot = block;
        block.Picture("Censer", (38, -51, 184, 334), "Hub_Censer");
        MagicHeatProgressText = block.Label("Text", (240, 50, 280, 50), Lettering.Label.Centered.OnOneLine.Shrinking);
        MagicHeatProgressSlider = block.Bar("Bar", (258, 108, 244, 38), MagicScentPanelCtrl.HeatColor);
        // With the maximum set to the highest heat, the bar takes the heat itself as its value,
        // with no conversion.
        MagicHeatProgressSlider.Max = MagicScentPanelCtrl.MAX_HEAT;
        AddEntry(block, (258, 168, 244, 100), Words.lightScents, ReadyBattleSelectionPanelType.MagicScent);
    }

    private void AddGods(SceneObject block)
    {
        block.Label("Heading", (40, 24, 600, 64), Lettering.Heading.At(46), Words.factionPickerTitle);
        // Lies below its own block, which is 386 high. With the block at 1840 the notice runs from
        // 2234 to 2298 and ends above the main buttons at 2330.
        godsNotice = block.Label("Notice", (0, 394, 1080, 64), Lettering.Label.Centered.OnOneLine.Shadowed(3));
        BuffTypePanelCtrl picker = block.Add<BuffTypePanelCtrl>(list => list.huntedPanel = this);
        foreach ((int index, BuffType god) in gods.Index())
        {
            SceneObject wick = block.Picture("Wick", Zone.Around(730 + 48 * index, 56, 42, 42), "flat/fire #5C6E7B #2B3945").Object;
            // The flames count the picks and do not stand for single gods: ShowReadyData lights as
            // many from the left as are picked, so two picks light the first two.
            buffTypesCheck.Add(wick.Picture("Flame", Zone.Whole, "flat/fire #FFD98A #FF8A3A").Object);
            // Seven slots fit the block's width of 1080: the last starts at 20 + 149.4 * 6 = 916.4
            // and ends at 1060.4.
            BuffTypeSlotUICtrl.AddTo(picker, (20 + 149.4f * index, 116, 144, 240), god);
        }
    }

    /// <summary>
    /// The object's name is made from the enum member, such as ChooseSpirit, and HatchScene taps it
    /// by that name; renaming a member renames the button.
    /// </summary>
    private void AddEntry(SceneObject parent, Zone zone, string text, ReadyBattleSelectionPanelType target) =>
        parent.GlassButton($"Choose{target}", zone, text).Object.Add<ReadyBattleSelectionEntryButton>(entry =>
        {
            entry.targetPanel = target;
            entry.ownerPanel = this;
        });
}
