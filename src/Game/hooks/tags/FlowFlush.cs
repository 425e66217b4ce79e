/*
 * Raises attack power by 300 and takes it back on removal, through the sign passed to Modify.
 */
namespace Game;

public sealed class FlowFlush : PlayerValueTag
{
    public const float AttackGain = 300;

    public override string getName() => "充盈";

    /// <summary>
    /// The number is typed out, so it must change together with AttackGain.
    /// </summary>
    public override string GetDescription() => "攻击力<color=#FF5959>+300</color>";

    protected override void Modify(PlayerStatusController player, int sign) => player.ModifyAttackPower(sign * AttackGain);
}
