/*
 * Works out the number to show from the true balance and a table of pending gains, keyed by id. A
 * gain opens with BeginCapture and grows through Capture, or opens with its full amount through
 * BeginApplied; Complete removes it, and the number rises by what it held back. Listeners get the
 * result through Recalculated.
 */
namespace Game;

/// <summary>What a counter shows: the true balance less the gains that are still in the air.</summary>
public sealed class CurrencyBalancePresentationState
{
    private readonly Dictionary<long, PendingGain> pendingGains = [];
    private long lastId;

    /// <summary>With the balance to show.</summary>
    public event Action<int>? Recalculated;

    public int AuthoritativeBalance { get; private set; }

    public int DisplayBalance { get; private set; }

    public int PendingCount => pendingGains.Count;

    public void Reset(int balance)
    {
        // The id counter runs on, so a handle from before the reset can't touch a later gain.
        pendingGains.Clear();
        SetAuthoritativeBalance(balance);
    }

    public void SetAuthoritativeBalance(int balance)
    {
        AuthoritativeBalance = Math.Max(0, balance);
        Recalculate();
    }

    public long BeginCapture()
    {
        // Starts at zero and holds nothing back yet, so no recalculation is needed.
        pendingGains[++lastId] = default;
        return lastId;
    }

    public long BeginApplied(int amount)
    {
        pendingGains[++lastId] = new PendingGain(Math.Max(0, amount), IsSealed: true);
        Recalculate();
        return lastId;
    }

    /// <summary>Shows nothing by itself: the balance that it holds back is about to be reported.</summary>
    public void Capture(long id, int amount)
    {
        if (amount > 0 && pendingGains.TryGetValue(id, out PendingGain gain) && !gain.IsSealed)
            pendingGains[id] = gain with { CapturedAmount = gain.CapturedAmount + amount };
    }

    public void Seal(long id)
    {
        if (pendingGains.TryGetValue(id, out PendingGain gain))
            pendingGains[id] = gain with { IsSealed = true };
    }

    public void Complete(long id)
    {
        if (pendingGains.Remove(id))
            Recalculate();
    }

    private void Recalculate()
    {
        // With a balance of 100 and pending gains of 30 and 20 it shows 50.
        DisplayBalance = (int)Math.Max(0, AuthoritativeBalance - pendingGains.Values.Sum(gain => gain.CapturedAmount));
        Recalculated?.Invoke(DisplayBalance);
    }

    private readonly record struct PendingGain(long CapturedAmount, bool IsSealed);
}
