/*
 * Raises attack power on each attack by 2, or by 4 in one sum if a yellow mark was used; more
 * yellow marks add nothing further.
 */
namespace Game;

/// <summary>雷声渐近</summary>
public sealed class ThunderMistAdjust : HookedBlessing
{
    private const float BaseGain = 2;
    private const float ThunderGain = 2;

    public override string GetDescription() => $"每次攻击，攻击力永久{Power(BaseGain)}；若使用黄色刻印，再{Power(ThunderGain)}。";

    protected override void Listen(BlessingHooks on) => on.Attack(OnSoulRelease);

    private Task OnSoulRelease(Dictionary<int, MistNumber> slots) =>
        ChangePowerAsync(BaseGain + (slots.Used(ColorType.Yellow) > 0 ? ThunderGain : 0));
}
