/*
 * Builds the option card's parts for its template and fills them from an option. The root takes
 * taps and holds and carries the layout height, while everything visible sits in the body below
 * it. ShowOption, which Setup calls once Option and IsLocked are set, writes the words and colours
 * and then measures the effect text. From that comes ExpandContentHeight, which SetExpanded uses
 * to open the card.
 */
namespace Game;

public sealed partial class EventOptionCardCtrl
{
    private const float DetailsTop = 150;
    private const float WellTop = 70;
    private const float WellWidth = 872;
    private const float WellInset = 22;
    private const float FootHeight = 26;

    [Template(Address)]
    private static void Build(SceneObject root) => root.Add<EventOptionCardCtrl>(card =>
    {
        root.GetOrAdd<RectNode>();
        root.Add<Image>(touch => touch.Color = Color.Clear);
        // The height the card asks of its stack; SetExpanded animates this value.
        card.room = root.Add<LayoutElement>(element => element.PreferredHeight = ClosedHeight);
        card.tapButton = root.AsButton(card.OnTapped).Sounding("");
        card.hold = root.Add<LongPressButton>(hold =>
        {
            hold.onLongPressStart = card.ShowGlossary;
            hold.onLongPressEnd = card.CloseGlossary;
        });

        SceneObject body = root.Box("Body", Zone.Whole);
        card.body = body.Rect!;
        // The body trembles, not the root, whose place belongs to the stack.
        card.hold.pressTrembleTarget = body;
        card.canvasGroup = body.Add<CanvasGroup>();
        card.BuildFace(body);
        card.BuildDetails(body);
    });

    private void BuildFace(SceneObject face)
    {
        face.Trim("Plate", Zone.Whole, "event/card");
        kindBar = face.Trim("KindBar", Zone.Whole, "event/card/kind");
        face.Trim("Rim", Zone.Whole, "event/card/rim");
        SceneObject tag = face.Trim("Tag", (46, 56, 112, 56), "event/card/tag").Object;
        kindRim = tag.Get<Image>()!;
        kindTagText = tag.Label("Kind", Zone.Whole, Lettering.Name.At(34).Centered.OnOneLine);
        titleText = face.Label("Title", (190, 24, 770, 60), Lettering.Name.At(44).OnOneLine.Shrinking);
        // With the pivot at the middle of the left edge, the title grows to the right when the
        // reveal punches its scale. Moving the pivot changes what the anchored position means, so
        // X is set again on the next line.
        titleText.Rect.Pivot = new Vector2(0, 0.5f);
        titleText.Rect.AnchoredPosition = titleText.Rect.AnchoredPosition with { X = 190 };
        summaryText = face.Label("Summary", (190, 88, 770, 52), Lettering.Label.In(Palette.Secondary).OnOneLine.Shrinking);
        Zone ring = Zone.Around(1006, 84, 64, 64);
        choiceRing = face.Picture("Ring", ring, "event/choice");

        SceneObject highlight = face.Trim("Highlight", Zone.Whole, "event/card/armed").Object;
        highlight.Picture("Check", ring, "event/choice/armed");
        selectedHighlight = highlight.Add<CanvasGroup>(group => group.Alpha = 0);
    }

    private void BuildDetails(SceneObject face)
    {
        // On a closed card only 10 units remain here, 168 less 150 above and 8 below. The mask
        // cuts the details to the height reached so far as the card opens.
        SceneObject clip = face.Box("Details", Zone.Inset(0, DetailsTop, 0, 8));
        clip.Add<RectMask>();
        details = clip.Add<CanvasGroup>(group => group.Alpha = 0);
        actingLineText = clip.Label("ActingLine", (194, 4, 860, 56), Lettering.Story.At(36).In(Palette.Parchment200).OnOneLine.Shrinking);
        Image well = clip.Trim("Well", Zone.Whole, "ui/round/18");
        well.Color = Palette.Ink950.WithAlpha(0.62f);
        effectWell = well.Rect;
        effectText = well.Object.Label("Effect", Zone.Inset(WellInset, 0, WellInset, 0), Lettering.Card);
    }

    private void ShowOption()
    {
        kindBar.Color = kindRim.Color = kindTagText.Color = titleText.Color = KindColor(Option.kind);
        kindTagText.Text = KindLabel(Option.kind);
        titleText.Text = (Option.IsHidden ? "◆ " : "") + Option.title;
        summaryText.Text = IsLocked ? BuildLockText(Option.unlock) : Option.summary ?? "";
        actingLineText.Text = ActingLine(Option);
        effectText.Text = EventRoomService.GetOptionEffectText(Option);
        // A locked card has its unlock text as summary and skips the other two cases. A refusal is
        // added to the summary, which shows on a closed card too; caveats go to the effect text
        // and are seen only when it is open.
        if (IsLocked)
        {
            summaryText.Color = "#FFC79A";
            choiceRing.Show(Sprites.Get("event/choice/locked"));
        }
        else if (EventRoomService.RefusalOf(Option) is { } refusal)
        {
            summaryText.Text += " · " + MarkEffectPresentation.ColorText(refusal, Palette.Loss);
        }
        else
        {
            foreach (string caveat in EventRoomService.CaveatsOf(Option))
                effectText.Text += '\n' + MarkEffectPresentation.ColorText(caveat, Palette.Warning);
        }

        // Must come after the caveats are added, or the well would be too low for them. The text
        // wraps at 828, the well's 872 less an inset on both sides.
        float wellHeight = effectText.PreferredSize(WellWidth - 2 * WellInset).Y + 28;
        effectWell.Place(178, WellTop, WellWidth, wellHeight);
        // A text 100 high gives a well of 128, and 150 + 70 + 128 + 26 - 168 = 206 to grow by.
        ExpandContentHeight = DetailsTop + WellTop + wellHeight + FootHeight - ClosedHeight;
    }
}
