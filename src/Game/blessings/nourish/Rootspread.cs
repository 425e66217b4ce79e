/*
 * Pays crystals for each healing, overheal included, with the fraction cut off: 3.7 healed gives
 * 3.
 */
namespace Game;

/// <summary>伤口结晶</summary>
public sealed class Rootspread : HookedBlessing
{
    public override string GetDescription() => "每次恢复，按恢复数值获得等量的奇物水晶";

    protected override void Listen(BlessingHooks on) => on.Healing(OnHeal);

    private Task OnHeal(float amount) => GainNormalCrystalAsync((int)amount);
}
