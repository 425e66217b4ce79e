/*
 * Plays through the collection panel as a scripted scene of steps, checks and pictures. Build
 * enters the town three times, with new, midway and complete progress, and opens and closes the
 * panel in each. On the new save the order matters: OnANewSave looks at untouched rows,
 * ReachAndClaim then wins and claims, and MeetAndBeat goes on to the catalog in the same open
 * panel. The static properties look the panel and toast up afresh on each use.
 */
namespace Game;

/// <summary>The wall of names on a new save, in the middle of the game and with everything owned.</summary>
public sealed class CollectionScene : TownScene
{
    /// <summary>
    /// This enemy is only discovered and stays sealed; the other is unlocked, so the two show both
    /// looks side by side.
    /// </summary>
    private const int MetEnemy = 810002;
    private const int BeatenEnemy = 810003;

    private static CollectionUIPanelCtrl Wall => Panel<CollectionUIPanelCtrl>();
    private static IReadOnlyList<AchievementPieceUI> Rows => Wall.achievementCtrl.Rows;
    private static CatalogSubPanelCtrl Catalog => Wall.catalogCtrl;
    /// <summary>
    /// Null when no toast is on screen, which the last check of ReachAndClaim relies on.
    /// </summary>
    private static AchievementToast? Toast => App.Current.Scenes.Find<AchievementToast>();

    protected override void Build()
    {
        EnterTown(TownProgress.New);
        OnANewSave();
        ReachAndClaim();
        MeetAndBeat();
        Close();

        EnterTown(TownProgress.Midway);
        OpenPanel(PlayerRoomUIPanels.collectionUIPanel);
        Pause(1.5f);
        Check("it opens on the achievements again", () => Wall.CurrentTab == CollectionUIPanelCtrl.TabType.Achievement);
        Picture("midway");
        Step("turn to the catalog", () => Tap(CollectionUIPanelCtrl.CatalogTabName));
        // Takes the last blessing in the service's list, so that the check below has something to
        // prove: unsorted, this card would stand behind locked ones.
        Step("own a late blessing", () => CatalogService.Unlock(CatalogService.MergeStaticAndUserData(CatalogTypeEnum.Blessing)[^1].oid));
        Turn(CatalogTypeEnum.Blessing);
        // Compares the states with themselves sorted from high to low, which relies on Unlocked
        // having a higher enum value than Locked.
        Check("owned blessings stand first", () => Catalog.cardList.Select(card => card.Entry.state).SequenceEqual(
            Catalog.cardList.Select(card => card.Entry.state).OrderDescending()));
        Picture("midway blessings");
        Close();

        EnterTown(TownProgress.Everything);
        // Has to be set before the panel opens. The panel is opened once more further down to show
        // that the wish does not last.
        Step("ask for the catalog", () => CollectionUIPanelCtrl.PendingInitialTab = CollectionUIPanelCtrl.TabType.Catalog);
        OpenPanel(PlayerRoomUIPanels.collectionUIPanel);
        Pause(3.5f);
        Picture("all items");
        foreach (CatalogTypeEnum type in (CatalogTypeEnum[])[CatalogTypeEnum.Monster, CatalogTypeEnum.Blessing])
        {
            Turn(type);
            Pause(2.5f);
            Picture($"all of {type}");
            // Fails on a null or empty description, and on a brace, which would mean a placeholder
            // left unfilled.
            Check("every card has a finished text, though no run is going on", () =>
                Catalog.cardList.TrueForAll(card => card.Entry.entry.description is { Length: > 0 } text && !text.Contains('{')));
        }
        Step("tap a blessing that names a keyword", () =>
            Catalog.cardList.First(card => KeywordGlossaryRegistry.LinkKeysOf(card.Entry.entry.description).Any()).OnClick());
        Pause(0.6f);
        Picture("keywords");
        Step("put it back", () => Tap(CatalogDetailPopup.CloseName));
        Step("take out another", () => Catalog.cardList[0].OnClick());
        Check("it is shown", () => Catalog.detailPopup.IsShowing);
        // Closes through the page this time; the step before went through the popup's own button.
        Step("let the page put it back", () => Catalog.HideDetail());
        Check("it has gone", () => !Catalog.detailPopup.IsShowing);
        Close();
        OpenPanel(PlayerRoomUIPanels.collectionUIPanel);
        Check("the wish for the catalog held once", () => Wall.CurrentTab == CollectionUIPanelCtrl.TabType.Achievement);
        // 0 is the lower end; the catalog's ScrollToTop uses 1 for the upper one.
        Step("scroll to the end", () => Wall.achievementCtrl.list.VerticalPosition = 0);
        Pause(4.5f);
        Picture("all achievements");
        Close();
    }

    /// <summary>
    /// Finds only rows now on the page and throws if there is none, so the toggle and the filter
    /// matter here.
    /// </summary>
    private static AchievementPieceUI Row(string id) => Rows.First(row => row.Data.id == id);

    private static CatalogCardUICtrl Card(int oid) => Catalog.cardList.First(card => card.Entry.oid == oid);

