/*
 * Shows the catalog one kind at a time as a grid of cards. LoadCatalog is the way to each page: it
 * marks the button of the kind, destroys the old cards, creates one for each entry that is at
 * least discovered and ends with RevealNewCards. Type buttons call it for another kind, Refresh
 * for the current one, and an unlock while the page is enabled leads to Refresh. Cards pass their
 * clicks to ShowDetail, which fills the one shared popup.
 */
namespace Game;

/// <summary>The cards of one kind at a time. Those that are new since the last look are revealed, once.</summary>
public sealed class CatalogSubPanelCtrl : Component
{
    public readonly List<CatalogTypeButtonScript> typeButtons = [];
    public readonly List<CatalogCardUICtrl> cardList = [];

    public SceneObject nothingTips = null!;
    public CatalogDetailPopup detailPopup = null!;
    public ScrollView cardScrollRect = null!;

    public CatalogTypeEnum CurrentType { get; private set; } = CatalogTypeEnum.Item;

    public static CatalogSubPanelCtrl AddTo(SceneObject content)
    {
        SceneObject root = content.Layer("Catalog");
        root.Active = false;
        return root.Add<CatalogSubPanelCtrl>(page => page.LayOut(root));
    }

    /// <summary>
    /// Monsters share one frame whatever their rarity. For the others the rarity's name becomes
    /// part of the sprite path, so a value without a name falls back to Common.
    /// </summary>
    public static Sprite GetRarityFrame(CatalogTypeEnum type, ItemRarityEnum rarity) => Sprites.Get(
        type == CatalogTypeEnum.Monster ? "catalog/Monster" : $"catalog/{(Enum.IsDefined(rarity) ? rarity : ItemRarityEnum.Common)}");

    public static Sprite GetLockedPlaceholder() => Sprites.Get("catalog/placeholder");

    public void Refresh() => LoadCatalog(CurrentType);

    public void LoadCatalog(CatalogTypeEnum type)
    {
        // Compared before CurrentType changes. Another kind starts at the top, while a reload of
        // the same kind, as after an unlock, does not jump there.
        if (type != CurrentType)
            ScrollToTop();
        // Must be set before RevealNewCards, which asks it whether sealed cards count as
        // discoveries.
        CurrentType = type;
        typeButtons.ForEach(button => button.ShowFocus(button.catalogType == type));
        cardList.ForEach(card => card.Object.DestroyNow());
        cardList.Clear();
        foreach (CatalogEntryData entry in OrderEntriesForDisplay(type, CatalogService.MergeStaticAndUserData(type)))
        {
            // Unknown entries get no card, so a kind with nothing but these shows the empty hint.
            if (entry.state == CatalogEntryState.Unknown)
                continue;
            var card = CatalogCardUICtrl.AddTo(cardScrollRect.Content.Object);
            card.InitCard(entry, this);
            cardList.Add(card);
        }
        nothingTips.Active = cardList.Count == 0;
        RevealNewCards();
    }

    public void ShowDetail(CatalogEntryData entry) => detailPopup.Show(entry);

    public void HideDetail() => detailPopup.Hide();

    protected override void OnEnabled() => CatalogService.OnUnlocked += HandleUnlocked;

    protected override void OnDisabled() => CatalogService.OnUnlocked -= HandleUnlocked;

    /// <summary>
    /// False sorts before true, so unlocked blessings come first. OrderBy is stable and keeps the
    /// given order within both groups: locked 1, unlocked 2, locked 3, unlocked 4 becomes 2, 4, 1,
    /// 3.
    /// </summary>
    private static IEnumerable<CatalogEntryData> OrderEntriesForDisplay(CatalogTypeEnum type, List<CatalogEntryData> byOid) =>
        type == CatalogTypeEnum.Blessing ? byOid.OrderBy(entry => entry.state != CatalogEntryState.Unlocked) : byOid;

    /// <summary>
    /// Reloads the kind on display, even if the unlocked entry belongs to another.
    /// </summary>
    private void HandleUnlocked(CatalogUnlockedEvent unlocked) => Refresh();

