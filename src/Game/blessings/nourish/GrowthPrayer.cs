namespace Game;

/// <summary>Raises the maximum of hit points, and then heals a share of the new one.</summary>
public abstract class GrowthPrayer(int growth, float healedShare) : BlessingScript
{
    public sealed override string GetDescription() => $"生命值{HealthShare(healedShare)}，生命值上限{Health(growth)}";

    public sealed override Task OnApplyEffect()
    {
        Player.ModifyMaxHealthPointsFlat(growth);
        return Player.ModifyHealthPoints(Player.maxHealthPoints * healedShare);
    }
}
