/*
 * Walks the mark list through fights with five marks, with the default plan and with 63 marks,
 * then checks that a buff choice clears it away. Build queues the steps. Each Open taps the bottle
 * and checks that time stands still and the world is blocked; each Close checks that both are
 * undone, so the next fight starts from running play.
 */
namespace Game;

/// <summary>A look into the bottle: an empty one, one with marks of every state, and one that must scroll.</summary>
public sealed class MarkListScene : RunningScene
{
    private static MarkListDisplayPanelCtrl? List => App.Current.Scenes.FindAll<MarkListDisplayPanelCtrl>().FirstOrDefault();

    protected override void Build()
    {
        StartFight(new BattlePlan { Marks = BattleArena.Marks(1, 2, 3, 4, 5) });
        Open("empty");
        Close();

        StartFight(new BattlePlan());
        Step("use one mark", () => Screen.RefreshHandByEffectAsync([BattleArena.Hand[0].uid]));
        Step("overload another", () => Deck.DeckManager.MoveToOverloadZone(Deck.DrawPile[0].uid));
        Open("every state");
        Step("hold a mark", () => Report(PointerAction.Press));
        Pause(0.8f);
        Check("it explains itself", () => UiPresentTool.CurrentInfoPanelRect != null);
        Picture("explained");
        Step("let it go", () => Report(PointerAction.Release));
        Pause(0.3f);
        Close();

        StartFight(new BattlePlan { Marks = BattleArena.Marks([.. Enumerable.Range(1, 63)]) });
        Open("full");
        Close();

        // Opened without the helper, because no tap on Close follows: the choice itself has to
        // remove the list and set time running again.
        Step("look into the bottle again", () => Tap(MarkBottleDrawAnimator.ButtonName));
        Step("let a choice come up", () => GameManager.Instance.OpenInitialBuffSelection(BuffType.FIRE));
        Until("the list makes way", () => List == null && Time.Scale > 0);
    }

    /// <summary>
    /// Sends the action to the screen position of the first long-press button in the list. The list
    /// must be open and hold one, or the step fails on null.
    /// </summary>
    private static void Report(PointerAction action) =>
        App.Current.Pointer.Report(new PointerChange(action, List!.Object.GetInChildren<LongPressButton>()!.Object.ToScreen()));

    private void Open(string picture)
    {
        Step("look into the bottle", () => Tap(MarkBottleDrawAnimator.ButtonName));
        Check("play halts", () => Time.Scale == 0 && World.IsBlocked);
        Check("all but the hand is shown", () =>
            List!.Object.GetAllInChildren<MistNumber>().Count == Deck.DrawPile.Count + Deck.DiscardPile.Count + Deck.OverloadZone.Count);
        Pause(0.5f);
        Picture(picture);
    }

    private void Close()
    {
        Step("close it", () => Tap("Close"));
        Check("play goes on", () => List == null && Time.Scale > 0 && !World.IsBlocked);
    }
}
