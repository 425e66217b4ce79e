/*
 * Queues storylets and plays them in turn as narration, speech bubbles or guide steps. Enqueue
 * starts CoPlayQueue if nothing has been started yet; later callers add to the same run and share
 * its task. CoPlaySequence picks a coroutine by segment type, and speech and narration both go
 * through CoTell, which types a line and then pauses. ShowLayer keeps the three layers from
 * showing together. A skip ends the whole queue, not just the line being told.
 */
using System.Collections;

namespace Narrative;

/// <summary>Plays the speeches, narration and guide steps of a storylet over whatever is showing, and closes after the last.</summary>
public sealed partial class NarrativeDetailPanel : SpeechPanel
{
    private const float VeilStrength = 0.6f;

    /// <summary>Thin and not blurred: a guide's line without a hole speaks of the scene as a whole.</summary>
    private const float GuideVeilStrength = 0.45f;
    private const float BubbleTop = 2160;

    private static readonly GameLocal<NarrativeDetailPanel?> instance = new(() => null);

    public DialogueDisplayMode dialogueDisplayMode = DialogueDisplayMode.MultiBubble;

    /// <summary>Characters a second.</summary>
    public float typeSpeed = 35;

    public GuideHighlightMask highlightMask = null!;
    public GuideCard guideCard = null!;

    private readonly Queue<DialogueSegment?[]> queue = [];
    private Task<bool>? playing;
    private Image closeBackgroundImage = null!;
    private SceneObject dialoguePanel = null!;
    private NarrationPage narrativePanel = null!;
    private SceneObject guidePanel = null!;
    private CanvasGroup guideFade = null!;
    private GuideHoleClickThrough holeFilter = null!;

    /// <summary>Where presses reach what lies under the guide, while they may.</summary>
    private Func<Rect?>? findOpenHole;

    /// <summary>The hand's marks may be taken through the open hole.</summary>
    private bool isHandOpen;

    /// <summary>
    /// A destroyed panel counts as none, so OnCreated lets the next one take its place, whereas a
    /// second panel beside a living one destroys itself.
    /// </summary>
    public static NarrativeDetailPanel? Instance => instance.Value.IfAlive();

    public override bool ReleasePrefabOnClose => false;

    /// <summary>The target that the player is to tap or hold now.</summary>
    public GuideTarget? AwaitedTarget { get; private set; }

    public bool AwaitsHold { get; private set; }

    /// <summary>
    /// Adds two reasons to those of the base class while the hand is open. The drag is asked about
    /// as well as the press, because WasPressedIn holds just at the moment the pointer goes down.
    /// </summary>
    protected override bool IsHurried => base.IsHurried
        || isHandOpen && (DraggableMarkCtrl.ActiveDragger != null || WasPressedIn(findOpenHole?.Invoke()));

    /// <summary>Ends when all that is queued has been played or skipped, and the panel has closed.</summary>
    /// <returns>False when the panel was taken away before that.</returns>
    public Task<bool> PlayAndWait(DialogueRef? dialogue) => Enqueue(dialogue switch
    {
        null => Narration("(no narrative data)"),
        { sequence: { Length: > 0 } sequence } => sequence,
        _ => Narration("(empty sequence)"),
    });

    public void Play(DialogueRef? dialogue) => PlayAndWait(dialogue).Forget();

    public void PlayText(string? text) => Enqueue(Narration(string.IsNullOrEmpty(text) ? "(empty dialogue)" : text)).Forget();

    protected override void OnCreated()
    {
        if (Instance == null)
        {
            instance.Value = this;
            return;
        }
        Log.Warning("[NarrativeDetailPanel] Duplicate found, destroying this.");
        Object.Destroy();
    }

    protected override void OnStep()
    {
        // Moves the filter's hole to its present place before the base class takes its step.
        FollowOpenHole();
        base.OnStep();
    }

    [Template(UniversalUIPanels.narrativeDetailPanel)]
    private static void Build(SceneObject root) => root.AsPage().Add<NarrativeDetailPanel>(panel =>
    {
        panel.holeFilter = root.Add<GuideHoleClickThrough>();
        // Children added later lie in front, so the veil goes in before the layers and the skip
        // button after them.
        panel.closeBackgroundImage = panel.AddNextButton(root, VeilStrength);
        panel.dialoguePanel = root.Layer("Dialogue");
        panel.narrativePanel = NarrationPage.AddTo(root);
        panel.guidePanel = root.Layer("Guide");
        panel.guideFade = panel.guidePanel.Add<CanvasGroup>();
        panel.highlightMask = GuideHighlightMask.AddTo(panel.guidePanel);
        panel.guideCard = GuideCard.AddTo(panel.guidePanel);
        panel.AddSkipButton(root);
        // Nothing shows until ShowLayer picks the layer of the first segment.
        panel.dialoguePanel.Active = panel.narrativePanel.Object.Active = panel.guidePanel.Active = false;
    });

    private static DialogueSegment[] Narration(string text) =>
        [new DialogueSegment { type = DialogueSegmentType.Narration, lines = [new DialogueLine { text = text }] }];

