/*
 * Trades up to 30% of maximum health for 0.1 attack multiplier.
 */
namespace Game;

/// <summary>烫手的甜头</summary>
public sealed class BlazeBurst : BlessingScript
{
    private const float HealthCost = 0.3f;
    private const float Bonus = 0.1f;

    public override string GetDescription() =>
        $"失去生命值上限{InHealthColor(Percent(HealthCost))}的生命，攻击倍率永久{Times(1 + Bonus)}。生命值最低降至{InHealthColor(1)}点";

    public override async Task OnApplyEffect()
    {
        // When no loss can be borne, the health step is skipped, yet the bonus below is still
        // given.
        if (BearableLoss(HealthCost) is > 0 and var loss)
            await Player.ModifyHealthPoints(-loss);
        Player.ModifyAttackMultiplier(Bonus);
    }
}
