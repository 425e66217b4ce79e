/*
 * Shows what the player had built up: blessings across the top, scents at the lower left and one
 * spirit at the lower right. Each group is fetched from its own source, and AddGrid calls
 * ShowBlessing or ShowScent for every cell. Blessings, scents and the spirit all answer a long
 * press with an explanation.
 */
namespace Game;

/// <summary>What the player had become: the blessings, the scents that burned, and the spirit that came along.</summary>
public sealed class PlayerBuildSettlementContent : SettlementContentUICtrl
{
    private const float BlessingScale = 1.1f;

    protected override string Heading => "你的模样";

    protected override void Fill(SettleResult result)
    {
        // Grace blessings come first and divine ones after them in the same grid; without a
        // RogueManager the list is empty.
        List<RogueBuffBase> blessings = RogueManager.InstanceOrNull is { } owned
            ? [.. owned.getRogueBuffList(BuffLogicType.GraceBuff), .. owned.getRogueBuffList(BuffLogicType.DivineBuff)]
            : [];
        AddGrid("Blessings", AddBlockHeading((60, 160, 960, 560), "祝福"), columns: 5, rowHeight: 220, blessings, ShowBlessing);
        List<MagicScentData> scents = MagicScentManager.Instance.GetCurrentRunSelectedScentDatas();
        AddGrid("Scents", AddBlockHeading((60, 750, 600, 560), "魔香"), columns: 4, rowHeight: 156, scents, ShowScent);
        AddSpirit(AddBlockHeading((700, 750, 320, 560), "精灵"));
    }

    private static void ShowBlessing(SceneObject cell, RogueBuffBase blessing)
    {
        var card = new CatalogEntryInfo(blessing);
        SceneObject tile = cell.Picture("Tile", Zone.Around(96, 88, RogueBuffDisplaySlot.Size, RogueBuffDisplaySlot.Size)).Object;
        // Scaling the tile enlarges the blessing slot inside it, but not the name, which is a
        // child of the cell.
        tile.LocalScale = new Vector2(BlessingScale);
        RogueBuffDisplaySlot.AddTo(tile).Initialize(blessing);
        cell.Label("Name", (0, 172, 192, 44), Ink.At(32), card.name);
        ConfigureSettlementLongPress(tile, () =>
        {
            AudioManager.PlaySfx("UI_Popup");
            // The press position and source height are read inside the handler, so they belong to
            // the press that opened the dialog and not to the time the page was built.
            UiPresentTool.showInformationDialogWithGlossary(
                new ObjectInfoData(
                    card.name, null, card.description, LongPressButton.CurrentScreenPosition, LongPressButton.CurrentSourceHeight),
                blessing.oId);
        });
    }

    private static void ShowScent(SceneObject cell, MagicScentData scent)
    {
        Image picture = cell.Picture("Scent", (10, 8, 130, 130), scent.iconPath);
        cell.Pill("Level", (98, 102, 48, 44), $"{scent.selectedLevel}");
        // A scent with an empty current description is explained by its general one.
        string effect = scent.currentDescription == "" ? scent.description : scent.currentDescription;
        ConfigureSettlementLongPress(picture.Object, () => LongPressButton.Explain(scent.name, effect));
    }

    private void AddSpirit(Zone zone)
    {
        // Only the first spirit is shown. Having no spirit and having one that the collection does
        // not know end the same way, with the tip for an empty block; past this test both
        // variables are set.
        if (Run.Spirits is not [var companion, ..] || SpiritCollecService.Find(companion.oId) is not { } spirit)
        {
            AddNothingTip(zone);
            return;
        }
        // Sits 10 in from the left, so the 300 wide portrait is centred in the 320 wide zone; the
        // name below reaches 10 beyond it on both sides.
        Image portrait = Object.Picture("Portrait", (zone.X + 10, zone.Y + 24, 300, 300));
        // The portrait itself is the frame, chosen by the spirit's rarity after conversion to an
        // item rarity; the icon is laid inside it, and the long press belongs to the frame.
        portrait.Show(ItemSlotUIBaseCtrl.FrameOf(ItemSlotUIBaseCtrl.ConvertSpiritRarityToItemRarity(spirit.rarity)));
        portrait.Object.Picture("Icon", Zone.Whole).Show(companion.imageUI);
        Object.Label("SpiritName", (zone.X - 10, zone.Y + 344, 340, 54), Ink.At(42), spirit.name);
        ConfigureSettlementLongPress(portrait.Object, () => LongPressButton.Explain(spirit.name, spirit.defaultEffect));
    }
}
