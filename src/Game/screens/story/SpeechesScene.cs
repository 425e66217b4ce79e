/*
 * Plays the story panels through as a player would and checks what they say and when they close.
 * Build first tells a long talk by taps and the space bar, then tells it again and skips it, then
 * tries the repeatable lines, one of them missing, and at last the callbacks. Each telling leaves
 * its task in the field telling, and the script waits for that task and for the world to be
 * unblocked before it starts the next, so that no two panels overlap.
 */
namespace Narrative;

/// <summary>A talk of three voices, a skipped one, and the lines that can be told again.</summary>
public sealed class SpeechesScene : ScreenScene
{
    /// <summary>
    /// Starts out completed and is replaced by each telling; the waits below read whichever task is
    /// newest.
    /// </summary>
    private Task telling = Task.CompletedTask;

    protected override void Build()
    {
        Step("tell of the open bottle", () =>
        {
            StartUp.LoadAll();
            DataMgr.HasToldEverything = false;
            ShowDesk();
            Tell("STL_HUB_2");
        });
        Pause(0.1f);
        Step("tap while it types", () => Tap(SpeechPanel.NextButton));
        // Line is set as soon as typing begins, so its text alone would not prove that the tap
        // completed it; IsAsked must hold too.
        Until("the first line stands whole", () => Listener.IsAsked && Listener.Speech!.Line.StartsWith("瓶口开了"), 0.1f);
        Pause(0.3f);
        Picture("narration");
        GoOnTo("不走");
        GoOnTo("下面还响");
        Step("press the space bar", () => App.Current.Keyboard.Press(Key.Space));
        Until("he answers", () => Listener.IsAsked && Listener.Speech!.Line.StartsWith("嗯"));
        // A held key sends repeats, which must not count as a new tap: the answer that the first
        // press brought up has to stay.
        Step("keep it down", () => App.Current.Keyboard.Press(Key.Space, isRepeat: true));
        Pause(0.1f);
        Check("he is not cut short", () => Listener.IsAsked && Listener.Speech!.Line.StartsWith("嗯"));
        Check("in the bubble that he had", () => App.Current.Scenes.FindAll<NarrativeDialogueSlotCtrl>().Count == 2);
        Picture("dialogue");
        Step("tap the last line", () => Tap(SpeechPanel.NextButton));
        // The task alone is not enough: the panel blocks the world while it is enabled, and the
        // next step needs it free.
        Until("the panel has closed", () => telling.IsCompleted && !World.IsBlocked, 0.2f);

        Step("tell it again", () => Tell("STL_HUB_2"));
        Step("skip", () => Tap(SpeechPanel.SkipButton));
        Until("it ends without a tap", () => telling.IsCompleted && !World.IsBlocked, 1);

        // The null among the texts must still bring up a panel that waits for a tap, and that tap
        // must lead on to the last text.
        Step("the voice has a word", () => { telling = UiPresentTool.ShowRepeatSimpleDialog("神秘声音", null, null!, "别灰心，再试一次！"); });
        Until("a missing line is an empty one", () => Listener.IsAsked);
        GoOnTo("别灰心");
        Pause(0.3f);
        Picture("repeated");
        Step("tap it away", () => Tap(SpeechPanel.NextButton));
        Until("it has ended", () => telling.IsCompleted && !World.IsBlocked, 0.2f);

        // Both callbacks and the check share this variable, which has to reach 2.
        int endings = 0;
        TellOneLine("瓶子晃了晃。", line => UiPresentTool.ShowRepeatSimpleInfo(() => endings++, line));
        // The other overload: it takes the line first and a speaker, and asks for dialogue instead
        // of narration.
        TellOneLine("再来。", line => UiPresentTool.ShowRepeatSimpleInfo(line, "神秘声音", isNarration: false, () => endings++));
        Check("each has reported its end", () => endings == 2);
    }

    private void Tell(string id) => telling = UiPresentTool.ShowNarrativeDetailAsync(DataMgr.StoryRepository.Get(id));

    /// <summary>
    /// Takes the telling as a function so that it starts inside the step, and runs it through to
    /// its end with a single tap.
    /// </summary>
    private void TellOneLine(string line, Func<string, Task> tell)
    {
        Step("tell one line", () => { telling = tell(line); });
        Until($"\"{line}\" is told", () => Listener.IsAsked && Listener.Speech!.Line == line);
        Step("tap it away", () => Tap(SpeechPanel.NextButton));
        Until("it has ended", () => telling.IsCompleted && !World.IsBlocked, 0.2f);
    }

    /// <summary>
    /// Only for moving between lines of one talk: it taps once and then waits until the next line
    /// stands complete, so the following tap cannot merely finish the typing.
    /// </summary>
    private void GoOnTo(string beginning)
    {
        Step("go on", () => Tap(SpeechPanel.NextButton));
        Until($"\"{beginning}\" is told", () => Listener.IsAsked && Listener.Speech!.Line.StartsWith(beginning));
    }
}
