/*
 * Turns stacks into armour break on the player at three points each, until an attack clears them.
 */
namespace Game;

/// <summary>Each stack adds armour break to the next attack.</summary>
public sealed class ArmorBreakEffect(ColorType colorType, int stacks) : StatusEffect(ActionStatus.ArmorBreak, colorType, stacks)
{
    private const int PointsPerStack = 3;

    public override bool ClearedOnAttack => true;

    public override void ApplyEffect(PlayerStatusController player) => player.ModifyArmorBreak(PointsPerStack * Stacks);

    /// <summary>
    /// Mirrors ApplyEffect: 2 stacks pass 6 there and -6 here.
    /// </summary>
    public override void RemoveEffect(PlayerStatusController player) => player.ModifyArmorBreak(-PointsPerStack * Stacks);
}
