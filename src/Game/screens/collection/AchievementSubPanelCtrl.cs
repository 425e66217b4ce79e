/*
 * Builds the achievements page of the collection and keeps its rows in step with the achievement
 * service. Refresh runs the compensation sweep and then RefreshList, which throws the old rows
 * away, filters and sorts the merged data, adds a row for each result and plays a reveal for the
 * new ones. While the page is enabled, an unlock leads to the same rebuild. A claim only recounts
 * the summary.
 */
namespace Game;

/// <summary>All achievements, those first that have something to claim.</summary>
public sealed class AchievementSubPanelCtrl : Component
{
    /// <summary>
    /// The numbers are the sort keys of the list: a lower one stands higher up, so renumbering
    /// reorders the page.
    /// </summary>
    private enum AchievementDisplayPriority
    {
        Claimable = 0,
        InProgress = 1,
        NewlyUnlocked = 2,
        Completed = 3,
        NotStarted = 4,
    }

    public Label summaryText = null!;
    public Toggle showOnlyUnlockedToggle = null!;
    public ScrollView list = null!;

    private readonly List<AchievementPieceUI> _items = [];
    private SceneObject nothingTips = null!;
    /// <summary>
    /// True only during the sweep in Refresh, so that several unlocks found there cost one rebuild
    /// at the end and not one each.
    /// </summary>
    private bool _suppressRebuild;

    public IReadOnlyList<AchievementPieceUI> Rows => _items;

    private static List<AchievementData> Listed => AchievementService.MergeStaticAndUserData().FindAll(AchievementService.ShouldShowInList);

    public static AchievementSubPanelCtrl AddTo(SceneObject content)
    {
        SceneObject root = content.Layer("Achievements");
        root.Active = false;
        return root.Add<AchievementSubPanelCtrl>(page =>
        {
            CollectionWords words = CollectionWords.All;
            root.Label("Title", (60, 446, 240, 90), Lettering.Heading.Gilded, words.achievements);
            page.summaryText = root.Label("Summary", (300, 446, 840, 90), Lettering.Label.At(38).Right);
            // The callback reads page.list, which is assigned further down, so it must not run
            // before the layout is done.
            page.showOnlyUnlockedToggle = root.ChipToggle("OnlyUnlocked", (60, 542, 260, 70), words.onlyCompleted, _ =>
            {
                page.list.Rewind();
                page.RefreshList();
            });
            page.list = root.RowList("List", (60, 636, 1080, 1930), gap: 18);
            page.nothingTips = root.EmptyHint((60, 1100, 1080, 260), words.emptyPage);
            GuideTarget.Attach(page.list.Object, "CollectionUIPanel.GuideList");
        });
    }

    /// <summary>First counts what was reached while nobody listened.</summary>
    public void Refresh()
    {
        _suppressRebuild = true;
        Guard.Run(AchievementTrigger.RunCompensationSweep);
        _suppressRebuild = false;
        RefreshList();
    }

    public void RefreshList()
    {
        _items.ForEach(row => row.Object.DestroyNow());
        _items.Clear();
        ShowSummary();
        // An unlocked achievement passes whatever the toggle says, a locked one only while it is
        // off.
        _items.AddRange(OrderAchievementsForDisplay(Listed.Where(data => data.isUnlocked || !showOnlyUnlockedToggle.IsOn)).Select(AddRow));
        nothingTips.Active = _items.Count == 0;
        NewEntryReveal.PlayCascade(NewEntryScopes.Achievement, [.. _items.Where(row => IsNew(row.Data)).Select(PrepareReveal)], list);
    }

    protected override void OnEnabled() => AchievementService.OnUnlocked += HandleUnlocked;

    protected override void OnDisabled() => AchievementService.OnUnlocked -= HandleUnlocked;

    /// <summary>
    /// Equal priorities fall back to displayOrder, then to the id compared ordinally, so the order
    /// does not depend on the culture.
    /// </summary>
    private static IEnumerable<AchievementData> OrderAchievementsForDisplay(IEnumerable<AchievementData> achievements) =>
        achievements.OrderBy(GetDisplayPriority).ThenBy(data => data.displayOrder).ThenBy(data => data.id, StringComparer.Ordinal);

    /// <summary>
    /// The first matching arm wins. A claimable one is Claimable even if it is also new, and a
    /// hidden one with currentStep 5 still counts as NotStarted, so its place does not betray the
    /// progress.
    /// </summary>
    private static AchievementDisplayPriority GetDisplayPriority(AchievementData data) => data switch
    {
        { IsClaimable: true } => AchievementDisplayPriority.Claimable,
        { isUnlocked: true } => IsNew(data) ? AchievementDisplayPriority.NewlyUnlocked : AchievementDisplayPriority.Completed,
        { isHidden: false, IsProgressAchievement: true, currentStep: >= 1 } => AchievementDisplayPriority.InProgress,
        _ => AchievementDisplayPriority.NotStarted,
    };

    private static bool IsNew(AchievementData data) => data.isUnlocked && NewEntrySeenStore.IsUnseen(NewEntryScopes.Achievement, data.id);

    private void HandleUnlocked(AchievementUnlockedEvent reached)
    {
        if (!_suppressRebuild)
            RefreshList();
    }

    private void ShowSummary()
    {
        // Counts everything listed and not just the rows shown, so the toggle leaves these numbers
        // alone.
        List<AchievementData> all = Listed;
        summaryText.Text = $"已解锁：<color=#E7B252>{all.Count(data => data.isUnlocked)} / {all.Count}</color>"
            + $" · 可领取：<color=#E7B252>{all.Count(data => data.IsClaimable)}</color>";
    }

    private AchievementPieceUI AddRow(AchievementData data)
    {
        var row = AchievementPieceUI.AddTo(list.Content.Object);
        row.Setup(data);
        // The claimed row keeps its place until the next RefreshList sorts it anew.
        row.Claimed += ShowSummary;
        return row;
    }

    /// <summary>
    /// With the toggle on, locked rows are not on the page, so a new one appears as a whole;
    /// otherwise its seal breaks in place.
    /// </summary>
    private NewEntryRevealTarget? PrepareReveal(AchievementPieceUI row) => showOnlyUnlockedToggle.IsOn
        ? NewEntryReveal.PrepareMaterialize(row.Data.id, row.Object.Rect)
        : NewEntryReveal.PrepareSealBreak(row.Data.id, row.Object.Rect, row.SetVisualLocked, row.SetVisualUnlocked);
}
