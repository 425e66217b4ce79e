/*
 * Walks through the rule book as a player would, with a check or a picture after the main steps.
 * It opens the book from the menu of a run, switches category, folds groups and closes everything,
 * and at the end waits until time runs and the world is free again. The steps build on each other,
 * so their order matters. Book and its groups are looked up on each use, because a change of
 * category builds new ones.
 */
namespace Game;

/// <summary>The rule book, opened from the menu of a run, in which time stands still.</summary>
public sealed class CodexScene : RunningScene
{
    private static TutorialCodexPanelCtrl Book => App.Current.Scenes.Find<TutorialCodexPanelCtrl>()!;

    /// <summary>
    /// Judged by the height in the layout and not by IsOpen, so a group that is still closing
    /// counts as unfolded.
    /// </summary>
    private static IEnumerable<CodexGroupView> Unfolded => Book.Groups.Where(group => group.body.PreferredHeight > 0);

    protected override void Build()
    {
        StartFight(new BattlePlan());
        Step("open the menu", () => Tap(App.Current.Scenes.Find<RunningMenuBtnCtrl>()!));
        Step("open the rule book", () => Tap("CodexBtn"));
        Pause(0.6f);
        Check("the first group is open, with room for its picture", () => IsOnlyOpen(0) && Book.Groups[0].NaturalHeight > 1000);
        Picture("first page");

        Step("turn to the maze", () => Tap("Cat_迷宫"));
        Step("open the second group, and at once the third", () =>
        {
            // Both clicks fall into one step, so the second group has to close again while its
            // opening has barely begun.
            Book.Groups[1].header.Click();
            Book.Groups[2].header.Click();
        });
        // Longer than the 0.25 seconds a group takes to open.
        Pause(0.4f);
        Check("only that one is open", () => IsOnlyOpen(2));
        Step("open the longest", () => Tap(Book.Groups[1].header));
        Pause(0.4f);
        Check("all of it is in sight", () =>
            Book.Groups[1].Object.Rect!.RectIn(Book.list.Viewport.Object) is var shown
            && shown.Top <= Book.list.Viewport.Local.Top && shown.Min.Y >= Book.list.Viewport.Local.Min.Y);
        Picture("rooms");
        Step("fold it", () => Tap(Book.Groups[1].header));
        Pause(0.4f);
        Check("none is open", () => !Unfolded.Any());
        Step("close the book", () => Tap("Close"));
        Step("play on", () => Tap(RunningMenuPanelCtrl.ResumeButton));
        Until("nothing is left in the way", () => Time.Scale > 0 && !World.IsBlocked);
    }

    /// <summary>
    /// The height must match exactly, so a group still on its way open fails the check.
    /// </summary>
    private static bool IsOnlyOpen(int index) =>
        Unfolded.SequenceEqual([Book.Groups[index]]) && Book.Groups[index].body.PreferredHeight == Book.Groups[index].inner.Height;
}
