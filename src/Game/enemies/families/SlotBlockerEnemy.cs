/*
 * Turns a mark played into a sealed slot into a zero multiplier for the player's next attack, and
 * words its warnings from the same list of slots.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>Any mark in a sealed slot makes the player's whole attack nothing.</summary>
public abstract class SlotBlockerEnemy(string title, string icon) : BlockerEnemy(title, icon)
{
    protected override string Threat => $"若{Place}槽位有刻印，玩家攻击倍率×0";

    protected override string Rule => $"玩家{Em($"第{Numbers}槽位")}有刻印时，该刻印使玩家攻击倍率{Em("×0")}";

    protected virtual string Place => $"第{Em(Numbers)}";

    /// <summary>
    /// Slots count from 0 in code but from 1 on screen, so sealed slots 0 and 2 read as "1、3".
    /// </summary>
    private string Numbers => string.Join("、", SealedSlots.Select(slot => slot + 1));

    protected override void Meet(int slot, MistNumber mark)
    {
        WeakenNextAttack(1, "攻击倍率×0");
        VFXHelper.Play(attackInvalidVFX);
        Log.Info($"[{GetType().Name}] {Title}生效：槽位 {slot}，玩家临时倍率归零！");
    }
}
