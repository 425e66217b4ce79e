/*
 * Drives the mark panels through a running fight by tapping them, and checks the run's deck after
 * each operation. A case goes through Open, Choose and Finish, which share the marks and
 * completion fields: Open fills them, and the later steps read them. The cases build on each
 * other, since they change the same deck: the counts and the crystal reward checked near the end
 * depend on what went before.
 */
using Engine.Testing;

namespace Game;

/// <summary>The five cases in which marks are changed, added and removed, in the middle of a fight.</summary>
public sealed class MarkPanelsScene : RunningScene
{
    private const string Submit = MistNumberOperatePanelBaseCtrl.SubmitName;

    private Task<bool> completion = Task.FromResult(false);
    private List<MarkEntity> marks = [];

    private static GamePlayInfo Run => GamePlayInfo.Current;
    private static MistNumberOperatePanelBaseCtrl Panel => App.Current.Scenes.Find<MistNumberOperatePanelBaseCtrl>()!;

    protected override void Build()
    {
        StartFight(new BattlePlan { Marks = BattleArena.Marks(1, 2, 3, 4, 5, 6, 7, 8), Items = [210003], Blessings = [530000] });
        Dye();

        // An effect lent on the table must not get into the deck's mark when the panel changes its
        // number, which the check after this case tests.
        Step("lend the first mark an effect", () => BattleArena.Hand[0].GiveOnTable(NumberType.Heal));
        Open(7, () => Screen.OpenChangeMarksValuePanel(marks, 2, 2));
        Choose(0);
        // The list marks holds clones fetched before the change, so the old number is still there
        // to compare with.
        Finish("value", "the hand shows the sum", () =>
            Now(0).markNumber == BattleArena.Hand[0].finalValue && Now(0).markNumber == marks[0].markNumber + 2);
        Check("the effect is still lent, and not given", () => BattleArena.Hand[0].Has(NumberType.Heal) && Now(0).numberType is []);

        Open(5, () => Screen.OpenChangeMarkNumberEffectPanel(marks, 1, NumberEffect.Crystal));
        Choose(0);
        Finish("effect", "it is a crystal", () => Now(0).numberEffect == NumberEffect.Crystal);

        Open(7, () => Screen.OpenChangeMarkNumberTypePanel(marks, 2, [NumberType.Blackened]));
        Choose(1, 6);
        Finish("type", "both have it", () => Now(1).numberType is [NumberType.Blackened] && Now(6).numberType is [NumberType.Blackened]);

        // Its reward flies on the game's time, which must not stand still meanwhile.
        Open(5, () => Screen.OpenGetMoreMarksPanel(marks, 1, isAddNumber: false, RunCheckpointReason.MarkChanged));
        Choose(0);
        // Eight marks less one. The reward depends on the first mark fetched being the one turned
        // to crystal above.
        Finish("remove", "the crystal mark is gone and has paid", () => Run.RunMarkEntities.Count == 7 && Run.CrystalCount > 0);

        // The offers come from GetToSelectMarkEntities here, so what Open fetches into marks goes
        // unused.
        Open(0, () => Screen.OpenGetMoreMarksPanel(
            GameManager.Instance.GetToSelectMarkEntities(3), 2, isAddNumber: true, RunCheckpointReason.MarkChanged));
        Choose(0, 2);
        Finish("add", "two have joined", () => Run.RunMarkEntities.Count == 9);

        Open(0, () => Screen.OpenChangeMarksValuePanel(marks, 1, 1));
        Step("cancel an empty case", () => Panel.CancelAndClosePanel());
        Until("its opener is told", () => completion is { IsCompleted: true, Result: false } && Time.Scale > 0);
    }

    /// <summary>
    /// Finds a mark by uid, as the clone doesn't follow changes in the deck. Not for a mark that
    /// has been removed: Find then gives null.
    /// </summary>
    private MarkEntity Now(int index) => Run.RunMarkEntities.Find(mark => mark.uid == marks[index].uid)!;

    private void Dye()
    {
        Open(7, () => Screen.OpenChangeMarkColorPanel(marks, 2, ColorType.Blue));
        Check("play halts", () => Time.Scale == 0 && World.IsBlocked && Panel.submitButton.Caption().Text == "放弃");
        Choose(0, 1);
        // About half of MarkDye's 0.35 seconds, to catch the colour partway up.
        Pause(0.17f);
        Picture("dye rising");
        Choose(2);
        Check("a third is refused", () => Panel.selectedMarkEntities.Count == 2);
        Picture("at the limit");
        // The second tap on mark 0 takes it back, which makes room for mark 6 under the limit of
        // two. Marks 1 and 6 remain.
        Choose(0, 6);
        Step("look around", () => Tap(LookAround.ToggleName));
        Check("the bottle can be reached, the marks can't", () =>
            Finger.CanTap(MarkBottleDrawAnimator.ButtonName) && !Finger.CanTap(Panel.Slots[0].Object));
        Picture("looking around");
        Step("look back", () => Tap(LookAround.ToggleName));
        // Comparing whole sets also catches a blue mark too many, such as the one that was taken
        // back.
        Finish("colour", "the two are blue", () =>
            Run.RunMarkEntities.Where(mark => mark.colorType == ColorType.Blue).ToHashSet().SetEquals([Now(1), Now(6)]));
    }

    private void Open(int count, Func<Task<bool>> open)
    {
        Step("open a case", () =>
        {
            marks = GamePlayInfo.CloneMarkEntities(GameManager.Instance.GetModifiableNumberMarks(count));
            completion = open();
        });
        // The panel refuses input until its opening animation is over, so a submit button that can
        // be tapped means the marks have landed.
        Until("the marks are in", () => Finger.CanTap(Submit));
    }

    private void Choose(params int[] indexes) => Step("tap marks", () => Array.ForEach(indexes, index => Tap(Panel.Slots[index])));

    private void Finish(string picture, string outcome, Func<bool> holds)
    {
        Pause(1);
        Picture(picture);
        Step("submit", () => Tap(Submit));
        // A true result also comes with nothing chosen or after a failed operation, so the outcome
        // is checked separately.
        Until("the work is done", () => completion is { IsCompleted: true, Result: true });
        Check(outcome, holds);
        Check("play goes on", () => Time.Scale > 0 && !World.IsBlocked);
    }
}
