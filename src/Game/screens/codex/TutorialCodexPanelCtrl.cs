/*
 * Shows the rule book and keeps at most one group open. Enabling the panel blocks the world and
 * calls Refresh, which rebuilds the tabs, settles the category and rebuilds the list; a tap on
 * another tab goes through SelectCategory to the same RebuildList. Groups report taps to
 * ToggleGroup, which folds, remembers the open key and scrolls. currentCategory and
 * openSubCategory are not reset when the list is cleared, so they carry the reader's place over to
 * the next Refresh.
 */
namespace Game;

/// <summary>The rule book: a tab for each category, and under it groups of entries of which one is open at a time.</summary>
public sealed class TutorialCodexPanelCtrl : BasePanel
{
    private const float CategoryBarHeight = 144;
    private const float CategoryGap = 8;
    private const float CategoryFontSize = 45;
    private const float ListFrameInset = 26;
    private const float ScrollDuration = 0.25f;
    private const float ScrollMargin = 10;
    private const float ShortestScroll = 2;

    private static readonly Color OnPlateInk = new(0.04f, 0.11f, 0.16f);

    public SceneObject categoryBar = null!;
    public ScrollView list = null!;

    private readonly Dictionary<string, Button> categoryButtons = [];
    private string? currentCategory;
    /// <summary>
    /// The key of the open group, or null when the reader has folded all of them; a rebuild then
    /// leaves them folded.
    /// </summary>
    private string? openSubCategory;
    private Tween? scrolling;

    public override bool ReleasePrefabOnClose => false;

    public List<CodexGroupView> Groups { get; } = [];

    /// <summary>The category and its open group stay, if the book still has them.</summary>
    public void Refresh()
    {
        IReadOnlyList<string> categories = DataMgr.CodexEntry.Categories;
        RebuildCategoryBar(categories);
        if (categories.Count == 0)
        {
            ClearList();
            list.Content.Object.Label("Empty", Zone.Whole, CodexGroupView.BodyLettering.Centered, "暂无内容。");
            return;
        }
        // On the first opening currentCategory is null and so not found, which selects the first
        // category. No rebuild is asked for, since RebuildList follows in either case.
        if (!categories.Contains(currentCategory))
            SelectCategory(categories[0], rebuild: false);
        RebuildList();
    }

    public void SelectCategory(string category, bool rebuild)
    {
        currentCategory = category;
        // A newly chosen category opens with its first group, or with none if it has no groups.
        openSubCategory = DataMgr.CodexEntry.GroupedBySubCategory(category).Select(group => group.SubCategory).FirstOrDefault();
        HighlightTabs();
        if (rebuild)
            RebuildList();
    }

    public void RebuildList()
    {
        ClearList();
        foreach ((string key, List<StaticCodexEntryDO> rows) in DataMgr.CodexEntry.GroupedBySubCategory(currentCategory))
            Groups.Add(CodexGroupView.AddTo(list.Content.Object, key, rows, ToggleGroup));
        // Has to precede SetOpen: the groups need their final width before their text is broken
        // into lines and their heights are measured.
        Layout.Rebuild(list.Content);
        Groups.ForEach(group => group.SetOpen(group.Key == openSubCategory));
        list.Rewind();
    }

    public void ToggleGroup(CodexGroupView group)
    {
        AudioManager.PlaySfx("Mat_Paper");
        // One match is enough, because at most one group is open. The tapped group is left out, so
        // a tap on the open one merely folds it.
        CodexGroupView? collapsing = Groups.Find(other => other != group && other.IsOpen);
        if (collapsing != null)
            collapsing.AnimateTo(open: false);
        // AnimateTo sets IsOpen at once and not at the end of the fold, so the lines below already
        // see the new state.
        group.AnimateTo(!group.IsOpen);
        openSubCategory = group.IsOpen ? group.Key : null;
        if (group.IsOpen)
            ScrollIntoView(group);
    }

    public override void ClosePanel()
    {
        AudioManager.PlaySfx("UI_Cancel");
        base.ClosePanel();
    }

    protected override void OnEnabled()
    {
        World.Block(this);
        Refresh();
    }

    protected override void OnDisabled()
    {
        World.Unblock(this);
        ClearList();
    }

