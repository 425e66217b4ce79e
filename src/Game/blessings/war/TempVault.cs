/*
 * Pays 300 crystals at the start and takes 600 once 20 marks have been used in attacks. Two stored
 * values carry the state: whether the loan was paid, and how many marks were used. The count stops
 * at 20, which marks the blessing as spent and keeps later attacks from taking the debt again.
 */
namespace Game;

/// <summary>驴打滚</summary>
public sealed class TempVault : HookedBlessing
{
    private const string ParamRemainDateKey = "remainDate";
    private const string ParamAwardedKey = "awarded";
    private const int Threshold = 20;
    private const int Loan = 300;
    private const int Debt = 600;

    protected override (int Done, int Needed) Progress => (UsedMarks, Threshold);

    protected override bool IsSpent => UsedMarks >= Threshold;

    private int UsedMarks => GetParam(ParamRemainDateKey, 0);

    public override string GetDescription() =>
        $"奇物水晶+{Loan}；攻击中累计使用{Number(Threshold)}个刻印后，奇物水晶{Signed(-Debt)}并失效。当前：{OutOf(UsedMarks, Threshold)}。";

    protected override void PrepareParams() => SetParam(ParamRemainDateKey, UsedMarks);

    protected override void Listen(BlessingHooks on) => on.Attack(OnSoulRelease);

    // The loan is noted in the same moment as the balance, so that no save holds one without the other.
    protected override Task BeginAsync() => GetParam(ParamAwardedKey, 0) == 0
        ? CrystalGainPresenter.GainNormalFromBuffAsync(Loan, OwnerBuff, onApplied: _ => SetParam(ParamAwardedKey, 1))
        : Task.CompletedTask;

    private Task OnSoulRelease(Dictionary<int, MistNumber> slots)
    {
        if (IsSpent)
            return Task.CompletedTask;
        // With 19 used and 3 in this attack, 20 is stored, so the check below lets this one attack
        // through to the debt.
        Store(ParamRemainDateKey, Math.Min(UsedMarks + slots.Used(), Threshold));
        if (!IsSpent)
            return Task.CompletedTask;
        Bag.LostCrystal(Debt);
        return Say(BuffEffectType.CrystalAddition, -Debt);
    }
}
