using System.Diagnostics.CodeAnalysis;

namespace KelmoroScript.DeckSystem;

// The objects that stand for the hand's marks in the scene, and their places.
public sealed partial class MarkDeckService
{
    private const float HandRowY = -7.75f;

    /// <summary>How much of the way from one place to the next a mark fills when the places are too close for its full size.</summary>
    private const float CrowdedShare = 0.94f;

    /// <summary>Where marks lie when they are not rolled in.</summary>
    public static IReadOnlyList<Vector3> MarkPositions { get; } = [.. Enumerable.Range(-2, 5).Select(x => new Vector3(x, HandRowY, 0))];

    /// <summary>The objects of this round's hand in its order, those in slots too.</summary>
    public IReadOnlyList<SceneObject> GetCurrentMarks() => [.. markObjects.Where(mark => mark != null)!];

    public SceneObject? GetMarkObject(int markUid) =>
        markObjectsByUid.TryGetValue(markUid, out SceneObject? mark) && mark != null ? mark : null;

    public MistNumber? GetMistNumber(int markUid) => GetMarkObject(markUid) is { } mark ? mark.Get<MistNumber>() : null;

    public List<MistNumber> GetHandMistNumbers() => [.. MarksOf(markObjects).Where(mark => IsMarkInHand(mark.Object))];

    public List<MistNumber> GetEquippedMistNumbers() => [.. MarksOf(markObjects).Where(mark => !IsMarkInHand(mark.Object))];

    public static bool IsMarkInHand(SceneObject? mark) => mark != null && mark.Get<DraggableMarkCtrl>() is not { IsEquipped: true };

    public void AddMarkObject(int markUid, SceneObject mark)
    {
        if (markObjects.Count == 0)
            OriginalMarkScale = mark.LocalScale;
        SetMarkObjectAtPosition(markUid, mark, markObjects.Count);
    }

    public void SetMarkObjectAtPosition(int markUid, SceneObject mark, int position)
    {
        markObjectsByUid[markUid] = mark;
        if (position >= 0 && position < markObjects.Count)
            markObjects[position] = mark;
        else
            markObjects.Add(mark);
    }

    /// <summary>Forgets the mark's object without destroying it; the marks behind it move up by one place.</summary>
    public bool TryDetachMarkObject(int markUid, [NotNullWhen(true)] out SceneObject? mark)
    {
        if (!markObjectsByUid.Remove(markUid, out mark))
            return false;
        runtimeValues.ClearMark(markUid);
        markObjects.Remove(mark);
        hiddenByTutorial.Remove(mark);
        return true;
    }

    public bool RemoveMarkObject(int markUid)
    {
        if (!TryDetachMarkObject(markUid, out SceneObject? mark))
            return false;
        mark.Destroy();
        return true;
    }

    public async Task RemoveMarkObjectWithErosionAsync(int markUid)
    {
        if (!TryDetachMarkObject(markUid, out SceneObject? mark))
            return;
        // A finger that holds it must not put it into a slot while it dissolves.
        if (mark.Get<DraggableMarkCtrl>() is { } drag)
            drag.Enabled = false;
        BattleViews.OnScreen(screen => screen.RefreshEnergyPreviewUi());
        await Guard.RunAsync(() => MarkErosionEffect.PlayDestroyAsync(this, mark));
        mark.Destroy();
    }

    /// <summary>Destroys the object at a place of the hand and leaves the place empty.</summary>
    public bool RemoveMarkObjectAtPosition(int position)
    {
        // By reference: the object may have been destroyed on its way into the bottle.
        SceneObject? mark = markObjects.ElementAtOrDefault(position);
        List<int> uids = [.. markObjectsByUid.Keys.Where(uid => ReferenceEquals(markObjectsByUid[uid], mark))];
        if (uids.Count == 0)
            return false;
        markObjects[position] = null;
        RemoveMarksByUids(uids);
        return true;
    }

    public void RemoveMarksByUids(IEnumerable<int>? markUids)
    {
        foreach (int uid in markUids ?? [])
            RemoveMarkObject(uid);
    }

    public void ClearManagedMarksForRespawn()
    {
        foreach (SceneObject mark in GetCurrentMarks())
            mark.Destroy();
        runtimeValues.ClearAll();
        markObjects.Clear();
        markObjectsByUid.Clear();
        hiddenByTutorial.Clear();
    }

