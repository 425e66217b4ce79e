/*
 * Runs both phases through one skill, with the released flag as the switch. A hit that leaves the
 * unit alive below half health sets the flag, which is not reset, and swaps the sprite. The skill
 * reads the flag at the next preparation: unset, it speaks and shows an intent without attack;
 * set, it puts damage on the middle slot and a lock on the first and last.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>唠叨老根: only chants above half health. Below it, it strikes the middle slot and locks both outer ones.</summary>
public sealed class Enemy810074 : EnemyUniqueScriptBase
{
    private const string Reveal = "显出真身";
    private const string SideLock = "侧边封锁";

    public SpriteRenderer? iconRenderer;
    public Sprite? ChangeSprite;
    public ParticleEffect? chantLoopVFX;
    public ParticleEffect? transformVFX;
    public ParticleEffect? blockTriggerVFX;
    public ParticleEffect? attackInvalidVFX;

    private bool released;

    public override async Task AssignUniqueMecanism()
    {
        VFXHelper.Play(chantLoopVFX);
        skillPool.Add(new TeachSkill(this));
        await base.AssignUniqueMecanism();
        controller.AddEnemyStatusShowInfo(EnemyStatusType.ToChange,
            Entry(DescriptionIconType.ToChange, Reveal, $"当前未显出真身，生命值低于{Em("50%")}时变为树根祭司"));
    }

    public override async Task RegularOnAttackAction(float damage)
    {
        if (!released && IsBadlyHurt)
            await Released();
        await base.RegularOnAttackAction(damage);
    }

    public override List<EnemyDescription> GetConditionalDescriptions() =>
    [
        Entry(DescriptionIconType.ToChange, Reveal, $"生命值低于{Em("50%")}时，变为树根祭司"),
        Entry("middle_lock_icon", SideLock, $"玩家两侧槽位有刻印时，该刻印伤害{Em("视为0")}"),
    ];

    private Task Released()
    {
        // Set before the first wait, so a further hit during the banner does not start the change
        // twice.
        released = true;
        controller.RemoveEnemyStatusShowInfo(EnemyStatusType.ToChange);
        // Its first blow comes with the next turn.
        controller.SyncCurrentEnemyShowInfoWithoutAttack(isCharging: false);
        VFXHelper.Stop(chantLoopVFX);
        return WearDuring(Announce(Reveal, transformVFX, seconds: 1), iconRenderer, ChangeSprite);
    }

    /// <summary>
    /// The modifier ignores its arguments and returns 0, which is what voids the mark; RepelMark
    /// adds just the log line and the effect.
    /// </summary>
    private void Lock(int slot, string icon) => SlotPlacement.Add(slot, SlotAttackInfo.CreateDebuff(
        SideLock, $"侧边槽位有刻印时，该刻印伤害视为{Em(0)}", Sprites.Get(icon), RepelMark, dmgModifier: (_, _) => 0));

    private Task RepelMark(int slot)
    {
        Log.Info($"[Enemy810074] 侧边封锁生效：槽位 {slot} 的刻印伤害视为0！");
        return Show(attackInvalidVFX);
    }

    private sealed class TeachSkill(Enemy810074 priest) : EnemySkill("教育", "本回合念叨，不会攻击")
    {
        private bool isReady;

        public override async Task OnPrepare(EnemyUniqueScriptBase enemy)
        {
            // Kept for the whole turn: if the form changes after this point, execution still sees
            // false and strikes nothing.
            isReady = priest.released;
            if (!isReady)
            {
                await enemy.Say("念叨念叨念叨");
                enemy.controller.SyncCurrentEnemyShowInfoWithoutAttack(isCharging: false);
                return;
            }
            SkillName = "树根打击";
            // The new description has no title, so its getter takes the SkillName set just before.
            SkillDescription = new EnemyDescription { content = $"固定攻击{Em("中间槽位")}" };
            SlotPlacement.SetDamage(SlotPlacement.Middle(), enemy.AttackValue());
            int last = SlotPlacement.Count - 1;
            await enemy.Stamp([0, last], priest.blockTriggerVFX);
            priest.Lock(0, "left_lock_icon");
            priest.Lock(last, "right_lock_icon");
            // Comes last, so that the intent is synced once damage and locks are in place.
            enemy.Foretell();
        }

        public override Task OnExecute(EnemyUniqueScriptBase enemy) => isReady ? base.OnExecute(enemy) : Task.CompletedTask;
    }
}
