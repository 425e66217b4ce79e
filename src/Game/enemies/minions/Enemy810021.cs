/*
 * Counts down once in each preparation, and at zero attacks every slot and dies. The first two
 * turns use the ordinary preparation and strike of the base skill. OnExecute and the description
 * read the same counter, so they agree with what was prepared.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>数三炮仗: strikes one slot in two turns, every slot in the third, and is gone.</summary>
public sealed class Enemy810021 : EnemyUniqueScriptBase
{
    private const int UnbreakableArmor = 99;

    public ParticleEffect? selfDestructVFX;

    private int counter = 3;

    public override Task AssignUniqueMecanism()
    {
        skillPool.Add(new SuisideBoom(this));
        return base.AssignUniqueMecanism();
    }

    /// <summary>
    /// The hint goes once the counter is at zero, as the blast is then being prepared.
    /// </summary>
    public override List<EnemyDescription> GetConditionalDescriptions() => counter > 0
        ? [Entry(DescriptionIconType.SelfBoom, "自爆倒计时", $"怪物将在{Em(counter)}回合后{Em("自爆")}，对{Em("所有区域")}造成伤害并自毁")]
        : [];

    private sealed class SuisideBoom(Enemy810021 bomb) : EnemySkill("定时自爆")
    {
        public override async Task OnPrepare(EnemyUniqueScriptBase enemy)
        {
            // Lowered here and nowhere else: the three turns see 2, 1 and 0, and OnExecute must
            // find the number its own preparation used.
            if (--bomb.counter > 0)
            {
                SkillDescription.content = $"攻击{Em("1个随机槽位")}，自爆倒计时剩余{Em(bomb.counter)}回合";
                await enemy.Announce("燃烧中");
                await base.OnPrepare(enemy);
                return;
            }
            SkillDescription.content = $"攻击{Em("所有区域")}，造成{Em("100%")}攻击力伤害后死亡";
            await enemy.Announce("烈焰爆炸");
            // So many layers stand in the way of an armour break during the last turn.
            enemy.Stats.SetCurrentArmor(UnbreakableArmor);
            enemy.controller.AddEnemyStatusShowInfo(EnemyStatusType.SelfBoomEnd, "");
            // Takes the place of the base preparation, so that every slot is aimed at.
            enemy.Aim(SlotPlacement.All(), SlotPlacement.BlastIcon);
        }

        public override async Task OnExecute(EnemyUniqueScriptBase enemy)
        {
            if (bomb.counter > 0)
            {
                await enemy.Announce("燃烧中");
                await base.OnExecute(enemy);
                return;
            }
            await enemy.Say("轰!");
            await base.OnExecute(enemy);
            await VFXHelper.PlayAndWaitAsync(bomb.selfDestructVFX);
            // Comes last, since the strike and its effect need the enemy still there.
            await enemy.Perish();
        }
    }
}
