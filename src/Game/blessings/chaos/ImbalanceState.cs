/*
 * Stores a multiplier bonus that rises by 0.05 for a mark of a most used colour and falls by 0.05
 * for another.
 */
namespace Game;

/// <summary>偏心眼</summary>
public sealed class ImbalanceState() : StoredBonusBlessing("multiplier", 0)
{
    private const float Step = 0.05f;

    public override string GetDescription() =>
        $"攻击倍率{Times(1 + StoredBonus)}。攻击时，每使用{Number(1)}个刻印：颜色为当前最常用时，前述倍率{FactorChange(Step)}；"
        + $"否则{FactorChange(-Step)}，最低{Times(1)}。当前最常用颜色：{ColorUse.GetMostColorText()}。";

    protected override void Listen(BlessingHooks on) => on.MarkUsed(OnSlotMarkProcessed);

    /// <summary>
    /// The mark is judged without its own use: with red at 3 and blue at 2, a blue mark still
    /// lowers the bonus, though it brings a tie.
    /// </summary>
    private Task OnSlotMarkProcessed(MistNumber mark, DamageContext _) => GrowAsync(ColorUse.WasMostUsed(mark.colorType) ? Step : -Step);
}
