namespace Game;

/// <summary>One gain that a counter holds back until its icons have arrived. The empty handle does nothing.</summary>
public readonly struct CurrencyGainPresentation : IDisposable
{
    public const int CrystalOid = 300018;
    public const int GoldOid = 300019;

    // TODO: every handle is empty until the in-run screen has its counters.
    public static CurrencyGainPresentation Begin(int itemOid, int expectedAmount) => default;

    public void Capture(int amount) { }
    public void Seal() { }
    public void Complete() { }
    public void Dispose() => Complete();
}