    [Template(ForestMainUIPanels.tutorialCodexPanel)]
    private static void Build(SceneObject root) => root.AsPage().Add<TutorialCodexPanelCtrl>(panel =>
    {
        SceneObject content = root.Sheet(HouseWords.All.TutorialCodexPanel.title, panel.ClosePanel);
        // No tab exists yet at this point, so none of them can be the button found. It is silenced
        // because ClosePanel plays its own sound.
        root.GetInChildren<Button>(includeInactive: true)!.Sounding("");
        panel.categoryBar = content.Box("CategoryBar", (0, 0, content.Rect!.Width, CategoryBarHeight));
        SceneObject area = content.Trim("ListArea", Zone.Inset(0, CategoryBarHeight + 12, 0, 0), "ui/well").Object;
        panel.list = ScrollView.Build(area.Box("Scroll", Zone.Inset(ListFrameInset)));
        panel.list.Edge = ScrollEdge.Clamped;
        panel.list.Content.Object.Stacked(spacing: 6, new Padding(12, 12, 12, 24));
    });

    private void RebuildCategoryBar(IReadOnlyList<string> categories)
    {
        categoryBar.Clear();
        categoryButtons.Clear();
        // The tabs and the gaps between them fill the bar exactly. A width of 1000 with four
        // categories gives a pitch of 252 and tabs of 244: 4 * 244 + 3 * 8 = 1000. With no
        // categories the quotient is never used.
        float pitch = (categoryBar.Rect!.Width + CategoryGap) / categories.Count;
        foreach ((int index, string category) in categories.Index())
        {
            Zone place = (index * pitch, 0, pitch - CategoryGap, CategoryBarHeight);
            SceneObject tab = categoryBar.Plate($"Cat_{category}", place, "ui/chip").Object;
            tab.Label("Text", Zone.Whole, Lettering.Name.At(CategoryFontSize).Centered, category);
            categoryButtons[category] = tab.AsButton(() => OnCategoryClicked(category)).Sounding("");
        }
        HighlightTabs();
    }

    private void OnCategoryClicked(string category)
    {
        // A tap on the current tab would otherwise rebuild the list and lose the scroll position.
        if (category == currentCategory)
            return;
        AudioManager.PlaySfx("Mat_Paper");
        SelectCategory(category, rebuild: true);
    }

    /// <summary>
    /// Colours the tabs by currentCategory, so it must run after each change of that field and
    /// after the tabs are made anew.
    /// </summary>
    private void HighlightTabs()
    {
        foreach ((string category, Button tab) in categoryButtons)
        {
            bool isCurrent = category == currentCategory;
            tab.Object.Get<Image>()!.Sprite = Sprites.Get(isCurrent ? "ui/brass" : "ui/chip");
            tab.Object.GetInChildren<Label>(includeInactive: true)!.Color = isCurrent ? OnPlateInk : CodexGroupView.BodyLettering.Color;
        }
    }

    private void ClearList()
    {
        // A scroll still under way would go on moving the content after it has been filled with
        // other groups.
        scrolling?.Kill();
        Groups.Clear();
        list.Content.Object.Clear();
    }

    /// <summary>Counts with the list as it will be when all other groups have closed, however far they have come.</summary>
    private void ScrollIntoView(CodexGroupView group)
    {
        RectNode content = list.Content;
        VerticalLayout column = content.Object.Get<VerticalLayout>()!;
        // Every group before this one counts as a bare header, which is why a group still closing
        // doesn't disturb the sum. With 112 and a spacing of 6 the pitch is 118, so the third
        // header begins 236 below the top padding.
        float pitch = CodexGroupView.SubHeaderHeight + column.Spacing;
        float top = column.Padding.Top + Groups.IndexOf(group) * pitch;
        float bottom = top + CodexGroupView.SubHeaderHeight + group.NaturalHeight;
        // The last group has no gap after it, so one spacing is taken off; only this group adds
        // the height of its entries.
        float length = column.Padding.Vertical + Groups.Count * pitch - column.Spacing + group.NaturalHeight;
        float view = list.Viewport.Height;
        float current = content.AnchoredPosition.Y;

        // Scrolls down just far enough to show the bottom, but never past the header. With a view
        // of 1000, current 0, top 130 and bottom 1200, the bottom asks for 210, the header allows
        // 120, and 120 wins. If the bottom is in view already, the list moves only when the header
        // lies above the edge.
        float wanted = MathF.Min(bottom > view + current ? bottom - view + ScrollMargin : current, top - ScrollMargin);
        // The inner Max keeps the upper limit from falling below 0 when the list is shorter than
        // the view; Math.Clamp throws if its limits are reversed.
        float target = Math.Clamp(wanted, 0, MathF.Max(0, length - view));
        if (MathF.Abs(target - current) < ShortestScroll)
            return;
        scrolling?.Kill();
        // Ends any movement left from a swipe, which would pull against the tween.
        list.StopMovement();
        scrolling = content.MoveAnchoredTo(new Vector2(0, target), ScrollDuration).WithEase(Ease.OutCubic).Unscaled();
    }
}
