/*
 * Carries out the player's changes to the hand: selecting marks, refreshing them and passing them
 * to and from weapon slots. A refresh takes two calls: RefreshHandSelective has DeckManager change
 * the deck and leaves input off after a success, then RefreshMarksAtPositions swaps the scene
 * objects and turns input on again, so the second must follow a successful first. Changes to the
 * selection end in ShowSelection, which renews the marks' looks and the refresh button.
 */
namespace KelmoroScript.DeckSystem;

// What the player does with the hand: selecting, refreshing, equipping.
public sealed partial class MarkDeckService
{
    private const float RefreshFlySeconds = 0.28f;
    private const float RefreshStaggerSeconds = 0.04f;

    public bool IsMarkSelected(int markUid) => selectedMarkUids.Contains(markUid);

    public IReadOnlySet<int> GetSelectedMarkUids() => selectedMarkUids;

    public void ToggleMarkSelection(int markUid)
    {
        if (GetMarkObject(markUid) == null)
        {
            Warn($"找不到刻印 {markUid}");
            return;
        }
        // Remove tells whether the uid was in the set, so one call both tests and unselects.
        bool wasSelected = selectedMarkUids.Remove(markUid);
        if (!wasSelected)
            selectedMarkUids.Add(markUid);
        Note(wasSelected ? $"取消选中刻印 {markUid}" : $"选中刻印 {markUid}");
        // Must follow the change of the set: the glide reads IsMarkSelected to choose between the
        // lifted and the flat place.
        SyncMarkPosition(markUid);
        ShowSelection();
    }

    /// <summary>
    /// Renews the looks but does not glide the mark down. If the mark stays in the hand its
    /// position needs a sync as well, as EndRoundAsync does after ClearSelection.
    /// </summary>
    public void RemoveFromSelection(int markUid)
    {
        selectedMarkUids.Remove(markUid);
        ShowSelection();
    }

    public void ClearSelection()
    {
        selectedMarkUids.Clear();
        ShowSelection();
    }

    /// <summary>
    /// Passes true whatever is selected, which also ends the lock that the refresh animation puts
    /// on the button.
    /// </summary>
    public void SyncRefreshButtonStateBySelection() => BattleViews.OnScreen(screen => screen.SetRefreshButtonInteractable(true));

    /// <summary>
    /// Refreshes marks in the deck. After a success the marks take no input until <see cref="RefreshMarksAtPositions"/>
    /// has brought the scene up to date.
    /// </summary>
    public async Task<HandRefresh> RefreshHandSelective(IEnumerable<int>? markUids, bool consumeEnergy)
    {
        // Starting from Refused lets the finally below give input back when the call to the deck
        // throws.
        HandRefresh refresh = HandRefresh.Refused;
        if (!IsInitialized)
            return refresh;
        // The caller may pass the live set from GetSelectedMarkUids; the copy keeps the request
        // unchanged across the await. Null becomes an empty list.
        List<int> chosen = [.. markUids ?? []];
        DraggableMarkCtrl.CancelActiveDrag();
        DraggableMarkCtrl.SetInteractionEnabled(false);
        try
        {
            refresh = await DeckManager.RefreshHandSelective(chosen, consumeEnergy);
        }
        finally
        {
            if (!refresh.Success)
                DraggableMarkCtrl.SetInteractionEnabled(true);
        }
        if (refresh.Success)
        {
            selectedMarkUids.ExceptWith(chosen);
            ShowSelection();
        }
        return refresh;
    }

    /// <summary>Clears the places and flies the new marks to them. Places for which no mark was drawn stay empty.</summary>
    public async Task RefreshMarksAtPositions(
        IReadOnlyList<MarkEntity>? newCards, IReadOnlyList<int>? positions, Vector3? spawnWorldPos = null)
    {
        List<SceneObject> spawned;
        try
        {
            // Fewer cards than places is valid: 2 cards for 3 places leave the third empty. 3
            // cards for 2 places are refused before anything is removed.
            if (newCards is null || positions is null || newCards.Count > positions.Count)
            {
                Warn("新手牌或位置数据无效");
                return;
            }
            spawned = await ReplaceMarkObjectsAsync(newCards, positions, spawnWorldPos ?? new Vector3(0, 3, 0));
        }
        finally
        {
            // Runs after a refusal or an exception too, as RefreshHandSelective may have left
            // input off. The generate actions come later, so input is already back while they run.
            DraggableMarkCtrl.SetInteractionEnabled(true);
            ShowSelection();
        }
        await InvokeGenerateMarkActionsForObjects(spawned);
        Note(IsHandHiddenByTutorial ? $"教程阶段跳过刷新刻印动画，刷新数量: {spawned.Count}" : $"按位置刷新刻印完成，刷新数量: {spawned.Count}");
    }

