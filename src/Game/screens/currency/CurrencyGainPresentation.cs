namespace Game;

/// <summary>
/// One gain that a counter holds back until its icons have arrived. Capture the amount before the balance changes, and complete it
/// when they land. The empty handle does nothing.
/// </summary>
public readonly struct CurrencyGainPresentation(CurrencyCounterFeedbackView? counter, long id, int itemOid) : IDisposable
{
    public int ItemOid => itemOid;

    public bool IsValid => counter != null;

    private CurrencyBalancePresentationState? Ledger => counter != null ? counter.Ledger : null;

    public static CurrencyGainPresentation Begin(int itemOid, int expectedAmount) =>
        BattleViews.Screen is { } screen ? screen.BeginCurrencyGainPresentation(itemOid, expectedAmount) : default;

    /// <summary>For an amount that the run already owns: the counter drops back by it.</summary>
    public static CurrencyGainPresentation BeginApplied(int itemOid, int amount) =>
        BattleViews.Screen is { } screen ? screen.BeginAppliedCurrencyGainPresentation(itemOid, amount) : default;

    public void Capture(int amount) => Ledger?.Capture(id, amount);

    /// <summary>Nothing more will be captured.</summary>
    public void Seal() => Ledger?.Seal(id);

    public void Complete() => Ledger?.Complete(id);

    public void Dispose() => Complete();
}
