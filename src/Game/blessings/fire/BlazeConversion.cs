/*
 * Takes health, heals it again and adds 0.05 attack multiplier. The loss is awaited before the
 * healing, so they stay two separate changes.
 */
namespace Game;

/// <summary>先烫后敷: a loss and a healing, for the blessings that count either.</summary>
public sealed class BlazeConversion : BlessingScript
{
    private const float Share = 0.5f;
    private const float Bonus = 0.05f;

    public override string GetDescription() =>
        $"攻击倍率永久{Times(1 + Bonus)}，同时生命值{HealthShare(-Share)}（最低降至{InHealthColor(1)}点），随后生命值{HealthShare(Share)}";

    public override async Task OnApplyEffect()
    {
        // Based on maximum health, not on the loss: a player who could bear no loss still heals
        // half.
        float healing = Share * Player.maxHealthPoints;
        if (BearableLoss(Share) is > 0 and var loss)
            await Player.ModifyHealthPoints(-loss);
        await Player.ModifyHealthPoints(healing);
        Player.ModifyAttackMultiplier(Bonus);
    }
}
