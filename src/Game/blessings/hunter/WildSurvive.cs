/*
 * A loss that leaves health below half has a 33% chance of giving a healing potion.
 */
namespace Game;

/// <summary>跌倒捡药</summary>
public sealed class WildSurvive : HookedBlessing
{
    private const float HealthLevel = 0.5f;
    private const float Chance = 0.33f;

    public override string GetDescription() =>
        $"当生命值低于{InHealthColor(Percent(HealthLevel))}时，如生命值减少，有{Percent(Chance)}的概率获得{Number(1)}个恢复药剂（须有空余栏位）";

    protected override void Listen(BlessingHooks on) => on.HealthChanged(wildRecover);

    private async Task wildRecover(float change)
    {
        // Tests health as it stands after the change: at a maximum of 100, 49 qualifies and
        // exactly 50 does not.
        if (change >= 0 || Player.healthPoints / Player.maxHealthPoints >= HealthLevel)
            return;
        if (Roll(Chance) && await GiveItemAsync(GiftOids.HealPotion))
            await Say("获得药剂");
    }
}
