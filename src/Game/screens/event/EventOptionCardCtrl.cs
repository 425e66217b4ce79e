/*
 * Handles one option card: its state, its opening and closing, and the glossary on a long hold.
 * Setup must come first, as it binds the panel and option, fills the parts and decides what a
 * locked card allows. A tap only reports to the panel through ArmCard; the card opens when
 * SetExpanded is called. Settle finishes any motion at once. The glossary's flag and closing frame
 * keep the release of a hold from counting as a tap.
 */
namespace Game;

/// <summary>One option of an event. A tap arms and opens it; a hold explains its keywords.</summary>
public sealed partial class EventOptionCardCtrl : Component, IPointerExit
{
    public const string Address = "EventOptionCard";
    public const float ClosedHeight = 168;

    private const float ExpandDuration = 0.25f;
    private const float CollapseDuration = 0.2f;
    private const float ExpandFadeDelay = 0.06f;
    private const float ExpandFadeDuration = 0.18f;
    private const float CollapseFadeDuration = 0.12f;

    /// <summary>All that is seen. It moves freely, while the stack places the object round it.</summary>
    public RectNode body = null!;
    public CanvasGroup canvasGroup = null!;

    private LayoutElement room = null!;
    private Image kindBar = null!;
    private Image kindRim = null!;
    private Image choiceRing = null!;
    private Label kindTagText = null!;
    private Label titleText = null!;
    private Label summaryText = null!;
    private Label actingLineText = null!;
    private Label effectText = null!;
    private RectNode effectWell = null!;
    private CanvasGroup details = null!;
    private CanvasGroup selectedHighlight = null!;
    private Button tapButton = null!;
    private LongPressButton hold = null!;
    private RunningEventPanelCtrl _panel = null!;
    private Tween? _expandTween;
    private bool _expanded;
    private bool _glossaryVisible;
    /// <summary>
    /// Starts at -1, which matches no frame, so the first tap is not mistaken for the end of a
    /// hold.
    /// </summary>
    private long _glossaryClosedFrame = -1;

    public EventOptionDefinition Option { get; private set; } = null!;

    /// <summary>In the event's list, not on the screen.</summary>
    public int OptionIndex { get; private set; }

    public bool IsLocked { get; private set; }

    public EventHiddenRevealFx? Reveal { get; private set; }

    public bool IsHiddenReveal => Reveal != null;

    /// <summary>What it grows by when it opens.</summary>
    public float ExpandContentHeight { get; private set; }

    public float RestingAlpha => IsLocked ? 0.5f : 1;

    public static string KindLabel(string? kind) => LookOf(kind).Label;

    public static Color KindColor(string? kind) => LookOf(kind).Color;

    public static string ActingLine(EventOptionDefinition option) =>
        string.IsNullOrEmpty(option.actingLine) ? "" : $"<i>{option.actingLine}</i>";

    /// <summary>
    /// A missing unlock gives an empty text. The count follows only if there is progress to report,
    /// for example （3/5）.
    /// </summary>
    public static string BuildLockText(EventUnlockData? unlock) =>
        unlock?.text + (EventRoomService.GetZoneKillProgress(unlock) is var (current, required) ? $"（{current}/{required}）" : "");

    /// <summary>An opening tag for each keyword that the text links, and nothing else of it.</summary>
    public static string ExtractGlossaryLinkMarkup(string? source) =>
        string.Concat(KeywordGlossaryRegistry.LinkKeysOf(source).Select(key => $"<link=\"{key}\">"));

    public void Setup(RunningEventPanelCtrl panel, EventOptionDefinition option, int optionIndex, bool isUnlocked)
    {
        _panel = panel;
        Option = option;
        OptionIndex = optionIndex;
        IsLocked = !isUnlocked;
        // Reads Option and IsLocked, so it follows them. It also colours the title, which the
        // reveal effect below remembers as the title's own colour.
        ShowOption();
        canvasGroup.Alpha = RestingAlpha;
        tapButton.Interactable = isUnlocked;
        hold.enablePressTremble = IsLocked;
        // A locked hidden option gets no effect, so Reveal stays null and IsHiddenReveal is false
        // for it.
        if (option.IsHidden && isUnlocked)
            Reveal = EventHiddenRevealFx.Build(body, KindColor(option.kind), titleText);
    }

