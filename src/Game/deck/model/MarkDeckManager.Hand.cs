namespace KelmoroScript.DeckSystem;

// Marks going between the hand and the slots, and refreshes.
public sealed partial class MarkDeckManager
{
    public bool SyncEquipFromWeapon(int markUid)
    {
        if (Find(markUid, hand) is { } mark)
        {
            hand.Remove(mark);
            equipped.Add(mark);
        }
        else if (Find(markUid, equipped) is null)
        {
            Warn($"未找到刻印进行同步: UID={markUid}");
            return false;
        }
        return true;
    }

    public bool SyncUnequipFromWeapon(int markUid)
    {
        if (Find(markUid, equipped) is { } mark)
        {
            equipped.Remove(mark);
            InsertHandCardAtOriginalPosition(mark);
        }
        else if (Find(markUid, hand) is null)
        {
            Warn($"未找到刻印进行卸下同步: UID={markUid}");
            return false;
        }
        return true;
    }

    /// <summary>
    /// Discards the chosen marks of the hand and draws others for their places. There are more positions than new marks
    /// when the draw falls short.
    /// </summary>
    public async Task<HandRefresh> RefreshHandSelective(IEnumerable<int>? markUidsToRefresh, bool consumeEnergy)
    {
        HashSet<int> chosen = [.. markUidsToRefresh ?? []];
        if (consumeEnergy)
        {
            if (CurrentRefreshCount < 1)
            {
                Warn("刷新次数已用尽");
                return HandRefresh.Refused;
            }
            await BattleController.ConsumeEnergyByContainer(1);
            CurrentRefreshCount--;
        }
        if (chosen.Count == 0)
        {
            Warn("没有指定要刷新的手牌");
            return HandRefresh.Refused;
        }

        List<int> positions = DiscardFromHand(chosen);
        List<MarkEntity> drawn = positions.Count > 0 ? DrawCards(positions.Count) : [];
        for (int i = 0; i < positions.Count; i++)
            originalHand[positions[i]] = drawn.ElementAtOrDefault(i);
        MarkDeckEvents.OnHandRefreshed?.Invoke([.. hand], CurrentRefreshCount);
        return new HandRefresh(true, drawn, positions);
    }

    /// <summary>Answers with the places that have become free.</summary>
    private List<int> DiscardFromHand(HashSet<int> chosen)
    {
        List<int> positions = [];
        for (int i = 0; i < hand.Count; i++)
        {
            if (!chosen.Contains(hand[i].uid))
                continue;
            int dealtTo = FindOriginalHandIndex(hand[i].uid);
            int position = ReserveUniqueRefreshPosition(dealtTo >= 0 ? dealtTo : i, positions);
            if (dealtTo < 0)
                Warn($"未找到刻印 UID={hand[i].uid} 的原始位置，使用当前手牌位置 {position}");
            while (originalHand.Count <= position)
                originalHand.Add(null);
            discardPile.Add(hand[i]);
        }
        hand.RemoveAll(mark => chosen.Contains(mark.uid));
        return positions;
    }

    /// <summary>The first free place from the preferred one on, going round.</summary>
    private int ReserveUniqueRefreshPosition(int preferredPos, List<int> usedPositions)
    {
        int limit = Math.Max(hand.Count, originalHand.Count);
        int position = Enumerable.Range(preferredPos, limit).Select(place => place % limit)
            .FirstOrDefault(place => !usedPositions.Contains(place), limit);
        usedPositions.Add(position);
        return position;
    }

    /// <summary>A mark that comes back from a slot returns between the neighbours it was dealt with.</summary>
    private void InsertHandCardAtOriginalPosition(MarkEntity mark)
    {
        int dealtTo = FindOriginalHandIndex(mark.uid);
        int before = hand.FindLastIndex(other => FindOriginalHandIndex(other.uid) is >= 0 and var place && place < dealtTo);
        hand.Insert(dealtTo < 0 ? hand.Count : before + 1, mark);
    }

    private int FindOriginalHandIndex(int markUid) => originalHand.FindIndex(mark => mark?.uid == markUid);
}
