namespace KelmoroScript.DeckSystem;

/// <summary>What happens to the deck, for whoever wants to know. Lists are copies that a listener may keep.</summary>
public static class MarkDeckEvents
{
    private static readonly GameLocal<Listeners> listeners = new(() => new Listeners());

    private static Listeners All => listeners.Value;

    /// <summary>With the size of the draw pile.</summary>
    public static Action<int>? OnRoomInitialized { get => All.RoomInitialized; set => All.RoomInitialized = value; }

    public static Action? OnRoomReset { get => All.RoomReset; set => All.RoomReset = value; }

    /// <summary>With the number of the round.</summary>
    public static Action<int>? OnRoundStarted { get => All.RoundStarted; set => All.RoundStarted = value; }

    /// <summary>With the marks that went from the slots to the discard pile.</summary>
    public static Action<List<MarkEntity>>? OnRoundEnded { get => All.RoundEnded; set => All.RoundEnded = value; }

    public static Action<List<MarkEntity>>? OnCardsDrawn { get => All.CardsDrawn; set => All.CardsDrawn = value; }

    /// <summary>With the size of the draw pile.</summary>
    public static Action<int>? OnShuffled { get => All.Shuffled; set => All.Shuffled = value; }

    /// <summary>With the new hand and the refreshes left.</summary>
    public static Action<List<MarkEntity>, int>? OnHandRefreshed { get => All.HandRefreshed; set => All.HandRefreshed = value; }

    public static Action<MarkEntity, int>? OnCardEquipped { get => All.CardEquipped; set => All.CardEquipped = value; }

    public static Action<MarkEntity>? OnCardUnequipped { get => All.CardUnequipped; set => All.CardUnequipped = value; }

    public static Action<MarkEntity>? OnCardConfirmed { get => All.CardConfirmed; set => All.CardConfirmed = value; }

    /// <summary>At the end of the round, for each mark that stays in the overload zone.</summary>
    public static Action<MarkEntity>? OnCardOverloaded { get => All.CardOverloaded; set => All.CardOverloaded = value; }

    /// <summary>A mark has left the run; the position is where a reward should fly from.</summary>
    public static event Func<MarkLifecycleResult, Vector3?, Task>? MarkPermanentlyRemoved
    {
        add => All.PermanentlyRemoved += value;
        remove => All.PermanentlyRemoved -= value;
    }

    /// <summary>Awaits the handlers in turn; one that fails does not keep the others from their reward.</summary>
    public static async Task PublishMarkPermanentlyRemovedAsync(MarkLifecycleResult result, Vector3? position = null)
    {
        foreach (Func<MarkLifecycleResult, Vector3?, Task> handler in Delegate.EnumerateInvocationList(All.PermanentlyRemoved))
        {
            try
            {
                await handler(result, position);
            }
            catch (Exception failure)
            {
                Log.Error("[MarkDeckEvents] MarkPermanentlyRemoved handler failed", failure);
            }
        }
    }

    public static void ClearAllSubscriptions() => listeners.Value = new Listeners();

    private sealed class Listeners
    {
        public Action<int>? RoomInitialized;
        public Action? RoomReset;
        public Action<int>? RoundStarted;
        public Action<List<MarkEntity>>? RoundEnded;
        public Action<List<MarkEntity>>? CardsDrawn;
        public Action<int>? Shuffled;
        public Action<List<MarkEntity>, int>? HandRefreshed;
        public Action<MarkEntity, int>? CardEquipped;
        public Action<MarkEntity>? CardUnequipped;
        public Action<MarkEntity>? CardConfirmed;
        public Action<MarkEntity>? CardOverloaded;
        public Func<MarkLifecycleResult, Vector3?, Task>? PermanentlyRemoved;
    }
}
