/*
 * Runs the workshop panel: two pages of recipe rows, built when first shown and refreshed after
 * that. A tap on a row comes to HandleCraftRequest, which refuses, celebrates a one-time recipe in
 * place, or rebuilds the lists after a repeatable one. While Celebrate runs, IsAnimating locks
 * input and the list's automatic layout is off so that rows can glide. The icon set is shared by
 * both pages and has to be handed over or released when the panel goes.
 */
using System.Collections;

namespace Game;

/// <summary>The workshop: the unlocked recipes under two tabs. One that is crafted for good sinks to the end of its list.</summary>
public sealed class AlchemyWSUIPanelCtrl : HousePanel
{
    public const string OneTimeTab = "OneTimeTab";
    public const string RepeatableTab = "RepeatableTab";

    /// <summary>
    /// Rows that shift by no more than this are left where the layout put them.
    /// </summary>
    private const float SmallestMove = 0.1f;
    private const float GlideSeconds = 0.3f;
    private const float EmptyHintHeight = 260;

    public HouseTabs tabs = null!;
    public HousePage oneTimePage = null!;
    public HousePage repeatablePage = null!;

    /// <summary>
    /// Keeps the icons that the rows have acquired. ClosePanel passes the keys on for cleanup;
    /// OnDestroyed releases what is left.
    /// </summary>
    private readonly AcquiredIconSet icons = new();
    private bool showingRepeatable;

    public override bool ReleasePrefabOnClose => false;

    /// <summary>Tabs and crafts are ignored meanwhile.</summary>
    public bool IsAnimating { get; private set; }

    public HousePage ShownPage => showingRepeatable ? repeatablePage : oneTimePage;

    public void ShowOneTime() => SetTabState(repeatable: false);

    public void ShowRepeatable() => SetTabState(repeatable: true);

    /// <summary>
    /// Searches only the page now shown, and gives null when the recipe has no row there.
    /// </summary>
    public AlchemyItemSlotUICtrl? FindSlot(string id) => ShownPage.Rows<AlchemyItemSlotUICtrl>().Find(slot => slot.Id == id);

    public void HandleCraftRequest(string id)
    {
        if (IsAnimating || AlchemyWorkshopManager.InstanceOrNull is not { } workshop)
            return;
        // Looked up before the craft, while the list is as the player saw it. It may be null: the
        // craft still goes ahead, only without a row to animate.
        AlchemyItemSlotUICtrl? slot = FindSlot(id);
        if (!workshop.TryCraft(id))
        {
            Refuse(slot);
            return;
        }
        AudioManager.PlaySfx("SFX_Upgrade_Magic");
        // Read after the craft, this is true only for a one-time recipe. Its row stays and is
        // animated, while a repeatable one falls through to the rebuild.
        if (slot != null && slot.IsPaid)
        {
            StartRoutine(Celebrate(slot));
            return;
        }
        if (slot != null)
            slot.AnnounceProduct();
        // Both pages are cleared but only the shown one is built, so recipes unlocked meanwhile
        // appear; the other page is built when its tab is chosen.
        RebuildAfterCraft();
    }

    public override void ClosePanel()
    {
        RuntimeMemoryProbe.Log("Alchemy before close");
        UIMemoryRunner.Instance.SchedulePanelCleanup(name, icons.TakeKeys());
        base.ClosePanel();
    }

    protected override void OnEnabled()
    {
        RuntimeMemoryProbe.Log("Alchemy open start");
        if (AlchemyWorkshopManager.InstanceOrNull is { } workshop)
            workshop.CheckUnlockConditions();
        // The panel may be opened again without being made anew, so rows of the last visit are
        // dropped.
        ResetLists();
        ShowOneTime();
        base.OnEnabled();
    }

    // A change of scene takes the panel away without closing it.
    protected override void OnDestroyed()
    {
        icons.ReleaseAll();
        base.OnDestroyed();
    }