    private void OnANewSave()
    {
        OpenPanel(PlayerRoomUIPanels.collectionUIPanel);
        Check("the secret keeps its words", () => Row(AchievementIds.WIN_UNDER_MAGIC_SCENT).titleText.Text == "????");
        Check("the last reward is not told", () => !Row(AchievementIds.PLATINUM_ALL).rewardSlot.Object.Active);
        Picture("new save");
    }

    private void ReachAndClaim()
    {
        // One win unlocks the first achievement and puts the two battle counts at their first
        // step, which the checks below build on.
        Step("win a fight", AchievementTrigger.OnBattleWon);
        Step("look again", () => Wall.achievementCtrl.Refresh());
        Pause(1);
        // The first row is the claimable one, so its title must be the one on the toast. A
        // progress toast would carry another title.
        Check("only the unlock is announced", () => Toast!._titleText.Text == Rows[0].Data.title);
        // FIRST_BATTLE_WIN has priority Claimable, 0; the two counts have InProgress, 1, and
        // follow by displayOrder.
        Check("it stands first, then those under way", () => Rows.Take(3).Select(row => row.Data.id).SequenceEqual(
            [AchievementIds.FIRST_BATTLE_WIN, AchievementIds.BATTLE_COUNT_30, AchievementIds.BATTLE_COUNT_100]));
        Picture("reached");
        Step("claim it", () => Tap(Rows[0].claimBtn));
        Pause(0.3f);
        Check("it is paid and done", () => InventoryLocalService.CountOf(Currencies.OpenGemOid) == 1 && Rows[0].statusText.Text == "已完成");
        // The claimable count is the last thing in the summary, so the end of the markup is enough
        // to test it.
        Check("nothing is left to claim", () => Wall.achievementCtrl.summaryText.Text.EndsWith(">0</color>"));
        Picture("claimed");
        Step("only what is done", () => Tap(Wall.achievementCtrl.showOnlyUnlockedToggle));
        Check("one row is left", () => Rows.Count == 1);
        Pause(3);
        // By now the unlock toast has slid out and destroyed itself, so any toast found here would
        // be one for progress.
        Check("no step was announced", () => Toast == null);
    }

    private void MeetAndBeat()
    {
        Step("turn to the catalog", () => Tap(CollectionUIPanelCtrl.CatalogTabName));
        Turn(CatalogTypeEnum.Monster);
        Check("no enemy has been met", () => Catalog.cardList.Count == 0 && Catalog.nothingTips.Active);
        Picture("no enemies");
        Step("meet one", () => CatalogService.MarkDiscovered(MetEnemy));
        // The unlock reloads the open page, and the new cards then start their reveals.
        Step("beat another", () => CatalogService.Unlock(BeatenEnemy));
        // Must come before the pause: the beaten enemy is unlocked already, but its card keeps the
        // sealed look until its reveal has run.
        Check("both are sealed at first", () => Card(MetEnemy).lockIcon.Active && Card(BeatenEnemy).lockIcon.Active);
        Pause(1.5f);
        Check("one seal has broken", () => Card(MetEnemy).lockIcon.Active && !Card(BeatenEnemy).lockIcon.Active);
        // Covers both scopes, as the beaten enemy must be marked as discovered too, though it only
        // showed the breaking seal.
        Check("neither is revealed again", () => !NewEntrySeenStore.IsUnseen(NewEntryScopes.Catalog, $"{BeatenEnemy}")
            && Catalog.cardList.TrueForAll(card => !NewEntrySeenStore.IsUnseen(NewEntryScopes.CatalogDiscovered, $"{card.Entry.oid}")));
        Step("hold the beaten one", () => Hold(Card(BeatenEnemy)));
        Check("it explains itself", () => UiPresentTool.CurrentInfoPanelRect != null);
        Picture("held");
        Step("let go", LetGo);
        // The same tap on both cards: the one only met must answer with "???", the beaten one with
        // its name.
        foreach ((int oid, bool isKnown) in new[] { (MetEnemy, false), (BeatenEnemy, true) })
        {
            // The card is looked up inside the step, since a reload destroys the old cards and
            // makes new ones.
            Step("tap a card", () => Tap(Card(oid)));
            Pause(0.4f);
            Check("only a beaten enemy is named",
                () => Catalog.detailPopup.titleText.Text == (isKnown ? Card(oid).Entry.entry.name : "???"));
            Picture(isKnown ? "detail" : "sealed detail");
            Step("put it back", () => Tap(CatalogDetailPopup.CloseName));
        }
    }

    private void Turn(CatalogTypeEnum type)
    {
        // Uses the object name that CatalogTypeButtonScript.AddTo gives its button.
        Step($"turn to {type}", () => Tap($"{type}Page"));
        Pause(1);
    }

    private void Close()
    {
        Step("close it", () => Tap("Close"));
        // The panel must be gone and the world unblocked, or the next EnterTown or OpenPanel would
        // start from a covered town.
        Check("the town can be reached", () => Wall == null && !World.IsBlocked);
    }
}
