/*
 * Builds the panel's tree of objects and fills the controller's fields, which OnCreated then uses
 * without null checks. Tale, cards and confirm bar lie under Content, whose one group hides them
 * and takes their input away together. Backdrop, health and result overlay are its siblings, so
 * they stay when the content is hidden. Texts and cards of the actual event come later, from
 * BuildContent.
 */
namespace Game;

public sealed partial class RunningEventPanelCtrl
{
    private const float CountersHeight = 147;
    private const float StoryFoot = 1296;
    private const float StoryWidth = 1080;
    private const float LeastStoryHeight = 190;
    private const float StoryInset = 66;
    private const int StackMargin = 24;
    private const float CardGap = 20;

    /// <summary>A wide window shows so much beyond each side of the page. What ended there would end in sight.</summary>
    private const int Overhang = 30;

    /// <summary>
    /// Runs from -30 to 1230, past both edges of a page 1200 wide.
    /// </summary>
    public static readonly Zone ArtZone = (-Overhang, 100, 1200 + 2 * Overhang, 1092);

    [Template(ForestMainUIPanels.runningEventPanel)]
    private static void Build(SceneObject root) => root.AsPage().Add<RunningEventPanelCtrl>(panel =>
    {
        panel.BuildBackdrop(root);
        SceneObject content = root.Layer("Content");
        panel.contentGroup = content.Add<CanvasGroup>();
        panel.BuildTale(content);
        panel.BuildChoices(content);
        panel.health = EventHealthView.AddTo(root);
        panel.resultOverlay = EventResultOverlayCtrl.Build(root);
    });

    // The counters and the menu stay in sight and in reach.
    private void BuildBackdrop(SceneObject root)
    {
        // Negative when the widest screen is wider than the page, which turns the inset into an
        // outset and carries both images past the page's edges.
        float beyond = GameScreen.Size.X - GameScreen.WidestSize.X;
        root.Box("Barrier", Zone.Inset(beyond, CountersHeight, beyond, beyond)).Add<Image>(barrier => barrier.Color = Color.Clear);
        Image dim = root.Trim("BgDim", Zone.Inset(beyond, 0, beyond, beyond), "event/backdrop");
        dim.Mode = SpriteMode.Simple;
        dim.Material = Assets.Get<Material>("M_EventFog");
        backdrop = dim.Object.Add<CanvasGroup>();
    }

    private void BuildTale(SceneObject content)
    {
        artImage = content.Picture("Art", ArtZone);
        Lettering brush = Lettering.Title.At(116).In("#FFF6E2").With(style => style with { Foot = "#FFC98A" })
            .Shadowed(7).Glowing("#1A1430");
        titleText = content.Label("Title", (60, 150, 1080, 130), brush.OnOneLine.Shrinking);
        // Noted before anything moves the title; both slides take their goal from it.
        _titleTargetPosition = titleText.Rect.AnchoredPosition;

        parchment = content.Picture("Parchment", Zone.Whole);
        storyGroup = parchment.Object.Add<CanvasGroup>();
        Lettering prose = Lettering.Story.At(42).With(style => style with { LineHeight = 62 });
        storyTypewriter = parchment.Object.Label("Story", Zone.Inset(StoryInset, 0, StoryInset, 0), prose).Object.Add<TMPTypewriter>();
    }

    private void BuildChoices(SceneObject content)
    {
        // The box starts 24 above 1336 and the stack pads by the same 24, so the first card still
        // begins at 1336 while there is room above it within the scrolled area. Sideways, 60 + 30
        // of padding undoes the overhang and leaves cards 1080 wide. ScrollArmedCardIntoView
        // counts with the same margin and gap, so change them together.
        optionScroll = ScrollView.Build(content.Box("Options", (-Overhang, 1336 - StackMargin, 1200 + 2 * Overhang, 974 + StackMargin)));
        optionScroll.Content.Object.Add<VerticalLayout>(stack =>
        {
            stack.Spacing = CardGap;
            stack.Padding = new Padding(60 + Overhang, 60 + Overhang, StackMargin, StackMargin);
            stack.ControlsWidth = stack.ControlsHeight = stack.ExpandsWidth = true;
        });

        SceneObject bar = content.Layer("ConfirmBar");
        confirmBar = bar.Add<CanvasGroup>();
        bar.Label("Hint", (100, 2322, 1000, 44), Lettering.Note.Centered, "轻点卡片查看细节 · 再次确认以执行");
        SceneObject confirm = bar.Plate(ConfirmName, (180, 2392, 840, 148), "event/confirm").Object;
        confirmButton = confirm.AsButton(() => OnConfirmClicked().Forget()).Sounding("");
        confirmLight = confirm.Trim("Light", Zone.Whole, "event/confirm/light");
        confirmButtonText =
            confirm.Label("Caption", Zone.Inset(100, 0, 100, 0), Lettering.Name.At(50).Shadowed(3).Centered.OnOneLine.Shrinking);
    }

    /// <summary>The parchment grows upwards with its text.</summary>
    private void LayOutStory(string story)
    {
        Label label = storyTypewriter.Target!;
        label.Text = story;
        // The text wraps at 1080 - 2 * 66 = 948. A text 300 high gives a parchment of 366 with its
        // top at 1296 - 366 = 930; one of 100 would give 166 and is raised to 190. The foot stays
        // at 1296, clear of the cards.
        float height = MathF.Max(LeastStoryHeight, MathF.Ceiling(label.PreferredSize(StoryWidth - 2 * StoryInset).Y + StoryInset));
        parchment.Rect.Place(60, StoryFoot - height, StoryWidth, height);
        parchment.Show(Sprites.Get("ui/parchment", StoryWidth, height));
    }
}
