/*
 * Grows the bonus that StoredBonusBlessing keeps and applies to attacks.
 */
namespace Game;

/// <summary>越劈越响</summary>
public sealed class BreakIronStar() : StoredBonusBlessing("multiplier", BaseMultiplier)
{
    private const float BaseMultiplier = 0.1f;
    private const float PerYellowElement = 0.05f;

    public override string GetDescription() =>
        $"攻击倍率{Times(1 + StoredBonus)}。{Term.OverloadAttack}每含{Number(1)}个雷元素，前述倍率{FactorChange(PerYellowElement)}。";

    protected override void Listen(BlessingHooks on) => on.Attack(OnSoulRelease);

    /// <summary>
    /// Three overloaded yellow marks add 0.15, so 0.1 becomes 0.25. Yellow marks that are not
    /// overloaded add nothing.
    /// </summary>
    private Task OnSoulRelease(Dictionary<int, MistNumber> slots) => GrowAsync(slots.Overloaded(ColorType.Yellow) * PerYellowElement);
}
