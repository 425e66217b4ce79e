/*
 * Heals one percent of maximum health, both on use and for each mark received; with a maximum of
 * 500 that is 5 points.
 */
namespace Game;

/// <summary>拾心铃</summary>
public sealed class LifeResonanceOrb() : ResonanceOrb(BuffEffectType.HealthAddition, "获得刻印时生命值+1%", "获得：生命值+1%", "生命值+1%")
{
    private const float ShareOfHealth = 0.01f;

    public override bool IsOfUse => HealingItem.IsHealingOfUse;

    protected override Task GrantLastingGainAsync() => Player.ModifyHealthPoints(Player.maxHealthPoints * ShareOfHealth);

    protected override Task AnswerAsync(MistNumber? mark) => GrantLastingGainAsync();
}
