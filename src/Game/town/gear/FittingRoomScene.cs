/*
 * Drives the gear panel through three states of the town and checks its texts, its buttons and the
 * gem count. Build runs its steps in order, and a check sees what the taps before it left behind,
 * so moving a step changes what later checks find. Gems and Weapon look their values up anew at
 * each use.
 */
namespace Game;

/// <summary>The fitting room with all gear locked, with some of it worn, and at its highest level.</summary>
public sealed class FittingRoomScene : TownScene
{
    private static long Gems => InventoryLocalService.CountOf(Currencies.SecretGemOid);

    private static EquipmentUIEntry Weapon => Panel<WarriorsChoiceStatusPanelCtrl>().FindEntry(EquipmentType.Weapon);

    protected override void Build()
    {
        Visit(TownProgress.New);
        Check("the visit is an achievement", () => AchievementTrigger.IsUnlocked(AchievementIds.FIRST_WARRIORS_CHOICE));
        Check("a guide finds the list", () => GuideTarget.Find("WarriorsChoicePanel.GuideList") != null);
        Check("the weapon is locked", () => Weapon.statText.Text == "解锁: 6 → 8");
        // The second tap comes with no gem in hand, so TryPay must refuse it and the level must
        // stay at one.
        Step("unlock it with the only gem, and tap again", () =>
        {
            Tap(Weapon.actionButton);
            Tap(Weapon.actionButton);
        });
        Check("it has one level", () => Weapon.statText.Text == "当前: 8 → 10" && Gems == 0);
        Pause(0.8f);
        Picture("no gems left");
        Step("take it apart, twice", () =>
        {
            // The second tap meets level 0, where ResetSlot returns before refunding, so the count
            // stays at 1.
            Tap(Weapon.resetButton);
            Tap(Weapon.resetButton);
        });
        Check("the gem is back, once", () => Weapon.levelText.Text == "0" && Gems == 1);

        Visit(TownProgress.Midway);
        Visit(TownProgress.Everything);
        Check("nothing is left to buy", () =>
            Weapon.statText.Text == "当前: 36" && !Weapon.actionButton.Interactable && Weapon.cost.Entries is []);
    }

    private void Visit(TownProgress progress)
    {
        EnterTown(progress);
        OpenPanel(TownUIPanels.warriorsChoicePanel);
        Picture($"{progress}");
    }
}
