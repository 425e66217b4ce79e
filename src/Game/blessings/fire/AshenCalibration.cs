/*
 * Starts with a stored multiplier bonus of 0.1 and grows it by 0.01 for a used mark that settles
 * at 2 or less.
 */
namespace Game;

/// <summary>小火慢炖</summary>
public sealed class AshenCalibration() : StoredBonusBlessing("currentBonus", BaseBonus)
{
    private const float BaseBonus = 0.1f;
    private const float Step = 0.01f;
    private const int HighestValue = 2;

    public override string GetDescription() =>
        $"攻击倍率{Times(1 + StoredBonus)}。攻击时，每使用{Number(1)}个结算数值≤{HighestValue}的刻印，前述倍率{FactorChange(Step)}。";

    protected override void Listen(BlessingHooks on) => on.MarkUsed(OnSlotMarkProcessed);

    /// <summary>
    /// IsNumbered is asked first, so the settlement value of a mark without a number is not read.
    /// </summary>
    private Task OnSlotMarkProcessed(MistNumber mark, DamageContext _) =>
        mark.IsNumbered && mark.SettlementValue <= HighestValue ? GrowAsync(Step) : Task.CompletedTask;
}