    /// <summary>Sweeps the table when a mark is played directly, without the slots.</summary>
    public void ClearMarkWithDifference()
    {
        foreach (MarkBaseController choice in GetCurrentMarks().SelectMany(mark => mark.GetAll<MarkBaseController>()))
            choice.RemoveObject();
        ClearManagedMarksForRespawn();
        selectedMarkUids.Clear();
        defaultPositions = [];
    }

    public void DisableMarkClick()
    {
        foreach (BoxCollider collider in GetCurrentMarks().SelectMany(mark => mark.GetAll<BoxCollider>()))
            collider.Enabled = false;
    }

    /// <summary>The opening battle plays its first turns without the hand being seen.</summary>
    public void ApplyOpeningBattleMarkPresentation(bool hidden)
    {
        foreach (SceneObject mark in GetCurrentMarks())
        {
            if (hidden && !hiddenByTutorial.ContainsKey(mark))
                hiddenByTutorial[mark] = mark.GetAllInChildren<Component>(includeInactive: true)
                    .FindAll(part => part.Enabled && part is Visual or Collider or Canvas);
            if (hiddenByTutorial.TryGetValue(mark, out List<Component>? parts))
                parts.ForEach(part => part.Enabled = !hidden);
        }
        if (!hidden)
            hiddenByTutorial.Clear();
    }

    public static List<Vector3> BuildDefaultHandPositions(int count) =>
        [.. Enumerable.Range(0, Math.Max(0, count)).Select(i => MarkPositions[Math.Min(i, MarkPositions.Count - 1)])];

    /// <summary>The mark's place in the hand, without the lift of a selection.</summary>
    public bool TryGetHandDefaultPosition(int markUid, out Vector3 position)
    {
        int place = GetMarkObject(markUid) is { } mark ? markObjects.IndexOf(mark) : -1;
        position = defaultPositions.ElementAtOrDefault(place);
        return place >= 0 && place < defaultPositions.Count;
    }

    public void SyncMarkPosition(int markUid)
    {
        if (TryGetHandDefaultPosition(markUid, out Vector3 position) && GetMistNumber(markUid) is { } mark)
            mark.GlideTo(position + Vector3.UnitY * (IsMarkSelected(markUid) ? selectedLiftY : 0));
    }

    public void SyncAllMarkPositions()
    {
        foreach (MistNumber mark in GetHandMistNumbers())
            SyncMarkPosition(mark.uid);
    }

    public Vector3 GetPositionForArea(Area area) => MarkPositions[area switch { Area.Left => 0, Area.Right => 2, _ => 1 }];

    public Area GetAreaFromPosition(Vector3 position) => NearestPlace(position) switch
    {
        0 => Area.Left,
        1 => Area.Middle,
        2 => Area.Right,
        _ => Area.Other,
    };

    /// <summary>Shows which marks are selected, and draws them smaller where their places are close together.</summary>
    private void RefreshHandLooks()
    {
        float pitch = defaultPositions.Count > 1 ? Vector3.Distance(defaultPositions[0], defaultPositions[1]) : float.MaxValue;
        foreach (MistNumber mark in MarksOf(markObjects))
        {
            if (mark.Object.Get<DungeonDropNumberShow>() is not { } look)
                continue;
            look.ShowSelected(IsMarkSelected(mark.uid));
            look.pose.HandSize = MathF.Min(1, CrowdedShare * pitch / MarkPose.Diameter);
            if (mark.Object.Get<BoxCollider>() is { } touch)
                touch.Size = touch.Size with { X = MathF.Min(touch.Size.X, pitch) };
        }
    }

    private static int NearestPlace(Vector3 position) => MarkPositions.Index().MinBy(place => Vector3.Distance(place.Item, position)).Index;

    private static IEnumerable<MistNumber> MarksOf(IEnumerable<SceneObject?> objects) =>
        objects.Where(mark => mark != null).SelectMany(mark => mark!.GetAll<MistNumber>());

    private static WeaponSlotUICtrl? SlotHolding(int markUid) =>
        WeaponManager.InstanceOrNull is { } weapons ? weapons.GetSlotHolding(markUid) : null;
}
