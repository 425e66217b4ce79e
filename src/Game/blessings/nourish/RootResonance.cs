/*
 * Heals 15% of the maximum, then pays crystals by the maximum as it stands after that healing: at
 * 100, 15 health and 100 crystals.
 */
namespace Game;

/// <summary>称重领糖</summary>
public sealed class RootResonance : BlessingScript
{
    private const float HealedShare = 0.15f;

    public override string GetDescription() => $"生命值{HealthShare(HealedShare)}，获得等同于生命值上限的奇物水晶";

    public override async Task OnApplyEffect()
    {
        await Player.ModifyHealthPoints(Player.maxHealthPoints * HealedShare);
        await GainNormalCrystalAsync(Nearest(Player.maxHealthPoints));
    }
}
