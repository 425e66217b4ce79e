/*
 * Passes +0.5 for the attack multiplier on receipt and -0.5 on removal.
 */
namespace Game;

public sealed class GreatPower : PlayerValueTag
{
    /// <summary>
    /// A share to add, not a factor: 1 + 0.5 gives the ×1.5 of the description.
    /// </summary>
    public const float Bonus = 0.5f;

    public override string getName() => "强力";

    public override string GetDescription() => "攻击倍率<color=#FF5959>×1.5</color>";

    protected override void Modify(PlayerStatusController player, int sign) => player.ModifyAttackMultiplier(sign * Bonus);
}
