/*
 * Plays through the spirits' nest with three saves: a new one, one midway and one with everything.
 * For each save Build enters the town, opens the panel, taps and checks its way through, and
 * closes it again. The helper methods are stretches of that path and rely on the mode and filters
 * left by the steps before them. Equip therefore comes before Upgrade, which leaves the panel in
 * the mode where a tap opens the details.
 */
namespace Game;

/// <summary>The spirits' nest: nobody there yet, some to choose and to feed, and all at their last level.</summary>
public sealed class SpiritNestScene : TownScene
{
    private static SpiritPanelCtrl Nest => Panel<SpiritPanelCtrl>();
    /// <summary>
    /// Read afresh at each use, because a refresh of the panel destroys the cards and builds new
    /// ones; a card kept from an earlier step could be gone.
    /// </summary>
    private static IReadOnlyList<SpiritCollecPieceUI> Cards => Nest.Cards;
    private static SpiritCollecDetailUI Detail => Nest.detailUI;

    protected override void Build()
    {
        EnterTown(TownProgress.New);
        OpenPanel(HallUIPanels.SpiritPanel);
        Picture("new save");
        LookAtOneThatSleeps();
        Step("only those that have come", () => Tap(Nest.unlockedOnlyToggle));
        // The summary is counted before the filters apply, so it still says 28 while the list is
        // empty.
        Check("the summary still counts all", () => Nest.nothingTips.Active && Nest.summaryText.Text == "已解锁 0/28");
        Picture("nobody");
        // Unlocking raises an event that rebuilds the open list. The filter for unlocked spirits
        // is still on, so exactly one card appears.
        Step("one wakes", () => SpiritCollecService.Unlock(610002));
        Pause(1);
        Check("it has been revealed", () => Cards.Count == 1 && !NewEntrySeenStore.IsUnseen(NewEntryScopes.SpiritCollec, "610002"));
        // The panel was left in upgrade mode by LookAtOneThatSleeps, so this tap opens the details
        // instead of taking the spirit along.
        Step("tap it", () => Tap(Cards[0]));
        Check("without dust it cannot grow", () => !Detail.upgradeButton.Interactable && Detail.upgradeButton.Caption().Text == "材料不足");
        Pause(0.4f);
        Picture("no dust");
        Step("go back", () => Tap(SpiritCollecDetailUI.BackName));
        Close();

        EnterTown(TownProgress.Midway);
        OpenPanel(HallUIPanels.SpiritPanel);
        Pause(1.5f);
        // Compares the height of each label with what its text needs at that width, with a
        // tolerance of one unit: text that needs 80 passes at 79.5 and fails at 79.
        Check("each card has room for all its lines", () => Cards.SelectMany(card => card.Object.GetAllInChildren<Label>())
            .Where(label => label.Name is "Effect" or "Extra")
            .All(label => label.Object.Rect!.Size.Y > label.PreferredSize(label.Object.Rect.Size.X).Y - 1));
        Equip();
        Upgrade();
        Close();

        EnterTown(TownProgress.Everything);
        OpenPanel(HallUIPanels.SpiritPanel);
        Step("unfold the rarities", () => Tap(Nest.rarityDropdown));
        Pause(0.3f);
        Picture("rarities");
        Step("choose the legends", () => Tap("传说"));
        // The count is checked too, since All is also true for an empty list.
        Check("only they are listed", () => Cards.Count > 0 && Cards.All(card => card.Data.rarity == SpiritRarity.Legendary));
        Pause(1.5f);
        Picture("all legends");
        Step("to the levels", () => Tap(SpiritPanelCtrl.UpgradeSegmentName));
        Step("tap one", () => Tap(Cards[^1]));
        Check("it is full-grown", () => Detail.upgradeButton.Caption().Text == "等级已满" && !Detail.upgradeCostText.Object.Active);
        Pause(0.4f);
        Picture("last level");
        Step("go back", () => Tap(SpiritCollecDetailUI.BackName));
        ShowPlainSlot();
        Close();
    }

