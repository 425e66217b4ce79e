/*
 * Opens and closes the mark list over three fights with different decks, and checks that play
 * halts while it is open and resumes afterwards. Open and Close must alternate, since the steps
 * between them use List, which is null when no panel is in the scenes.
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
        // Together with the step above, this spreads marks beyond the draw pile, so the list has
        // more than one state to show.
        Step("overload another", () => Deck.DeckManager.MoveToOverloadZone(Deck.DrawPile[0].uid));
        Open("every state");
        Step("hold a mark", () => List!.Object.GetInChildren<LongPressButton>()!.TriggerLongPress());
        Pause(0.5f);
        Picture("explained");
        // The press is triggered by hand and has to be ended by hand too, before the list is
        // closed.
        Step("let it go", () => List!.Object.GetInChildren<LongPressButton>()!.EndLongPress());
        Close();

        StartFight(new BattlePlan { Marks = BattleArena.Marks([.. Enumerable.Range(1, 63)]) });
        Open("full");
        Close();
    }

    private void Open(string picture)
    {
        Step("look into the bottle", () => Tap(MarkBottleDrawAnimator.ButtonName));
        Check("play halts", () => Time.Scale == 0 && World.IsBlocked);
        // Counted afresh against the three piles, so the same check serves each deck.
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