    private Task<bool> Enqueue(DialogueSegment?[] segments)
    {
        // Queued before the run is started, because CoPlayQueue ends as soon as it finds the queue
        // empty.
        queue.Enqueue(segments);
        return playing ??= PlayToEndAsync(CoPlayQueue());
    }

    private IEnumerator CoPlayQueue()
    {
        while (!IsSkipped && queue.TryDequeue(out DialogueSegment?[]? segments))
            yield return CoPlaySequence(segments);
    }

    private IEnumerator CoPlaySequence(DialogueSegment?[] segments)
    {
        Log.Info($"[NarrativeDetailPanel] 开始播放剧情序列，共 {segments.Length} 个片段");
        // Removes the bubbles of the storylet before. Within one sequence they stay, so a speaker
        // who returns in a later segment gets the same bubble back.
        dialoguePanel.Clear();
        foreach (DialogueSegment? segment in segments.TakeWhile(_ => !IsSkipped))
        {
            // Passes over null segments and those without lines, so their layer is not shown
            // either.
            if (segment is not { lines.Length: > 0 })
                continue;
            Log.Info($"[NarrativeDetailPanel] 播放片段类型: {segment.type}, 行数: {segment.lines.Length}");
            // Drops null and blank lines, which is why the coroutines that take them can rely on
            // line.text. The query is lazy: IsSkipped is asked again before each line is handed
            // out.
            IEnumerable<DialogueLine> lines =
                segment.lines.OfType<DialogueLine>().Where(line => !string.IsNullOrWhiteSpace(line.text)).TakeWhile(_ => !IsSkipped);
            // A type other than narration or guide is spoken, and a missing actor becomes the
            // empty name.
            yield return segment.type switch
            {
                DialogueSegmentType.Narration => CoNarrate(lines),
                DialogueSegmentType.Guide => CoGuide(lines),
                _ => CoSpeak(segment.actor ?? "", lines),
            };
        }
    }

    private IEnumerator CoNarrate(IEnumerable<DialogueLine> lines)
    {
        ShowLayer(narrativePanel.Object);
        foreach (DialogueLine line in lines)
        {
            // Sized for the whole line before typing starts, so the sheet does not grow while the
            // letters appear.
            narrativePanel.MakeRoomFor(line.text!);
            yield return CoTell(line, narrativePanel.text, narrativePanel.nextMark);
        }
    }

    private IEnumerator CoSpeak(string actor, IEnumerable<DialogueLine> lines)
    {
        ShowLayer(dialoguePanel);
        NarrativeDialogueSlotCtrl bubble = BringBubbleToFront(actor);
        foreach (DialogueLine line in lines)
            yield return CoTell(line, bubble.contentText, bubble.nextMark);
    }

    private IEnumerator CoTell(DialogueLine line, Label label, SceneObject nextMark)
    {
        yield return CoTypewriter(label, line.text!, typeSpeed);
        yield return CoPauseAfter(line, nextMark);
    }

    private IEnumerator CoPauseAfter(DialogueLine line, SceneObject nextMark)
    {
        // holdSeconds matters when no tap is waited for; with neither, the next line follows at
        // once. It counts unscaled time, so slowing or stopping the game's clock does not lengthen
        // it.
        if (line.waitForClick && !IsSkipped)
            yield return CoWaitForTap(nextMark);
        else if (line.holdSeconds > 0)
            yield return Wait.UnscaledSeconds(line.holdSeconds);
    }

    private NarrativeDialogueSlotCtrl BringBubbleToFront(string actor)
    {
        bool isShared = dialogueDisplayMode == DialogueDisplayMode.Single;
        List<NarrativeDialogueSlotCtrl> bubbles = dialoguePanel.GetAllInChildren<NarrativeDialogueSlotCtrl>();
        // In Single mode the first bubble found serves whoever speaks and is renamed below.
        // Otherwise the one that bears the actor's name is used again, and a new one is added if
        // there is none.
        NarrativeDialogueSlotCtrl bubble = bubbles.Find(one => isShared || one.nameText.Text == actor) is { } known
            ? known
            : NarrativeDialogueSlotCtrl.AddTo(dialoguePanel, isShared || actor == NarrativeDialogueSlotCtrl.DefaultPlayerName, BubbleTop);
        bubble.SetSpeaker(actor);
        bubble.Object.SiblingIndex = int.MaxValue;
        // Tells each bubble how many newer ones there are. If A, B and C were found in that order
        // and B speaks, the list becomes A, C, B and is then reversed: B gets 0, C gets 1, A gets
        // 2. A bubble just added is not among those found, and Append brings it in.
        foreach ((int newer, NarrativeDialogueSlotCtrl one) in bubbles.Except([bubble]).Append(bubble).Reverse().Index())
            one.Recede(newer);
        return bubble;
    }

    private void ShowLayer(SceneObject shown)
    {
        foreach (SceneObject layer in new[] { dialoguePanel, narrativePanel.Object, guidePanel })
            layer.Active = layer == shown;
        // A guide step may have left the veil thin or clear, so a change of layer restores its
        // strength; CoGuideStep sets its own after this.
        closeBackgroundImage.Color = Palette.Ink950.WithAlpha(VeilStrength);
    }
}
