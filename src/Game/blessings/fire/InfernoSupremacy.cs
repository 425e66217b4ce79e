/*
 * When an attack is a triple red cast, it costs a tenth of health and raises the temporary attack
 * multiplier by 3.
 */
namespace Game;

/// <summary>燎眉之火</summary>
public sealed class InfernoSupremacy : HookedBlessing
{
    private const float TempMultBonus = 3;
    private const float HealthCost = 0.1f;

    public override string GetDescription() =>
        $"使用{Term.FireCast}*三重时，攻击倍率{Times(1 + TempMultBonus)}，同时生命值{HealthShare(-HealthCost)}。生命值最低降至{InHealthColor(1)}点";

    protected override void Listen(BlessingHooks on) => on.Attack(OnSoulRelease);

    private async Task OnSoulRelease(Dictionary<int, MistNumber> slots)
    {
        if (!slots.IsTripleCast(ColorType.Red))
            return;
        // A bearable loss of zero or less skips only the payment; the multiplier below is still
        // granted.
        if (BearableLoss(HealthCost) is > 0 and var loss)
            await ChangeHealthAsync(-(int)loss);
        Player.ModifyTempAttackMultiplier(TempMultBonus);
        await Flow.PlayBuffMultiplierGrowAsync(InstanceId, TempMultBonus, 1 + TempMultBonus);
    }
}
