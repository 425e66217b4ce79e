/*
 * Takes health for each triggered burn effect and grows a stored multiplier bonus by 0.05, up to
 * 0.7.
 */
namespace Game;

/// <summary>烧心暖胃</summary>
public sealed class InfernoCoreOverload() : StoredBonusBlessing("currentBonus", 0, MaxBonus)
{
    private const float Step = 0.05f;
    private const float MaxBonus = 0.7f;
    private const float HealthPercent = 0.01f;

    public override string GetDescription() =>
        $"攻击倍率{Times(1 + StoredBonus, "F2")}。每触发{Number(1)}次{Term.Burn}效果，生命值{HealthShare(-HealthPercent)}"
        + $"（向上取整，至少{InHealthColor(1)}点），同时前述加成{FactorChange(Step)}，最多提升至{Factor(1 + MaxBonus)}。生命值最低降至{InHealthColor(1)}点";

    protected override void Listen(BlessingHooks on) => on.MarkEffect(OnEffectTriggered);

    private async Task OnEffectTriggered(NumberType effect)
    {
        if (effect != NumberType.Burn)
            return;
        // The cost is rounded up but must leave one hit point: a maximum of 250 costs 3, yet with
        // 2 points left just 1 is taken. At 1 point the loss is 0 and is skipped, while the bonus
        // still grows.
        float loss = MathF.Min(MathF.Ceiling(HealthPercent * Player.maxHealthPoints), MathF.Floor(Player.healthPoints - 1));
        if (loss > 0)
            await ChangeHealthAsync(-loss);
        await GrowAsync(Step);
    }
}
