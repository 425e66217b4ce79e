/*
 * Plays the workshop panel through as a script of steps, waits, checks and pictures. Build takes
 * the town through three states, new, midway and everything, and each part begins with EnterTown.
 * Within a part the order matters, because later steps rely on the gold, kills and completed
 * recipes left by earlier ones.
 */
namespace Game;

/// <summary>The workshop on a new save, in the middle of the game and with every recipe done.</summary>
public sealed class WorkshopScene : TownScene
{
    private const string Free = "910005";
    private const string Overload = "910020";
    private const string NarrowBottle = "910001";
    private const string SpellInk = "910021";

    private static AlchemyWSUIPanelCtrl Workshop => Panel<AlchemyWSUIPanelCtrl>();

    private static List<AlchemyItemSlotUICtrl> Rows => Workshop.ShownPage.Rows<AlchemyItemSlotUICtrl>();

    /// <summary>
    /// Holds when the one-time page has children beyond its recipe rows. Rows belong to the page
    /// that is shown, so ask only while that is the one-time page.
    /// </summary>
    private static bool IsMorePromised => Workshop.oneTimePage.Content.Children.Count > Rows.Count;

    private static long Gold => InventoryLocalService.CountOf(Currencies.GoldOid);

    protected override void Build()
    {
        CraftTheFirstRecipes();
        CraftMidway();
        EnterTown(TownProgress.Everything);
        Step("have seen them all", () => NewEntrySeenStore.MarkSeenBatch(NewEntryScopes.Alchemy, TownTables.Current.Recipes.Keys));
        Step("but one, which comes with kills", () =>
        {
            UnlockConditions.TotalKillCount = 0;
            // An explicit false outweighs the recipe's StartUnlocked default, and the kill count
            // of 0 keeps conditions on kills from opening it again.
            CommonMapDataApi.Store(AlchemyWorkshopManager.GetUnlockKey(NarrowBottle), false);
            CommonMapDataApi.Store(AlchemyWorkshopManager.GetCompletedKey(NarrowBottle), false);
        });
        OpenPanel(TownUIPanels.alchemyWorkshopPanel);
        Check("more may come", () => IsMorePromised);
        // This goes straight to the save, past TryCraft; the panel is closed and opened again
        // before the next check looks at it.
        Step("craft that one, too", () => CommonMapDataApi.Store(AlchemyWorkshopManager.GetCompletedKey(NarrowBottle), true));
        Step("close the workshop", () => Tap("Close"));
        Until("it is closed", () => HallRootUIPanelCtrl.IsTownAtRest);
        OpenPanel(TownUIPanels.alchemyWorkshopPanel);
        Check("nothing more can come", () => !IsMorePromised);
        Picture("everything");
        Step("turn the wheel", () => Finger.Wheel(Workshop.ShownPage.list.Object, -200));
        // The position is a float, so the end counts as reached just above 0.
        Until("the list is at its end", () => Workshop.ShownPage.list.VerticalPosition < 0.001f);
        Picture("the end of everything");

        Step("choose the second tab", () => Tap(AlchemyWSUIPanelCtrl.RepeatableTab));
        // Declared outside the steps so that the later check can compare with the amount noted
        // before crafting: 7 must become 9.
        long dust = 0;
        Step("craft dust twice", () =>
        {
            dust = InventoryLocalService.CountOf(Currencies.SpiritDustOid);
            Tap("Craft");
            Tap("Craft");
        });
        Check("both were delivered", () => InventoryLocalService.CountOf(Currencies.SpiritDustOid) == dust + 2);
        Pause(0.2f);
        Picture("repeatable");
    }

    private void CraftTheFirstRecipes()
    {
        EnterTown(TownProgress.New);
        OpenPanel(TownUIPanels.alchemyWorkshopPanel);
        Pause(1);
        Picture("new");
        Check("a guide finds the recipes", () => GuideTarget.Find("AlchemyWorkshopPanel.GuideRecipes") != null);
        Step("try what is too dear", () => Tap(Workshop.FindSlot(Overload)!.craftButton));
        Until("its price blinks", () => Workshop.FindSlot(Overload)!.costs.Entries[0].amountText.Color == Color.White, 0.5f);
        Pause(0.7f);
        Check("and is red again", () => Workshop.FindSlot(Overload)!.costs.Entries[0].amountText.Color == Palette.Loss);
        Step("find gold, and fight", () =>
        {
            InventoryManager.Ensure().ObtainItem(Currencies.GoldOid, 30);
            // The next successful TryCraft runs CheckUnlockConditions, which can then count these
            // kills.
            UnlockConditions.TotalKillCount = 45;
        });
        // All three taps share one step, so the second and third arrive while the first craft is
        // still being animated and must have no effect.
        Step("craft it, and tap on while it pops", () =>
        {
            Tap(Workshop.FindSlot(Overload)!.craftButton);
            Tap(Workshop.FindSlot(Free)!.craftButton);
            Tap(AlchemyWSUIPanelCtrl.RepeatableTab);
        });
        Until("the list has settled", () => !Workshop.IsAnimating);
        // Of the 30 gold found, 5 are left when Overload alone is paid for. Free must be undone
        // and the tab unchanged.
        Check("only the first tap counted", () =>
            Gold == 5 && !AlchemyWorkshopManager.IsCompleted(Free) && Workshop.ShownPage == Workshop.oneTimePage);
        // The completed recipe must be the last row, and SpellInk must now have a slot.
        Check("it has sunk below what it unlocked", () => Rows[^1].Id == Overload && Workshop.FindSlot(SpellInk) != null);
        Picture("crafted");
        Step("choose the second tab", () => Tap(AlchemyWSUIPanelCtrl.RepeatableTab));
        Check("it says that it is empty", () => Workshop.repeatablePage.emptyHint.ActiveInHierarchy);
        Pause(0.2f);
        Picture("empty");
        Step("craft, and leave in the middle of it", () =>
        {
            Tap(AlchemyWSUIPanelCtrl.OneTimeTab);
            // The first row has to be Free by now, as the wait below ends only once that recipe is
            // completed. Closing the panel in mid-animation must not lose the craft.
            Tap(Workshop.oneTimePage.Rows<AlchemyItemSlotUICtrl>()[0].craftButton);
            Tap("Close");
        });
        Until("the town is free again", () => HallRootUIPanelCtrl.IsTownAtRest && AlchemyWorkshopManager.IsCompleted(Free));
    }

    private void CraftMidway()
    {
        EnterTown(TownProgress.Midway);
        OpenPanel(TownUIPanels.alchemyWorkshopPanel);
        Pause(6);
        Picture("midway");
        Step("ask for the second page", () => Workshop.ShowRepeatable());
        // Both pages are tested, since showing the second without hiding the first would leave
        // them on top of each other.
        Check("it alone is shown", () => Workshop.repeatablePage.Object.Active && !Workshop.oneTimePage.Object.Active);
    }
}