    public void SetExpanded(bool expanded)
    {
        // A repeated call must not restart the motion.
        if (expanded == _expanded)
            return;
        _expanded = expanded;
        _expandTween?.Kill();
        float seconds = expanded ? ExpandDuration : CollapseDuration;
        float height = ClosedHeight + (expanded ? ExpandContentHeight : 0);
        // Starts from the present height, so a card that turns round midway does not jump. On
        // opening, the details fade in from 0.06 to 0.24 seconds, within the 0.25 of the growth;
        // on closing they are gone after 0.12, before the height arrives at 0.2.
        _expandTween = new Sequence()
            .Append(Tween.Value(room.PreferredHeight, height, seconds, now => room.PreferredHeight = now)
                .WithEase(expanded ? Ease.OutCubic : Ease.InCubic))
            .Join(selectedHighlight.FadeTo(expanded ? 1 : 0, seconds))
            .Insert(expanded ? ExpandFadeDelay : 0,
                expanded ? details.FadeTo(1, ExpandFadeDuration) : details.FadeTo(0, CollapseFadeDuration))
            .Unscaled().BoundTo(this);
    }

    /// <summary>Ends all its motions where they lead.</summary>
    public void Settle()
    {
        _expandTween?.Complete();
        body.AnchoredPosition = Vector2.Zero;
        canvasGroup.Alpha = RestingAlpha;
        // The effect sits on the body, so this also brings the body's scale back to 1.
        if (Reveal != null)
            Reveal.SnapToAmbient();
    }

    /// <summary>
    /// Sliding off the card ends the hold, and with it the glossary, as a release does.
    /// </summary>
    public void OnPointerExit(PointerEvent pointer) => hold.EndLongPress();

    /// <summary>
    /// Letter case does not matter, and a null or unknown kind gets the neutral look.
    /// </summary>
    private static (string Label, Color Color) LookOf(string? kind) => kind?.ToUpperInvariant() switch
    {
        "SAFE" => ("稳妥", "#4FD6A0"),
        "GREED" => ("贪婪", "#E8A33D"),
        "HIDDEN" => ("隐藏", "#B07CFF"),
        _ => ("中立", "#6AA9E0"),
    };

    private void OnTapped()
    {
        // The release that ends a look into the glossary is no tap.
        if (_glossaryVisible || _glossaryClosedFrame == Time.Frame)
            return;
        AudioManager.PlaySfx("UI_Click_Small");
        _panel.ArmCard(this);
    }

    /// <summary>
    /// A locked card explains only the unlock text it shows. Any other card searches the summary,
    /// acting line and effects, and takes just the linked keywords from its unlock text. Null
    /// pieces join as empty lines.
    /// </summary>
    private void ShowGlossary()
    {
        string source = IsLocked
            ? summaryText.Text
            : string.Join('\n', Option.summary, Option.actingLine, effectText.Text, ExtractGlossaryLinkMarkup(Option.unlock?.text));
        // With no keyword found, the flag stays unset, so letting go can still count as a tap.
        if (KeywordGlossaryRegistry.ResolveFromDescription(source, 0) is not [_, ..] entries)
            return;
        _glossaryVisible = true;
        AudioManager.PlaySfx("UI_Popup");
        KeywordGlossaryController.Show(entries, GlossaryAnchor.FromRect(body), GlossaryPlacement.Above);
    }

    private void CloseGlossary()
    {
        if (!_glossaryVisible)
            return;
        _glossaryVisible = false;
        // OnTapped compares this with its own frame, which covers a tap that arrives after the
        // glossary has closed; the flag covers one that arrives before.
        _glossaryClosedFrame = Time.Frame;
        KeywordGlossaryController.Close();
    }
}