    private void LookAtOneThatSleeps()
    {
        // In the view mode a locked card merely explains itself, so the selection must stay empty.
        // This has to come before the switch to the levels.
        Step("tap a locked one", () => Tap(Cards[0]));
        Check("it stays at home", () => SpiritManager.Instance.SelectedSpiritOids.Count == 0);
        foreach (int place in (int[])[0, 4])
        {
            Step("hold one", () => Hold(Cards[place]));
            Check("it is described", () => Nest.briefDetailPopup.Object.Active);
            Picture($"held {place}");
            Step("let go", LetGo);
            Check("the popup has gone", () => !Nest.briefDetailPopup.Object.Active);
        }
        Step("to the levels", () => Tap(SpiritPanelCtrl.UpgradeSegmentName));
        Step("tap it again", () => Tap(Cards[0]));
        // A locked spirit is described by its gain per level, in the colour for future effects.
        Check("it tells what it would give", () => Detail.effectBlocks[0].Text.Text == "<color=#93D7FF>每级属性：</color>攻击 +3，生命值上限 +4");
        Pause(0.4f);
        Picture("locked");
        Step("go back", () => Tap(SpiritCollecDetailUI.BackName));
    }

    private void Equip()
    {
        Step("take the first along", () => Tap(Cards[0]));
        Step("take the second instead", () => Tap(Cards[1]));
        // Single throws unless exactly one card is highlighted, so this also proves that the
        // second choice replaced the first.
        Check("one is marked", () => Cards.Single(card => card.IsHighlighted) == Cards[1]);
        Pause(0.3f);
        Picture("midway");
        Step("drag the list", () => Drag(Cards[4], Cards[1]));
        // Position 1 is the top, so a smaller value shows that the list moved. The drag ends on
        // the selected card, and a tap there would have deselected it.
        Check("a drag is no tap", () => Nest.list.VerticalPosition < 1 && SpiritManager.Instance.IsSelected(Cards[1].DataOid));
        // Waits for the list to stop, or its remaining speed could carry it away from the top set
        // in the next step.
        Until("it rests", () => Nest.list.Velocity == Vector2.Zero);
        Step("back to the top", () => Nest.list.VerticalPosition = 1);
        Step("leave the second at home", () => Tap(Cards[1]));
        Check("nobody goes along", () => SpiritManager.Instance.SelectedSpiritOids.Count == 0 && !Cards[1].IsHighlighted);
    }

    private void Upgrade()
    {
        // Shared by the lambdas: one step stores the amount, and a later check compares against
        // it.
        long dust = 0;
        Step("count the dust", () => dust = InventoryLocalService.CountOf(Currencies.SpiritDustOid));
        Step("to the levels", () => Tap(SpiritPanelCtrl.UpgradeSegmentName));
        Step("tap the first", () => Tap(Cards[0]));
        Pause(0.4f);
        Step("raise it", () => Tap(SpiritCollecDetailUI.UpgradeName));
        Step("and again", () => Tap(SpiritCollecDetailUI.UpgradeName));
        // Two raises bring the spirit from level 1 to 3 and cost two dust in all.
        Check("it has paid for two levels", () => Cards[0].Data.level == 3 && Detail.upgradeCostText.Text.EndsWith($"拥有：{dust - 2}"));
        // Raises a different spirit behind the open details. The list is rebuilt, but the details
        // must go on showing the first.
        Step("another grows meanwhile", () => SpiritCollecService.Upgrade(Cards[1].DataOid, 1));
        Check("the view keeps its spirit",
            () => Detail.levelText.Text == "Lv.3/9" && Detail.effectBlocks[2].Text.Text.Contains("Lv.3 已生效"));
        Pause(0.4f);
        Picture("raised");
        Step("go back", () => Tap(SpiritCollecDetailUI.BackName));
    }

    private void ShowPlainSlot()
    {
        SpiritSelectSlotUI slot = null!;
        Step("a plain slot", () =>
        {
            slot = SpiritSelectSlotUI.AddTo(Nest.Object, (200, 2300, 800, 150));
            // The slot does not flip its own mark, so the callback does it; the real selection is
            // left alone.
            slot.Setup(Cards[0].Data, (_, isSelected) => slot.SetSelected(!isSelected));
        });
        Step("tap the slot", () => Tap(slot));
        Picture("plain slot");
    }

    private void Close()
    {
        Step("close it", () => Tap("Close"));
        // The panel blocks the world while it is enabled, so a proper close must also lift that
        // block.
        Check("the town can be reached", () => Nest == null && !World.IsBlocked);
    }
}
