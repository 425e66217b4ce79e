namespace DungeonInventorySystem;

// The way of crystals into the purse, past the blessings that have a say in it. A callback that fails ends the gain where it is.
public sealed partial class DungeonInventoryManager
{
    /// <summary>A gain that callbacks may rewrite or cancel.</summary>
    /// <param name="onApplied">Told what is left of it, just before it is added.</param>
    public async Task obtainCrystal(int num, Action<int>? onApplied = null, CrystalGainContext context = default)
    {
        if (num < 1)
            return;
        context = EnsureTransactionId(context);
        foreach (Func<int, Task<int>> rewrite in normalCrystalGainCallbacks.For(context))
        {
            num = await rewrite(num);
            if (num < 1)
                return;
        }
        AddCrystals(num, onApplied);
        foreach (Func<int, Task> applied in normalCrystalAppliedCallbacks.For(context))
            await applied(num);
    }

    /// <summary>A bonus. It is never rewritten, so one that is given for a gain can't feed itself.</summary>
    public async Task obtainExtraCrystal(int num, Action<int>? onApplied = null, CrystalGainContext context = default)
    {
        if (num < 1)
            return;
        context = EnsureTransactionId(context);
        foreach (Func<int, Task> observer in extraCrystalGainObservers.For(context))
            await observer(num);
        AddCrystals(num, onApplied);
    }

    public void LostCrystal(int num) => Run.ApplyCrystalDelta(-Math.Max(0, num));

    /// <summary>Gives back what was paid; no blessing hears of it.</summary>
    public void RefundCrystal(int num) => Run.ApplyCrystalDelta(Math.Max(0, num));

    public void RestoreCrystalBalance(int value) => Run.RestoreCrystalBalance(value);

    public void obtainGold(int num, Action<int>? onApplied = null)
    {
        Guard.Run(onApplied, num);
        Run.GoldCount += num;
    }

    public void obtainExtraGold(int num) => obtainGold(num);

    public CrystalGainContext EnsureTransactionId(CrystalGainContext context) =>
        context.TransactionId > 0 ? context : context with { TransactionId = ++nextCrystalTransactionId };

    public void RegisterNormalCrystalGain(
        Func<int, Task<int>> callback, Func<int>? orderProvider = null, Func<long>? ownerBuffIdProvider = null) =>
        normalCrystalGainCallbacks.Register(callback, orderProvider, ownerBuffIdProvider);

    public void RegisterExtraCrystalGainObserver(
        Func<int, Task> callback, Func<int>? orderProvider = null, Func<long>? ownerBuffIdProvider = null) =>
        extraCrystalGainObservers.Register(callback, orderProvider, ownerBuffIdProvider);

    public void RegisterNormalCrystalApplied(
        Func<int, Task> callback, Func<int>? orderProvider = null, Func<long>? ownerBuffIdProvider = null) =>
        normalCrystalAppliedCallbacks.Register(callback, orderProvider, ownerBuffIdProvider);

    public void UnregisterNormalCrystalGain(Func<int, Task<int>> callback) => normalCrystalGainCallbacks.Unregister(callback);

    public void UnregisterExtraCrystalGainObserver(Func<int, Task> callback) => extraCrystalGainObservers.Unregister(callback);

    public void UnregisterNormalCrystalApplied(Func<int, Task> callback) => normalCrystalAppliedCallbacks.Unregister(callback);

    public void ResortCrystalGainCallbacks()
    {
        normalCrystalGainCallbacks.Sort();
        extraCrystalGainObservers.Sort();
        normalCrystalAppliedCallbacks.Sort();
    }

    private static void AddCrystals(int amount, Action<int>? onApplied)
    {
        Guard.Run(onApplied, amount);
        Run.ApplyCrystalDelta(amount);
    }
}
