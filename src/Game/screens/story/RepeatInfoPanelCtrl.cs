/*
 * Plays a list of lines one after another and closes itself at the end. PlayAndWait runs CoPlay,
 * which for each line lets Prepare choose the narration page or a new bubble, then types the text
 * and waits for a tap with the routines of SpeechPanel. A skip cuts the typing or waiting short
 * and lets no further line begin.
 */
using System.Collections;

namespace Narrative;

/// <summary>Tells a few lines that can be told again at any time.</summary>
public sealed class RepeatInfoPanelCtrl : SpeechPanel
{
    private const float BubbleTop = 1100;

    private NarrationPage narrationPanel = null!;
    private SceneObject dialoguePanel = null!;

    /// <summary>Ends when the panel has closed.</summary>
    public Task PlayAndWait(RepeatInfoData data) => PlayToEndAsync(CoPlay(data));

    [Template(UniversalUIPanels.repeatInfoPanel)]
    private static void Build(SceneObject root) => root.AsPage().Add<RepeatInfoPanelCtrl>(panel =>
    {
        panel.AddNextButton(root, 0.6f);
        panel.narrationPanel = NarrationPage.AddTo(root);
        panel.dialoguePanel = root.Layer("Dialogue");
        panel.AddSkipButton(root);
    });

    private IEnumerator CoPlay(RepeatInfoData data)
    {
        // TakeWhile asks anew before each line, so a skip during the first of three ends the loop
        // before the second.
        foreach (RepeatInfoLine line in (data.lines ?? []).TakeWhile(_ => !IsSkipped))
        {
            string content = line.content ?? "";
            (Label label, SceneObject nextMark) = Prepare(line, content);
            yield return CoTypewriter(label, content, data.typeSpeed);
            yield return CoWaitForTap(nextMark);
        }
    }

    private (Label, SceneObject NextMark) Prepare(RepeatInfoLine line, string content)
    {
        // Removes the bubble of the line before, also when narration follows, so no two bubbles
        // stand here at once.
        dialoguePanel.Clear();
        narrationPanel.Object.Active = line.mode == RepeatInfoDisplayMode.Narration;
        if (narrationPanel.Object.Active)
        {
            narrationPanel.MakeRoomFor(content);
            return (narrationPanel.text, narrationPanel.nextMark);
        }
        var bubble = NarrativeDialogueSlotCtrl.AddTo(dialoguePanel, line.isLeft, BubbleTop);
        bubble.SetSpeaker(line.actorName ?? "");
        // Must follow SetSpeaker, which would otherwise cover this portrait with the default icon
        // or a medallion.
        if (line.actorIcon is not null)
            bubble.SetPortrait(line.actorIcon);
        return (bubble.contentText, bubble.nextMark);
    }
}
