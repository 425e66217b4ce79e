/*
 * Takes 100 attack from the player after arriving and gives it back in LastAct, before the base
 * class severs the link. GodCurseSkill weakens the next attack separately. Both constants are also
 * used by the last guardian's own curse, so changing them here changes his fight too.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>降咒侍: holds a part of the player's attack while it lives, weakens every blow, and strikes two slots.</summary>
public sealed class ElitEnemy820026() : FollowerScript(FollowerLink.GodCurse)
{
    public const int CursedAttack = 100;
    public const float MultiplierTaken = 0.2f;

    public ParticleEffect? CurseOnceEffect;
    public ParticleEffect? DeathRattleTriggerVFX;
    public ParticleEffect? PlayerBuffOnceEffect;

    public override async Task AssignUniqueMecanism()
    {
        skillPool.AddRange([new GodCurseSkill { Cooldown = 1, isNoAttackSkill = true }, DoubleStrikeSkill()]);
        controller.AddEnemyStatusShowInfo(EnemyStatusType.DeathIncrease, $"力量归还 - 死亡后玩家攻击力{Em($"+{CursedAttack}")}");
        await base.AssignUniqueMecanism();
        await this.Arrive();
        VFXHelper.Play(CurseOnceEffect);
        await Announce("神明诅咒");
        // If it died during the announcement, its last act may be over, and attack taken now would
        // not be given back by it.
        if (IsAlive)
            TakeAttack(CursedAttack);
    }

    public override List<EnemyDescription> GetConditionalDescriptions() =>
    [
        Entry(DescriptionIconType.Berserk, "神明诅咒", $"玩家攻击力{Em(-CursedAttack)}"),
        Entry(DescriptionIconType.DeathIncrease, "力量归还", $"死亡后，玩家攻击力{Em($"+{CursedAttack}")}"),
    ];

    protected override async Task LastAct()
    {
        // The text shows the amount really held, read before GiveAttackBack runs.
        await Tell(DeathRattleTriggerVFX, "力量归还", $"攻击力+{MathF.Round(AttackTaken)}");
        GiveAttackBack();
        VFXHelper.Play(PlayerBuffOnceEffect);
    }

    private sealed class GodCurseSkill() : EnemySkill("神明咒怨")
    {
        public override Task NoneAttackSkillEffect(EnemyUniqueScriptBase enemy)
        {
            // Taking 0.2 from a full multiplier leaves the ×0.8 that the texts spell out by hand.
            enemy.WeakenNextAttack(MultiplierTaken, "攻击倍率×0.8");
            enemy.controller.AddEnemyStatusShowInfo(EnemyStatusType.Berserk,
                Entry(DescriptionIconType.Berserk, SkillName, $"当前玩家攻击倍率{Em("×0.8")}"));
            Log.Info("[ElitEnemy820026] 神明咒怨：玩家临时倍率变成80%");
            return Task.CompletedTask;
        }
    }
}
