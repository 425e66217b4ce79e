/*
 * Starts with a stored multiplier bonus of 0.05 and has the base class grow it by another 0.05 for
 * a used mark that has an effect. A mark without one changes nothing.
 */
namespace Game;

/// <summary>乱印成诗</summary>
public sealed class ChaosEnd() : StoredBonusBlessing("multiplier", BaseBonus)
{
    private const float BaseBonus = 0.05f;
    private const float Step = 0.05f;

    public override string GetDescription() =>
        $"攻击倍率{Times(1 + StoredBonus)}。攻击时，每使用{Number(1)}个带有效果的刻印，前述倍率{FactorChange(Step)}。";

    protected override void Listen(BlessingHooks on) => on.MarkUsed(OnSlotMarkProcessed);

    private Task OnSlotMarkProcessed(MistNumber mark, DamageContext _) => mark.HasEffect ? GrowAsync(Step) : Task.CompletedTask;
}
