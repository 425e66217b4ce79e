/*
 * Keeps an attack bonus that grows with the red marks overloaded in each attack, with 0 and 0.7
 * handed to the base as its bounds.
 */
namespace Game;

/// <summary>炉膛越红</summary>
public sealed class LavaReservoir() : StoredBonusBlessing("currentMultiplier", BaseBonus, MaxBonus)
{
    private const float BaseBonus = 0;
    private const float Step = 0.05f;
    private const float MaxBonus = 0.7f;

    public override string GetDescription() =>
        $"攻击倍率{Times(1 + StoredBonus)}。{Term.OverloadAttack}每{Term.Overload}{Number(1)}个红色刻印，"
        + $"前述倍率{FactorChange(Step)}，最高{Times(1 + MaxBonus)}。";

    protected override void Listen(BlessingHooks on) => on.Attack(OnSoulRelease);

    /// <summary>
    /// Three overloaded red marks ask for 3 × 0.05 = 0.15, and none for 0.
    /// </summary>
    private Task OnSoulRelease(Dictionary<int, MistNumber> slots) => GrowAsync(Step * slots.Overloaded(ColorType.Red));
}
