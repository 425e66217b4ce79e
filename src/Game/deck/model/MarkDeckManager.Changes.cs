using System.Diagnostics.CodeAnalysis;

namespace KelmoroScript.DeckSystem;

// Marks that change, join the run, leave it or are overloaded.
public sealed partial class MarkDeckManager
{
    public int RestorableOverloadedCount => GetRestorableOverloadedMarks().Count;

    /// <summary>Some overloaded mark is still in the hand or in a slot.</summary>
    public bool HasPendingOverloadedMarks => overloadZone.Any(IsInPlay);

    /// <summary>A copy from the piles where there is one, else the run's own.</summary>
    public MarkEntity? FindMarkByUid(int markUid) => Find(markUid, TrackedLists);

    public bool TryUpdateMarkAttributes(
        int markUid, IEnumerable<NumberType>? numberTypes, ColorType colorType, NumberEffect numberEffect, int markNumber,
        [NotNullWhen(true)] out MarkEntity? updatedMark)
    {
        updatedMark = FindMarkByUid(markUid) is { } found && MarkModificationPolicy.CanModify(found) ? found : null;
        if (updatedMark is null)
            return false;
        List<NumberType> types = NumberTypeSemantics.Normalize(numberTypes);
        foreach (MarkEntity mark in TrackedLists.SelectMany(list => list).Where(mark => mark.uid == markUid))
        {
            mark.numberType = [.. types];
            mark.colorType = colorType;
            mark.numberEffect = numberEffect;
            mark.markNumber = markNumber;
        }
        return true;
    }

    /// <summary>Adds a mark to the run and to the draw pile: anywhere in it, or on top.</summary>
    public void AddSessionMark(MarkEntity markEntity, bool shuffleInto)
    {
        PermanentlyRemoveFromRun(markEntity.uid);
        runMarks.Add(markEntity.Copy());
        drawPile.Insert(shuffleInto ? Chance.Rules.Range(0, drawPile.Count + 1) : drawPile.Count, markEntity.Copy());
    }

    public bool PermanentlyRemoveFromRun(int markUid)
    {
        originalHand.RemoveAll(mark => mark?.uid == markUid);
        return Remove(markUid, TrackedLists);
    }

    public void SetAllMarksVisibility(bool visible)
    {
        foreach (MarkEntity mark in drawPile.Concat(hand).Concat(discardPile))
            mark.isVisible = visible;
    }

    public void SetDrawPileVisibility(bool visible) => drawPile.ForEach(mark => mark.isVisible = visible);

    public bool MoveToOverloadZone(int markUid)
    {
        if (IsOverloaded(markUid))
        {
            Warn($"刻印 UID={markUid} 已在过载区");
            return false;
        }
        if (Find(markUid, hand, equipped, drawPile, discardPile) is not { } mark)
        {
            Warn($"未找到刻印 UID={markUid}");
            return false;
        }
        overloadZone.Add(mark);
        return true;
    }

    /// <summary>For a room that goes on after a restart: what was overloaded in its earlier fights stays out of play.</summary>
    public void PutBackIntoOverloadZone(IReadOnlyCollection<int> markUids)
    {
        overloadZone.AddRange(drawPile.FindAll(mark => markUids.Contains(mark.uid)));
        drawPile.RemoveAll(overloadZone.Contains);
    }

    public bool IsOverloaded(int markUid) => Find(markUid, overloadZone) is not null;

    /// <summary>Whether the mark lies in the draw pile, the discard pile, the hand or a slot.</summary>
    public bool IsInPiles(int markUid) => Find(markUid, hand, equipped, drawPile, discardPile) is not null;

    public HashSet<int> GetPendingMarkUids() => [.. hand.Concat(equipped).Select(mark => mark.uid)];

    public List<MarkEntity> GetRestorableOverloadedMarks() => overloadZone.FindAll(mark => !IsInPlay(mark));

    /// <summary>Shuffles the overloaded marks that are out of play back into the draw pile, and tells how many they were.</summary>
    public int RestoreFinalizedOverloadedMarksToDrawPile()
    {
        List<MarkEntity> restored = GetRestorableOverloadedMarks();
        if (restored.Count == 0)
            return 0;
        foreach (MarkEntity mark in restored)
            Remove(mark.uid, overloadZone, drawPile, discardPile);
        drawPile.AddRange(restored);
        ShuffleDrawPile();
        return restored.Count;
    }

    private bool IsInPlay(MarkEntity mark) => Find(mark.uid, hand, equipped) is not null;
}