    [Template(TownUIPanels.alchemyWorkshopPanel)]
    private static void Build(SceneObject root) => root.AsPage().Add<AlchemyWSUIPanelCtrl>(panel =>
    {
        HouseWords.Workshop words = HouseWords.All.AlchemyWorkshopPanel;
        SceneObject content = root.HouseSheet(words.title, "house/kitchen", panel.ClosePanel);
        // The order of the tabs gives their index: SetTabState selects 0 for one-time and 1 for
        // repeatable.
        panel.tabs = HouseTabs.AddTo(content, (60, 334, 1080, 92),
            (OneTimeTab, words.oneTime, () => panel.OnTabClicked(repeatable: false)),
            (RepeatableTab, words.repeatable, () => panel.OnTabClicked(repeatable: true)));
        MoneyBalanceGemModule.AddTo(content, (60, 446, 1080, 76));
        Zone list = (60, 546, 1080, 2020);
        panel.oneTimePage = HousePage.AddTo(content, "OneTimePage", list, gap: 18, words.oneTimeEmpty);
        panel.repeatablePage = HousePage.AddTo(content, "RepeatablePage", list, gap: 18, words.repeatableEmpty);
        // Only the first rows, so that the speech has room beside them.
        GuideTarget.Attach(content.Box("Recipes", list with { Height = 540 }), "AlchemyWorkshopPanel.GuideRecipes");
    });

    /// <summary>
    /// Evaluated only when enumerated, so it sees the unlocks of that moment. Without a workshop it
    /// is empty.
    /// </summary>
    private static IEnumerable<RecipeStatus> UnlockedRecipes(bool repeatable) => AlchemyWorkshopManager.InstanceOrNull is { } workshop
        ? workshop.GetAllStatuses().Where(recipe => recipe.StaticData.Repeatable == repeatable && recipe.RuntimeState.IsUnlocked)
        : [];

    private static void Refuse(AlchemyItemSlotUICtrl? slot)
    {
        AudioManager.PlaySfx("UI_Error");
        if (slot == null)
            return;
        // Brings the prices up to date before the lacking ones flash.
        slot.UpdateInteractivity();
        slot.costs.FlashInsufficientCosts();
    }

    private void OnTabClicked(bool repeatable)
    {
        // A change of page would pull the list away from under the gliding rows.
        if (IsAnimating)
            return;
        AudioManager.PlaySfx("UI_Click_Small");
        SetTabState(repeatable);
    }

    private void SetTabState(bool repeatable)
    {
        showingRepeatable = repeatable;
        oneTimePage.Object.Active = !repeatable;
        repeatablePage.Object.Active = repeatable;
        tabs.Select(repeatable ? 1 : 0);
        // A built page gets no new rows here, only fresh prices and buttons. Whoever unlocks
        // recipes has to clear the page, and the code relies on Clear to make IsBuilt false again.
        if (ShownPage.IsBuilt)
            UpdateSlots();
        else
            BuildShownTab();
    }

    private void BuildShownTab()
    {
        foreach (RecipeStatus recipe in UnlockedRecipes(showingRepeatable))
            AddSlot(ShownPage, recipe);
        ShownPage.IsBuilt = true;
        // Repeatable recipes keep the workshop's own order.
        if (!showingRepeatable)
            SortOneTimeSlots();
        RuntimeMemoryProbe.Log($"Alchemy after build ({(showingRepeatable ? "repeatable" : "oneTime")})");
        RuntimeMemoryProbe.LogNextFrames(this, "Alchemy after build", 3);
        ShownPage.ApplyEmptyHint();
        ShownPage.RevealUnseen(NewEntryScopes.Alchemy);
    }

    private AlchemyItemSlotUICtrl AddSlot(HousePage page, RecipeStatus recipe)
    {
        AlchemyItemSlotUICtrl slot = AlchemyItemSlotUICtrl.AddTo(page.Content);
        slot.Bind(recipe, HandleCraftRequest);
        icons.Acquire(recipe.StaticData.IconKey, slot.SetRecipeIcon);
        return slot;
    }

    private void UpdateSlots() => ShownPage.Rows<AlchemyItemSlotUICtrl>().ForEach(slot => slot.UpdateInteractivity());

    private void SortOneTimeSlots()
    {
        // False sorts before true, so open recipes come first, each group by number: open 12, paid
        // 1 and open 3 become 3, 12, 1.
        List<AlchemyItemSlotUICtrl> slots = [.. oneTimePage.Rows<AlchemyItemSlotUICtrl>().OrderBy(one => (one.IsPaid, one.SortOid))];
        foreach ((int index, HouseRow slot) in slots.Index())
            slot.Object.SiblingIndex = index;
        // Paid rows sort last, so a paid first row means that all are paid. An empty list does not
        // match and is left to ApplyEmptyHint.
        if (slots is [{ IsPaid: true }, ..] && AlchemyWorkshopManager.HasWorkLeft)
            NoteThatMoreMayCome();
    }

