/*
 * Turns healing that runs over into attack power at twice the excess: 6 points over give 12.
 */
namespace Game;

/// <summary>溢出来的春</summary>
public sealed class EternalVerdure : HookedBlessing
{
    private const float Share = 2;

    public override string GetDescription() => $"生命值恢复溢出时，攻击力永久+溢出量的{InPowerColor(Percent(Share))}";

    protected override void Listen(BlessingHooks on) => on.Overheal(OnOverheal);

    private Task OnOverheal(float excess) => ChangePowerAsync(excess * Share);
}
