/*
 * Seals every slot but acts only on marks whose striking colour is the blocked one. Weigh is what
 * takes the damage away, with a factor of 0; Meet only plays the effect and logs.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>Marks of one colour deal nothing, whichever slot they lie in.</summary>
public abstract class ColorBlockerEnemy(ColorType color, string icon) : BlockerEnemy($"{NameOf(color)}封锁", icon)
{
    private readonly ColorType blocked = color;

    protected override int[] SealedSlots => SlotPlacement.All();

    protected override string Threat => $"若槽位放置{NameOf(blocked)}刻印，该槽位伤害视为{Em(0)}";

    protected override void Meet(int slot, MistNumber mark)
    {
        if (mark.StrikingColor != blocked)
            return;
        VFXHelper.Play(attackInvalidVFX);
        Log.Info($"[{GetType().Name}] {Title}生效：槽位 {slot} 的{NameOf(blocked)}刻印伤害视为0！");
    }

    protected override float Weigh(MistNumber mark) => mark.StrikingColor == blocked ? 0 : 1;
}
