namespace KelmoroScript.DeckSystem;

/// <summary>
/// Where the player's marks lie during one room. The piles hold copies of the run's marks; an overloaded mark is listed in
/// the overload zone and stays in its pile as well until the round ends or a draw passes over it.
/// </summary>
public sealed partial class MarkDeckManager(MarkDeckConfig? config = null)
{
    private readonly MarkDeckConfig config = config ?? MarkDeckConfig.CreateDefault();

    // The top of the pile is the end of the list.
    private readonly List<MarkEntity> drawPile = [];
    private readonly List<MarkEntity> hand = [];
    private readonly List<MarkEntity> discardPile = [];
    private readonly List<MarkEntity> overloadZone = [];
    private readonly List<MarkEntity> equipped = [];

    // The hand by the places that its marks were dealt to, which they keep while they sit in a slot.
    private readonly List<MarkEntity?> originalHand = [];

    // The run model's own list: what is added or removed here joins or leaves the run.
    private List<MarkEntity> runMarks = [];

    public IReadOnlyList<MarkEntity> DrawPile => drawPile;
    public IReadOnlyList<MarkEntity> Hand => hand;
    public IReadOnlyList<MarkEntity> DiscardPile => discardPile;
    public IReadOnlyList<MarkEntity> OverloadZone => overloadZone;
    public IReadOnlyList<MarkEntity> EquippedSlots => equipped;
    public IReadOnlyList<MarkEntity> RunMarks => runMarks;

    public int DrawPileCount => drawPile.Count;
    public int HandCount => hand.Count;
    public int DiscardPileCount => discardPile.Count;
    public int OverloadZoneCount => overloadZone.Count;
    public int EquippedCount => equipped.Count;

    /// <summary>How many marks a round deals, if there are so many.</summary>
    public int HandSize => Math.Max(1, config.HandSize - MagicScentManager.Instance.GetEngravingSlotReduction());

    public int CurrentRefreshCount { get; private set; }
    public int MaxRefreshCount => config.DefaultRefreshCount;

    /// <summary>1 in the first round of a room.</summary>
    public int CurrentRound { get; private set; }

    /// <summary>Every list that holds marks, in the order in which a search goes through them.</summary>
    private List<MarkEntity>[] TrackedLists => [hand, equipped, drawPile, discardPile, overloadZone, runMarks];

    public void InitializeRoom(List<MarkEntity>? runMarks)
    {
        this.runMarks = runMarks ?? [];
        foreach (MarkEntity mark in this.runMarks)
            mark.numberType = NumberTypeSemantics.Normalize(mark.numberType);
        RebuildPiles();
        MarkDeckEvents.OnRoomInitialized?.Invoke(drawPile.Count);
    }

    public void ResetRoom()
    {
        RebuildPiles();
        MarkDeckEvents.OnRoomReset?.Invoke();
    }

    public void StartRound()
    {
        CurrentRound++;
        CurrentRefreshCount = config.DefaultRefreshCount;
        MoveAll(equipped, discardPile);
        MoveAll(hand, discardPile);
        DrawCards(HandSize);
        originalHand.Clear();
        originalHand.AddRange(hand);
        MarkDeckEvents.OnRoundStarted?.Invoke(CurrentRound);
    }

    public void EndRound()
    {
        EndRoundWithBoomCheck(new HashSet<int>());
        // Not before the marks of the slots lie among the others.
        SetAllMarksVisibility(true);
        overloadZone.ForEach(mark => mark.isVisible = true);
    }

    public void EndRoundWithBoomCheck(IReadOnlySet<int> boomedMarkUids)
    {
        List<MarkEntity> used = PutAway(equipped, boomedMarkUids);
        PutAway(hand, boomedMarkUids);
        MarkDeckEvents.OnRoundEnded?.Invoke(used);
    }

    /// <summary>Draws into the hand; fewer than asked when the piles run out or hold little but overloaded marks.</summary>
    public List<MarkEntity> DrawCards(int count)
    {
        List<MarkEntity> drawn = [];
        for (int attempts = overloadZone.Count + 3 * count; drawn.Count < count && attempts > 0; attempts--)
        {
            if (drawPile.Count == 0 && discardPile.Count == 0)
            {
                Warn("抽牌堆和弃牌堆都为空，无法继续抽牌");
                break;
            }
            if (drawPile.Count == 0)
                Shuffle();
            MarkEntity top = drawPile[^1];
            drawPile.RemoveAt(drawPile.Count - 1);
            if (IsOverloaded(top.uid))
                discardPile.Add(top);
            else
                drawn.Add(top);
        }
        hand.AddRange(drawn);
        MarkDeckEvents.OnCardsDrawn?.Invoke([.. drawn]);
        return drawn;
    }

    /// <summary>Shuffles the discard pile into the draw pile.</summary>
    public void Shuffle()
    {
        if (discardPile.Count == 0)
        {
            Warn("弃牌堆为空，无法洗牌");
            return;
        }
        MoveAll(discardPile, drawPile);
        ShuffleDrawPile();
    }

    private void ShuffleDrawPile()
    {
        Chance.Rules.Shuffle(drawPile);
        MarkDeckEvents.OnShuffled?.Invoke(drawPile.Count);
    }

    private void RebuildPiles()
    {
        foreach (List<MarkEntity> pile in new[] { drawPile, hand, discardPile, overloadZone, equipped })
            pile.Clear();
        originalHand.Clear();
        drawPile.AddRange(runMarks.Select(mark => mark.Copy()));
        Chance.Rules.Shuffle(drawPile);
        CurrentRound = 0;
    }

    /// <summary>Empties the hand or the slots, and answers with the marks that went to the discard pile.</summary>
    private List<MarkEntity> PutAway(List<MarkEntity> marks, IReadOnlySet<int> boomedMarkUids)
    {
        List<MarkEntity> discarded = [];
        foreach (MarkEntity mark in marks)
        {
            if (boomedMarkUids.Contains(mark.uid) && !IsOverloaded(mark.uid))
                overloadZone.Add(mark);
            if (IsOverloaded(mark.uid))
                MarkDeckEvents.OnCardOverloaded?.Invoke(mark);
            else
                discarded.Add(mark);
        }
        discardPile.AddRange(discarded);
        marks.Clear();
        return discarded;
    }

    private static void MoveAll(List<MarkEntity> from, List<MarkEntity> to)
    {
        to.AddRange(from);
        from.Clear();
    }

    private static MarkEntity? Find(int uid, params ReadOnlySpan<List<MarkEntity>> lists)
    {
        foreach (List<MarkEntity> list in lists)
        {
            foreach (MarkEntity mark in list)
            {
                if (mark.uid == uid)
                    return mark;
            }
        }
        return null;
    }

    private static bool Remove(int uid, params ReadOnlySpan<List<MarkEntity>> lists)
    {
        int removed = 0;
        foreach (List<MarkEntity> list in lists)
            removed += list.RemoveAll(mark => mark.uid == uid);
        return removed > 0;
    }

    private static void Warn(string text) => Log.Warning("[MarkDeckManager] " + text);
}