    /// <summary>Ends when no marks are on their way through the bottle: until then the hand on the table is not that of the deck.</summary>
    public static Task RefreshEndsAsync() => Time.Until(() => BattleViews.Screen is not { IsRefreshingHand: true });

    /// <summary>
    /// The mark leaves the selection before the deck answers, so it is unselected even when the
    /// result is false.
    /// </summary>
    public bool SyncEquipFromWeapon(int markUid)
    {
        if (!IsInitialized)
            return false;
        RemoveFromSelection(markUid);
        return DeckManager.SyncEquipFromWeapon(markUid);
    }

    public bool SyncUnequipFromWeapon(int markUid) => IsInitialized && DeckManager.SyncUnequipFromWeapon(markUid);

    /// <summary>For a mark that leaves the run: no lock holds it.</summary>
    public void TryUnequipMarkFromWeaponSlot(int markUid)
    {
        if (SlotHolding(markUid) is { } slot)
            slot.ReleaseMark();
    }

    private async Task<List<SceneObject>> ReplaceMarkObjectsAsync(
        IReadOnlyList<MarkEntity> newCards, IReadOnlyList<int> positions, Vector3 from)
    {
        // Read before the removal: without default positions PlaceOf takes the place from the old
        // object, which is gone afterwards.
        List<Vector3> targets = [.. positions.Select(PlaceOf)];
        foreach (int position in positions)
            RemoveMarkObjectAtPosition(position);

        List<SceneObject> spawned = await GameGenerateManager.Instance.SpawnMistNumberFromHand(newCards);
        // Card, object and place are matched by index, so the spawned objects must come in the
        // order of newCards. The emptied places kept their index, so the other marks do not shift.
        for (int i = 0; i < spawned.Count; i++)
            SetMarkObjectAtPosition(newCards[i].uid, spawned[i], positions[i]);
        PlayMarkBottleDrawAnimation();

        bool isHidden = IsHandHiddenByTutorial;
        if (!isHidden)
            await Guard.RunAsync(() => PlayRefreshMarksAnimationAsync(spawned, from, targets[..spawned.Count]));
        // The flight shrinks and spins the marks, and it may be skipped or fail; this sets the
        // exact place, rotation and scale in each case.
        FinalizeRefreshedMarks(spawned, targets);
        if (HandTrack is { } track)
            track.RegisterAndInitializeBalls(spawned, [.. positions.Take(spawned.Count)]);
        if (isHidden)
            ApplyOpeningBattleMarkPresentation(hidden: true);
        return spawned;
    }

    private void FinalizeRefreshedMarks(List<SceneObject> marks, List<Vector3> places)
    {
        foreach ((SceneObject mark, Vector3 place) in marks.Zip(places))
        {
            mark.Position = place;
            mark.LocalRotation = 0;
            mark.LocalScale = OriginalMarkScale;
        }
    }

    private void ShowSelection()
    {
        RefreshHandLooks();
        SyncRefreshButtonStateBySelection();
    }

    /// <summary>
    /// Clamps to the recorded places: with 5 of them, 7 gives the last and -1 the first. With none
    /// recorded, a place without a live object gives zero.
    /// </summary>
    private Vector3 PlaceOf(int position)
    {
        if (defaultPositions.Count > 0)
            return defaultPositions[Math.Clamp(position, 0, defaultPositions.Count - 1)];
        return markObjects.ElementAtOrDefault(position).IfAlive() is { } mark ? mark.Position : Vector3.Zero;
    }

    /// <summary>
    /// Switches off input and the refresh button without restoring them; the finally in
    /// RefreshMarksAtPositions does that.
    /// </summary>
    private Task PlayRefreshMarksAnimationAsync(List<SceneObject> marks, Vector3 from, List<Vector3> targets)
    {
        if (marks.Count == 0 || ObjectFlyAnimator.InstanceOrNull is not { } flights)
            return Task.CompletedTask;
        Note($"刷新手牌动画，新刻印数量: {marks.Count}");
        BattleViews.OnScreen(screen => screen.SetRefreshButtonInteractable(false));
        DraggableMarkCtrl.SetInteractionEnabled(false);

        var flight = new ObjectFlyConfig
        {
            duration = RefreshFlySeconds, pathType = FlyPathType.Bezier, bezierControlOffset = new Vector3(0, 0.9f, 0),
            enableRotation = true, rotationSpeed = 760, enableScale = true, startScale = new Vector2(0.3f),
        };
        return flights.MultiObjectFlyAnimationAsync(marks, from, targets, flight, RefreshStaggerSeconds);
    }
}
