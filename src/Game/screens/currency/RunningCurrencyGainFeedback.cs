/*
 * Routes balances, held-back gains and arrival effects to the crystal or gold counter by item id.
 * While enabled it listens to the run's balance events and passes the rounded balance to the
 * counter's ledger, which takes off the gains that are still pending. BeginPresentation opens such
 * a gain and returns the handle that later completes it.
 */
namespace Game;

/// <summary>The counters of the run's crystals and gold, found by their items' ids. Any other id does nothing.</summary>
public sealed class RunningCurrencyGainFeedback : Component
{
    public CurrencyCounterFeedbackView crystalView = null!;
    public CurrencyCounterFeedbackView goldView = null!;

    public static RunningCurrencyGainFeedback AddTo(SceneObject page) =>
        page.Layer("Currencies").Add<RunningCurrencyGainFeedback>(counters =>
    {
        SceneObject row = counters.Object;
        counters.crystalView =
            CurrencyCounterFeedbackView.AddTo(row, "Crystals", 640, 52, Currencies.CrystalOid, Palette.Crystal, "#D4FFF8");
        counters.goldView = CurrencyCounterFeedbackView.AddTo(row, "Gold", 916, 52, Currencies.GoldOid, Palette.Gold, "#FFEDB0");
    });

    /// <summary>Drops all gains that are held back.</summary>
    public void SetBalances(int crystalBalance, int goldBalance)
    {
        crystalView.Ledger.Reset(crystalBalance);
        goldView.Ledger.Reset(goldBalance);
    }

    public void SetAuthoritativeBalance(int itemOid, int balance)
    {
        if (CounterOf(itemOid) is { } counter)
            counter.Ledger.SetAuthoritativeBalance(balance);
    }

    /// <summary>
    /// If the model already has the amount, the counter drops at once: a balance of 100 with 20
    /// applied shows 80 until the handle completes. Otherwise the gain starts at zero and the real
    /// amount comes through Capture; expectedAmount then only has to be above zero. An unknown id
    /// or no amount gives the empty handle.
    /// </summary>
    public CurrencyGainPresentation BeginPresentation(int itemOid, int expectedAmount, bool modelAlreadyApplied) =>
        expectedAmount > 0 && CounterOf(itemOid) is { } counter
            ? new(counter, modelAlreadyApplied ? counter.Ledger.BeginApplied(expectedAmount) : counter.Ledger.BeginCapture(), itemOid)
            : default;

    public void PlayArrivalFeedback(int itemOid, int balance)
    {
        // The balance goes first, so the number that pops is the new one.
        SetAuthoritativeBalance(itemOid, balance);
        PlayArrivalImpact(itemOid);
    }

    public void PlayArrivalImpact(int itemOid)
    {
        if (CounterOf(itemOid) is { } counter)
            counter.PlayArrivalImpact();
    }

    /// <summary>
    /// An unknown id gets this object's own position, so a flight still has a target.
    /// </summary>
    public Vector3 GetArrivalTargetPosition(int itemOid) =>
        CounterOf(itemOid) is { } counter ? counter.ArrivalTargetPosition : Object.Position;

    protected override void OnEnabled()
    {
        // Both subscriptions are undone in OnDisabled; the two lists must stay in step, or a
        // disabled object would still be called.
        GamePlayInfo.OnCrystalObtainAfter += HandleCrystalChangedAfter;
        GamePlayInfo.OnGoldObtain += HandleGoldChanged;
    }

    protected override void OnDisabled()
    {
        GamePlayInfo.OnCrystalObtainAfter -= HandleCrystalChangedAfter;
        GamePlayInfo.OnGoldObtain -= HandleGoldChanged;
    }

    /// <summary>
    /// Halves go to the even number: 2.5 becomes 2 and 3.5 becomes 4.
    /// </summary>
    private static int Rounded(float balance) => (int)MathF.Round(balance);

    private void HandleCrystalChangedAfter(DropType type, float balance, float change) =>
        SetAuthoritativeBalance(Currencies.CrystalOid, Rounded(balance));

    private void HandleGoldChanged(DropType type, float balance, float change) =>
        SetAuthoritativeBalance(Currencies.GoldOid, Rounded(balance));

    private CurrencyCounterFeedbackView? CounterOf(int itemOid) => itemOid switch
    {
        Currencies.CrystalOid => crystalView,
        Currencies.GoldOid => goldView,
        _ => null,
    };
}
