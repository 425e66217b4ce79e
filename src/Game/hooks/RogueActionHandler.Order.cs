/*
 * Works out where a callback stands among the others and keeps plain callback lists in that order.
 * OwnerOf finds the blessing through the callback's target, and the resolvers turn it into an
 * order or an id. Callbacks with equal order fall back on a registration number, which
 * TrackPriorityAction gives out. A list is sorted at each addition, so ResortPriorityActions has
 * to run once the blessings' order has changed.
 */
namespace RogueFramework;

// Which blessing owns a callback, and the lists that are kept sorted by it.
public sealed partial class RogueActionHandler
{
    /// <summary>Asks the owner anew at every call. Null for a callback of anything but an effect or a tag.</summary>
    public static Func<int>? ResolveBuffOrderProvider(Delegate? callback) =>
        OwnerOf(callback) is { } owner ? () => owner()?.RuntimeOrder ?? RogueBuffBase.Unordered : null;

    /// <inheritdoc cref="ResolveBuffOrderProvider"/>
    public static Func<long>? ResolveBuffIdProvider(Delegate? callback) =>
        OwnerOf(callback) is { } owner ? () => owner()?.InstanceId ?? 0 : null;

    public static int ResolveBuffOrder(Delegate? callback) => ResolveBuffOrderProvider(callback)?.Invoke() ?? RogueBuffBase.Unordered;

    public static void TrackPriorityAction(Delegate? callback)
    {
        // The counter moves on only for a new callback, so adding one again keeps its old number.
        if (callback is not null && priorityActionSequences.Value.TryAdd(callback, nextPriorityActionSequence.Value))
            nextPriorityActionSequence.Value++;
    }

    /// <summary>
    /// A callback without a number goes behind the numbered ones of the same order.
    /// </summary>
    public static long ResolvePriorityActionSequence(Delegate callback) =>
        priorityActionSequences.Value.GetValueOrDefault(callback, long.MaxValue);

    public static void AddPriorityFunc<T>(List<T>? callbacks, T? callback) where T : Delegate
    {
        if (callbacks is null || callback is null)
            return;
        // The number must exist before the sort below reads it.
        TrackPriorityAction(callback);
        if (!callbacks.Contains(callback))
            callbacks.Add(callback);
        SortPriorityFuncs(callbacks);
    }

    public static void RemovePriorityFunc<T>(List<T>? callbacks, T? callback) where T : Delegate
    {
        if (callback is null)
            return;
        callbacks?.Remove(callback);
        // The number goes too, even if the list is null, so a callback added again later stands
        // behind its equals.
        priorityActionSequences.Value.Remove(callback);
    }

    public static void SortPriorityFuncs<T>(List<T> callbacks) where T : Delegate
    {
        // List.Sort does not keep equal items in place, hence the second value. For example (0, 5)
        // comes before (2, 1), and a callback without an owner, at int.MaxValue, comes after both.
        callbacks.Sort((one, other) => Place(one).CompareTo(Place(other)));

        static (int, long) Place(T callback) => (ResolveBuffOrder(callback), ResolvePriorityActionSequence(callback));
    }

    public static void ResetPriorityActionSequences()
    {
        // Table and counter are reset together, or new numbers could clash with old ones.
        priorityActionSequences.Value.Clear();
        nextPriorityActionSequence.Value = 0;
    }

    /// <summary>After the blessings have changed places. Pools need no such call: they sort at every raise.</summary>
    public void ResortPriorityActions()
    {
        if (PlayerStatusController.InstanceOrNull is { } player)
            SortPriorityFuncs(player.HealthChangeCallbacks);
        if (DungeonInventoryManager.InstanceOrNull is { } bag)
            bag.ResortCrystalGainCallbacks();
    }

    /// <summary>
    /// Returns a function, not the blessing, so that an owner linked after registration is still
    /// found.
    /// </summary>
    private static Func<RogueBuffBase?>? OwnerOf(Delegate? callback) => callback?.Target switch
    {
        RogueLogic effect => () => effect.OwnerBuff,
        RogueTagBasic tag => () => tag.OwnerBuff,
        _ => null,
    };
}