    /// <summary>Below the last row, for who comes back with gold and finds nothing to spend it on.</summary>
    private void NoteThatMoreMayCome()
    {
        SceneObject note = oneTimePage.Content.EmptyHint((0, 0, HouseRow.Width, EmptyHintHeight), HouseWords.All.AlchemyWorkshopPanel.oneTimeEmpty);
        // Gives the note a height of its own in the vertical layout.
        note.Add<LayoutElement>(room => room.PreferredHeight = EmptyHintHeight);
    }

    private void ResetLists()
    {
        oneTimePage.Clear();
        repeatablePage.Clear();
    }

    private void RebuildAfterCraft()
    {
        // The new rows acquire their icons before EndRebuild, so clearing and building both have
        // to stay between the two calls.
        icons.BeginRebuild();
        ResetLists();
        BuildShownTab();
        icons.EndRebuild();
    }

    private IEnumerator Celebrate(AlchemyItemSlotUICtrl crafted)
    {
        IsAnimating = true;
        // The finally restores layout and input even when a step throws; otherwise the panel would
        // go on ignoring taps.
        try
        {
            yield return crafted.PlayPurchaseAnim().Completion;
            yield return ReorderAfterPurchase().Completion;
            // The craft has been paid for, so the other rows may no longer be affordable.
            UpdateSlots();
        }
        finally
        {
            SetLayoutEnabled(true);
            IsAnimating = false;
        }
    }

    /// <summary>Lays the list out as it will be, then lets each row glide there from where it was.</summary>
    private Tween ReorderAfterPurchase()
    {
        RectNode content = oneTimePage.list.Content;
        // Settles the layout first, so that the positions noted below are the ones on screen.
        Layout.Rebuild(content);
        Dictionary<RectNode, Vector2> before = content.Object.Children.ToDictionary(row => row.Rect!, row => row.Rect!.AnchoredPosition);
        List<AlchemyItemSlotUICtrl> added = FoldInNewlyUnlockedOneTime();
        SortOneTimeSlots();
        Layout.Rebuild(content);
        // An active layout would put the rows back in place during the glide. Celebrate turns it
        // on again once the glide is complete.
        SetLayoutEnabled(false);

        var glide = new Sequence();
        // Rows are 254 + 18 = 272 apart, so a crafted row that sinks by two places glides 544 and
        // the two it passes glide 272 each. New rows are not in this table and fade in below.
        foreach ((RectNode row, Vector2 from) in before.Where(old => Vector2.Distance(old.Value, old.Key.AnchoredPosition) > SmallestMove))
        {
            Vector2 to = row.AnchoredPosition;
            // Put back to the old place before the tween starts, so that the new order is not seen
            // as a jump.
            row.AnchoredPosition = from;
            glide.Insert(0, row.MoveAnchoredTo(to, GlideSeconds).WithEase(Ease.InOutCubic));
            Settling.Begin(row.Object, GlideSeconds);
        }
        foreach (AlchemyItemSlotUICtrl slot in added)
            glide.Insert(0, slot.Object.Add<CanvasGroup>(group => group.Alpha = 0).FadeTo(1, 0.2f));
        return glide.BoundTo(this);
    }

    private List<AlchemyItemSlotUICtrl> FoldInNewlyUnlockedOneTime()
    {
        // The ids already on the page keep a recipe from getting a second row.
        HashSet<string> listed = [.. oneTimePage.Rows<HouseRow>().Select(row => row.Id)];
        IEnumerable<RecipeStatus> unlisted = UnlockedRecipes(repeatable: false).Where(recipe => !listed.Contains(recipe.StaticData.Id));
        List<AlchemyItemSlotUICtrl> added = [.. unlisted.Select(recipe => AddSlot(oneTimePage, recipe))];
        // These rows fade in before the player's eyes, so they are not to be revealed as new on a
        // later visit.
        NewEntrySeenStore.MarkSeenBatch(NewEntryScopes.Alchemy, added.Select(slot => slot.Id));
        // The same craft may have unlocked repeatable recipes too, so that page is emptied and
        // built afresh when next shown.
        if (added.Count > 0)
            repeatablePage.Clear();
        return added;
    }

    private void SetLayoutEnabled(bool isEnabled)
    {
        // Celebrate's finally can come here when the panel is already destroyed and has no list to
        // restore.
        if (this == null)
            return;
        // Layout and size fitter are switched together: the one places the rows, the other sizes
        // their container.
        oneTimePage.Content.Get<VerticalLayout>()!.Enabled = isEnabled;
        oneTimePage.Content.Get<SizeFitter>()!.Enabled = isEnabled;
    }
}
