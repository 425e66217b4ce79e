/*
 * Presents the result of an event in three stages: the title lands, the acting line is typed, and
 * the rows fade in. Build lays it out once, inactive; Show stops what was running, fills in the
 * texts and rows, and starts PlayPresentationAsync. Showing, skipping and disabling all raise
 * _presentationVersion, and a presentation that finds its number outdated stops by itself. The
 * button skips until IsComplete is true, and then runs the callback given to Show.
 */
namespace Game;

/// <summary>
/// What came of an event, below its picture: the option, the hero's words, and a row for each effect.
/// Its button first skips, then goes on.
/// </summary>
public sealed class EventResultOverlayCtrl : Component
{
    public const string ContinueName = "ContinueAfterEvent";

    private const float TitleDropDistance = 96;
    private const float TitleStartScale = 2.5f;
    private const float TitleImpactDuration = 0.18f;
    private const float ResultStartDelay = 0.5f;
    private const float RowStagger = 0.5f;
    private const float RowFadeDuration = 0.8f;
    private const float CardTop = 1100;
    private const float RowsTop = 410;
    private const float RowHeight = 104;
    private const float MostRowsHeight = 900;
    private const float FootHeight = 220;
    private const float TextLeft = 104;
    private const float ExplanationRise = 16;

    public Image art = null!;
    public Button continueButton = null!;

    private readonly List<CanvasGroup> _spawnedRows = [];
    private Image light = null!;
    private RectNode card = null!;
    private RectNode header = null!;
    /// <summary>
    /// The header's resting place, kept because a title motion that is cut short leaves the header
    /// elsewhere.
    /// </summary>
    private Vector2 headerPosition;
    private Label kindLabelText = null!;
    private Label titleText = null!;
    private TMPDirectionalFadeReveal headerReveal = null!;
    private TMPTypewriter actingLineTypewriter = null!;
    private SceneObject rowsRoot = null!;
    private Func<Task>? _onContinue;
    private Tween? _motion;
    private int _presentationVersion;

    /// <summary>All of it shows; the next tap on the button goes on.</summary>
    public bool IsComplete { get; private set; }

    public static EventResultOverlayCtrl Build(SceneObject page)
    {
        SceneObject root = page.Layer("Result");
        root.Active = false;
        root.Add<RiseIn>();
        return root.Add<EventResultOverlayCtrl>(overlay =>
        {
            overlay.art = root.Picture("Art", RunningEventPanelCtrl.ArtZone);
            overlay.light = root.Picture("Light", Zone.Around(600, CardTop + 340, 1700, 1400), "ui/glow");
            SceneObject card = root.Glass("Card", Zone.Whole);
            overlay.card = card.Rect!;
            SceneObject header = card.Box("Header", (60, 44, 880, 150));
            overlay.header = header.Rect!;
            overlay.headerPosition = overlay.header.AnchoredPosition;
            overlay.kindLabelText = header.Label("Kind", (0, 0, 880, 44), Lettering.Label.Centered);
            overlay.titleText = header.Label("Title", (0, 48, 880, 100), Lettering.BossName.OnOneLine.Shrinking);
            overlay.headerReveal =
                header.Add<TMPDirectionalFadeReveal>(reveal => reveal.Targets = [overlay.kindLabelText, overlay.titleText]);
            overlay.actingLineTypewriter = card
                .Label("ActingLine", (60, 216, 880, 150), Lettering.Story.At(38).In(Palette.Parchment200).Centered)
                .Object.Add<TMPTypewriter>();
            card.Rule(60, 380, 880);
            // The height can stay 0, since each row is placed by its own offset from the top.
            overlay.rowsRoot = card.Box("Rows", (60, RowsTop, 880, 0));
            overlay.continueButton = card.BrassButton(ContinueName, (250, 0, 500, 132), "继续", () => overlay.OnContinueClicked().Forget());
        });
    }

    public void Show(EventOptionDefinition option, IReadOnlyList<string> lines, Func<Task> onContinue)
    {
        // Comes first, so that an older presentation is outdated and the version passed on below
        // is the new one.
        StopPresentation();
        _onContinue = onContinue;
        Color color = EventOptionCardCtrl.KindColor(option.kind);
        light.Color = color.WithAlpha(0.55f);
        kindLabelText.Color = titleText.Color = color;
        kindLabelText.Text = EventOptionCardCtrl.KindLabel(option.kind);
        titleText.Text = option.title ?? "";
        actingLineTypewriter.Target!.Text = EventOptionCardCtrl.ActingLine(option);
        // Hides the line until its stage, or it would be readable while the title still lands.
        actingLineTypewriter.Target.MaxVisibleCharacters = 0;
        PrepareRows(lines);
        // The last use may have left the button switched off.
        continueButton.Interactable = true;
        Object.Active = true;
        PlayPresentationAsync(_presentationVersion).Forget();
    }

    public void SkipPresentation()
    {
        // Raised before anything is skipped: ending a stage lets the waiting presentation go on,
        // and it must then find itself outdated and not start the next stage.
        _presentationVersion++;
        headerReveal.Skip();
        SkipActingLineTypewriter();
        _motion?.Complete();
        actingLineTypewriter.Target!.MaxVisibleCharacters = int.MaxValue;
        // Completing _motion is not enough, since the rows' motion does not exist yet if the skip
        // comes during the title or the acting line.
        _spawnedRows.ForEach(row => row.Alpha = 1);
        IsComplete = true;
    }

