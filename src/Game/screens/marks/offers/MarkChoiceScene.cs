/*
 * Walks through the choice panels by tapping them as a player would. ChooseMark takes a mark
 * reward, then balls are offered several times for the different ways in which a selection can
 * end, and finally one reward is opened twice. OfferBalls keeps the task of the running selection
 * in a field, and the checks use it to tell whether the opener may go on. The order matters,
 * because the bag filled by the first ball is what refuses the second.
 */
using Engine.Testing;

namespace Game;

/// <summary>The choice of a new mark, and that of a mark ball: taken, refused by a full bag, and used at once.</summary>
public sealed class MarkChoiceScene : RunningScene
{
    private Task selection = Task.CompletedTask;

    private static GamePlayInfo Run => GamePlayInfo.Current;
    /// <summary>
    /// Looked up at each use, since every offer opens a panel anew. It can be read only while one
    /// is open.
    /// </summary>
    private static MarkChoicePanel Panel => App.Current.Scenes.Find<MarkChoicePanel>()!;

    protected override void Build()
    {
        StartFight(new BattlePlan { Items = [210002] });
        ChooseMark();

        OfferBalls();
        Step("arm a ball by its name", () => Tap(Panel.Slots[4].Object.Find("Name")!));
        Pause(0.5f);
        Picture("balls");
        // The description is trimmed here because MarkTooltip trims it before the panel shows it.
        Check("it says what it does", () =>
            Panel.armedRules.IsRunning && Panel.armedRules.Text.Contains(Panel.Slots[4].Mark.itemMarkSO!.description.Trim()));
        Step("take it", () => Tap(WorkshopBallSelectPanelCtrl.TakeName));
        Until("it is in the bag, and the screen is back", () =>
            selection.IsCompleted && Run.DungeonInventoryConsumables.Count == 3 && Screen.spellButton.Object.Active);

        OfferBalls();
        Step("arm one that changes marks", () => Tap(Panel.Slots.First(slot => slot.Mark.itemMarkSO!.oId != 230001)));
        Pause(0.5f);
        Check("the full bag can't take it", () => !((WorkshopBallSelectPanelCtrl)Panel).takeButton.Interactable);
        Picture("full bag");
        Step("use it at once", () => Tap(WorkshopBallSelectPanelCtrl.TakeAndUseName));
        Until("its case opens", () => Finger.CanTap(MistNumberOperatePanelBaseCtrl.SubmitName));
        // Using a ball opens a further panel, and the selection must not end before that one is
        // submitted.
        Check("the selection waits for it", () => !selection.IsCompleted);
        Step("leave the marks as they are", () => Tap(MistNumberOperatePanelBaseCtrl.SubmitName));
        Until("the selection ends", () => selection.IsCompleted);

        // Without marks the ball has nothing to work on, and the selection must end all the same.
        Step("empty the bottle", () => Run.RunMarkEntities.Clear());
        OfferBalls();
        Step("arm a ball that nothing is left for", () => Tap(Panel.Slots[0]));
        Step("try to use it", () => Tap(WorkshopBallSelectPanelCtrl.TakeAndUseName));
        Until("nobody is kept at a choice that can't be made", () => selection.IsCompleted);

        OfferBalls();
        Step("close it without a choice", () => Panel.ClosePanel());
        Check("its opener goes on", () => selection.IsCompleted);

        OfferRewardTwice();
    }

    private static Task OpenMarks() => GlobalUIManager.Instance.OpenPanelWithCameraCanvas(ForestMainUIPanels.runningChooseMarkPanel);

    private void OfferRewardTwice()
    {
        int[] first = [];
        Step("open a room's reward", () =>
        {
            // The claim has to be pending before the panel opens, because the panel saves its
            // offers to it and restores them from it.
            RewardManager.Instance.BeginPendingRewardClaim(DropType.BUFF, BuffType.DEFAULT, isMarkReward: true, dropIndex: -1);
            return OpenMarks();
        });
        Step("open it anew", () =>
        {
            // Copied before closing, as the slots belong to the panel. Closing alone doesn't
            // complete the claim, so the second opening finds the saved offers.
            first = [.. Panel.Slots.Select(slot => slot.Mark.uid)];
            Panel.ClosePanel();
            return OpenMarks();
        });
        // The slots are filled before the panel first awaits its animation, so this needn't wait
        // for CanChoose. Three is the panel's selectCount without a reduction.
        Check("it is not rolled again", () => first.Length == 3 && Panel.Slots.Select(slot => slot.Mark.uid).SequenceEqual(first));
    }

    private void ChooseMark()
    {
        int chosen = 0;
        Step("offer marks", () =>
        {
            // Set before opening, because the marks are rolled when the panel fetches its offers.
            Run.NumberTypeProbability = 90;
            Run.NumberMarkEffectProbability = 90;
            return OpenMarks();
        });
        // ArmSlot ignores taps until the offers have come in, so an earlier tap would be lost.
        Until("they are in", () => Panel.CanChoose);
        Check("nothing can be confirmed yet", () => !((MistNumberSelectPanelCtrl)Panel).confirmButton.Interactable);
        Step("arm one, then another", () =>
        {
            Tap(Panel.Slots[0]);
            Tap(Panel.Slots[1]);
            chosen = Panel.Slots[1].Mark.uid;
        });
        Pause(0.5f);
        Picture("marks");
        Step("take it", () => Tap(MistNumberSelectPanelCtrl.ConfirmName));
        // The mark joins the deck only after its flight into the bottle, so this waits instead of
        // checking once.
        Until("the second is in the bottle", () => Deck.DrawPile.Any(mark => mark.uid == chosen));
    }

    private void OfferBalls()
    {
        Step("offer balls", () =>
        {
            // The selection begins before its panel opens, so its task is at hand however the
            // panel is closed.
            selection = WorkshopBallSelectPanelCtrl.BeginSelection();
            return GlobalUIManager.Instance.OpenPanelWithCameraCanvas(ForestMainUIPanels.workshopChooseBallPanel);
        });
        Until("they are in", () => Panel.CanChoose);
    }
}
