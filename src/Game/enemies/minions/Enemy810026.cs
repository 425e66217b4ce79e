/*
 * Adds to the ordinary strike a watch on every slot for red marks. RedBullDash places a debuff and
 * a forecast on the slots when it prepares, and SeeRed, the callback of the debuff, turns a slot
 * with a red mark into an attacked one.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>见红蛮牛: strikes one slot, and also each one in which it sees a red mark.</summary>
public sealed class Enemy810026 : EnemyUniqueScriptBase
{
    public ParticleEffect? hatredTriggerVFX;

    public override Task AssignUniqueMecanism()
    {
        skillPool.Add(new RedBullDash(hatredTriggerVFX));
        return base.AssignUniqueMecanism();
    }

    public override List<EnemyDescription> GetConditionalDescriptions() =>
        [Entry(SlotPlacement.StrongIcon, "红牛冲锋", $"玩家使用{Em("红色")}刻印后，怪物会{Em("愤怒")}并{Em("锁定")}玩家位置进行冲锋")];

    private sealed class RedBullDash(ParticleEffect? hatred)
        : EnemySkill("红色仇恨", $"攻击{Em("1个随机槽位")}；若任意槽位放置红色刻印，该槽位会变为攻击槽位")
    {
        public override async Task OnPrepare(EnemyUniqueScriptBase enemy)
        {
            await base.OnPrepare(enemy);
            // Measured once, so the forecast and the later damage use the same number.
            int blow = enemy.AttackValue();
            // Read after the base preparation, which aims the ordinary strike. Without a weapon
            // manager no slot counts as aimed at.
            List<int> aimedAt = WeaponManager.InstanceOrNull is { } weapon ? weapon.GetDamageAttackingSlotIndices() : [];
            foreach (int slot in SlotPlacement.All())
            {
                SlotAttackInfo hatred = CreateSkillDebuff(Sprites.Get("red_lock_icon"), index => SeeRed(enemy, index, blow));
                // A slot already aimed at has its own forecast, and a second would count the blow
                // twice. Elsewhere a blow of 10 against a defense of 4 foresees 6 for a red mark
                // and 0 for any other.
                if (!aimedAt.Contains(slot))
                    hatred.foreseenLoss = defense => SlotPlacement.HoldsColor(slot, ColorType.Red) ? Math.Max(0, blow - defense) : 0;
                SlotPlacement.Add(slot, hatred);
            }
        }

        private async Task SeeRed(EnemyUniqueScriptBase enemy, int slot, int blow)
        {
            // An empty slot fails this test as well as a mark of another colour.
            if (SlotPlacement.MarkIn(slot) is not { colorType: ColorType.Red })
                return;
            VFXHelper.Play(hatred);
            await enemy.Say("红色!愤怒!", seconds: 0.5f);
            SlotPlacement.SetDamage([slot], blow);
            Log.Info($"[Enemy810026] 红色仇恨生效：槽位 {slot} 放置了红色刻印，设为攻击槽！");
        }
    }
}
