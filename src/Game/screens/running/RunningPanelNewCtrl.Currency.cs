namespace Game;

// Crystals and gold on their way to the counters.
public sealed partial class RunningPanelNewCtrl
{
    public static int crystalNum => GamePlayInfo.CurrentOrNull?.CrystalCount ?? 0;

    public static int goldNum => GamePlayInfo.CurrentOrNull?.GoldCount ?? 0;

    public CurrencyGainPresentation BeginCurrencyGainPresentation(int itemOid, int expectedAmount) =>
        currencyGainFeedback.BeginPresentation(itemOid, expectedAmount, modelAlreadyApplied: false);

    public CurrencyGainPresentation BeginAppliedCurrencyGainPresentation(int itemOid, int amount) =>
        currencyGainFeedback.BeginPresentation(itemOid, amount, modelAlreadyApplied: true);

    public Vector3 GetCurrencyArrivalTargetPosition(int itemOid) => currencyGainFeedback.GetArrivalTargetPosition(itemOid);

    /// <summary>Pops the counter and leaves its number alone.</summary>
    public void PlayCurrencyArrivalImpact(int itemOid) => currencyGainFeedback.PlayArrivalImpact(itemOid);

    /// <summary>For a gain that was not held back: shows the run's balance and pops the counter.</summary>
    public void PlayCurrencyArrivalFeedback(int itemOid) =>
        currencyGainFeedback.PlayArrivalFeedback(itemOid, itemOid == Currencies.GoldOid ? goldNum : crystalNum);
}