    public void SkipActingLineTypewriter() => actingLineTypewriter.Skip();

    protected override void OnDisabled() => StopPresentation();

    /// <summary>
    /// Unlike a skip, this leaves the parts as they are and IsComplete false; the next Show sets
    /// them up again.
    /// </summary>
    private void StopPresentation()
    {
        _presentationVersion++;
        IsComplete = false;
        _motion?.Kill();
        headerReveal.Cancel();
        actingLineTypewriter.Cancel();
    }

    private void PrepareRows(IReadOnlyList<string> lines)
    {
        _spawnedRows.ForEach(row => row.Object.Destroy());
        _spawnedRows.Clear();
        // Up to eight rows keep the full 104; nine get 100 and twelve get 75. Counting at least
        // one avoids a division by zero when there are no lines.
        float height = MathF.Min(RowHeight, MostRowsHeight / Math.Max(1, lines.Count));
        float foot = 0;
        foreach ((int index, string line) in lines.Index())
        {
            SceneObject row = rowsRoot.Box("Row", (0, foot, 880, height));
            EventResultSigns.Show(row.Picture("Sign", Zone.Around(44, height / 2, 76, 76)), line);
            row.Label("Line", Zone.Inset(TextLeft, 0, 0, 0), Lettering.Label.At(42).Shrinking, line);
            _spawnedRows.Add(row.Add<CanvasGroup>(group => group.Alpha = 0));
            // Explanations push the later rows down. Their heights come on top of the 900 that
            // limits the rows alone.
            foot += height + AddExplanation(row, EventResultSigns.Explain(lines, index));
        }
        float rowsFoot = RowsTop + foot;
        // Two rows without explanations end at 410 + 208 = 618, so the card is 838 high and the
        // button stands at 654, with 52 left below it.
        card.Place(100, CardTop, 1000, rowsFoot + FootHeight);
        continueButton.Object.Rect!.Place(250, rowsFoot + 36, 500, 132);
    }

    /// <returns>The height that it takes below the row.</returns>
    private static float AddExplanation(SceneObject row, string words)
    {
        if (words == "")
            return 0;
        Label text = row.Label("Explanation", Zone.Whole, Lettering.Label.In(Palette.Secondary).FromTop, words);
        float width = row.Rect!.Width - TextLeft;
        float height = text.PreferredSize(width).Y;
        // The text begins 16 above the row's lower edge, yet its full height is returned, so those
        // 16 units remain as a gap before the next row.
        text.Rect.Place(TextLeft, row.Rect.Height - ExplanationRise, width, height);
        return height;
    }

    private async Task PlayPresentationAsync(int version)
    {
        // Holds functions and not tasks, because a task would begin as soon as the array is made
        // and all the stages would run at once.
        Func<Task>[] stages =
        [
            () => Task.WhenAll(headerReveal.PlayAsync(), PlayTitleImpactAsync()),
            () => actingLineTypewriter.PlayAsync(actingLineTypewriter.Target!.Text),
            PlayRowsAsync,
        ];
        foreach (Func<Task> stage in stages)
        {
            await stage();
            // Checked after each wait, as a skip, a new Show or a disable may have come meanwhile.
            // Whoever raised the version has already set IsComplete.
            if (version != _presentationVersion)
                return;
        }
        IsComplete = true;
    }

    private Task PlayTitleImpactAsync()
    {
        // Starts 96 units off and 2.5 times as large, then reaches its remembered place and size
        // together in 0.18 seconds.
        header.AnchoredPosition = headerPosition + Vector2.UnitY * TitleDropDistance;
        header.Object.LocalScale = new Vector2(TitleStartScale);
        return Play(new Sequence()
            .Append(header.MoveAnchoredTo(headerPosition, TitleImpactDuration).WithEase(Ease.InQuint))
            .Join(header.Object.ScaleTo(1, TitleImpactDuration).WithEase(Ease.InQuint)));
    }

    private Task PlayRowsAsync()
    {
        Sequence rows = new Sequence().AppendInterval(ResultStartDelay);
        // The third row starts at 1.5 seconds and is full at 2.3. A fade of 0.8 outlasts the
        // stagger of 0.5, so neighbouring rows overlap.
        foreach ((int index, CanvasGroup row) in _spawnedRows.Index())
            rows.Insert(ResultStartDelay + index * RowStagger, row.FadeTo(1, RowFadeDuration));
        return Play(rows);
    }

    /// <summary>
    /// Keeps the motion so that a skip can complete it and a stop can kill it. One field is enough,
    /// because the title and the rows play in different stages.
    /// </summary>
    private Task Play(Sequence motion) => (_motion = motion.Unscaled().BoundTo(this)).Completion;

    private async Task OnContinueClicked()
    {
        if (!IsComplete)
        {
            SkipPresentation();
            return;
        }
        // Off while the callback runs, so a second tap cannot start it again.
        continueButton.Interactable = false;
        await Guard.RunAsync(_onContinue!);
        // Going on takes the overlay away; if it is still here, the player must be able to try again.
        if (IsRunning)
            continueButton.Interactable = true;
    }
}