    private void ScrollToTop()
    {
        cardScrollRect.StopMovement();
        cardScrollRect.VerticalPosition = 1;
    }

    /// <summary>
    /// Sorts the new cards into two cascades: sealed ones seen for the first time materialize,
    /// unlocked ones break their seal. A card joins one of them at most.
    /// </summary>
    private void RevealNewCards()
    {
        List<NewEntryRevealTarget?> discoveries = [];
        List<NewEntryRevealTarget?> unlocks = [];
        // Tells which cascade owns the topmost new card; null means that nothing is new.
        bool? startsWithDiscovery = null;
        foreach (CatalogCardUICtrl card in cardList)
        {
            string id = $"{card.Entry.oid}";
            if (card.Entry.state == CatalogEntryState.Unlocked && NewEntrySeenStore.IsUnseen(NewEntryScopes.Catalog, id))
            {
                // An unlocked card skips the discovery branch, so its discovery is ticked off here
                // as well and does not stay unseen.
                NewEntrySeenStore.MarkSeen(NewEntryScopes.CatalogDiscovered, id);
                unlocks.Add(NewEntryReveal.PrepareSealBreak(id, card.Object.Rect, card.SetVisualLocked, card.SetVisualUnlocked));
                // Only the first new card sets the value. With a discovery in place 3 and an
                // unlock in place 5 it stays true, and the discoveries get the scroll view.
                startsWithDiscovery ??= false;
            }
            else if (ShouldPrepareDiscoveryReveal(card.Entry.state) && NewEntrySeenStore.IsUnseen(NewEntryScopes.CatalogDiscovered, id))
            {
                discoveries.Add(NewEntryReveal.PrepareMaterialize(id, card.Object.Rect));
                startsWithDiscovery ??= true;
            }
        }
        // Only the cascade that begins higher up scrolls.
        NewEntryReveal.PlayCascade(NewEntryScopes.CatalogDiscovered, discoveries, startsWithDiscovery == true ? cardScrollRect : null);
        NewEntryReveal.PlayCascade(NewEntryScopes.Catalog, unlocks, startsWithDiscovery == false ? cardScrollRect : null);
    }

    // Every blessing has its sealed card from the start.
    private bool ShouldPrepareDiscoveryReveal(CatalogEntryState state) =>
        state == CatalogEntryState.Locked && CurrentType != CatalogTypeEnum.Blessing;

    private void LayOut(SceneObject root)
    {
        CollectionWords words = CollectionWords.All;
        // Each button is 344 wide, so steps of 368 leave gaps of 24.
        typeButtons.Add(CatalogTypeButtonScript.AddTo(this, 60, CatalogTypeEnum.Item, words.items, "swap-bag #E8C898"));
        typeButtons.Add(CatalogTypeButtonScript.AddTo(this, 428, CatalogTypeEnum.Monster, words.monsters, "monster-grasp #FF9A7A"));
        typeButtons.Add(CatalogTypeButtonScript.AddTo(this, 796, CatalogTypeEnum.Blessing, words.blessings, "prayer #FFF0C2"));
        cardScrollRect = ScrollView.Build(root.Box("Cards", (40, 554, 1120, 2030)), softness: Theme.ListMargin);
        cardScrollRect.Content.Object.Add<GridLayout>(grid =>
        {
            grid.CellSize = CatalogCardUICtrl.Size;
            grid.Spacing = new Vector2(24, 22);
            grid.Padding = Theme.ListMargin;
            grid.Constraint = GridConstraint.FixedColumnCount;
            // Four cards of 252 and three gaps of 24 take 1080 of the view's 1120, which leaves 40
            // for the padding at the sides.
            grid.ConstraintCount = 4;
        });
        nothingTips = root.EmptyHint((60, 1100, 1080, 260), words.emptyPage);
        detailPopup = CatalogDetailPopup.AddTo(root);
    }
}
