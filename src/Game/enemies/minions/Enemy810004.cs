/*
 * Adds to the pool a strike that can lower the player's attack when it lands.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>锈牙河狸: one in two of the blows that land gnaws off one attack for good.</summary>
public sealed class Enemy810004 : EnemyUniqueScriptBase
{
    private const float CurseChance = 0.5f;

    public ParticleEffect? curseDebuffVFX;

    public override Task AssignUniqueMecanism()
    {
        skillPool.Add(new CurseAttack(curseDebuffVFX));
        return base.AssignUniqueMecanism();
    }

    private sealed class CurseAttack(ParticleEffect? curse) : EnemySkill("腐蚀打击", $"攻击命中后{Em("50%")}概率使玩家攻击力永久{Em("-1")}")
    {
        public override async Task OnExecute(EnemyUniqueScriptBase enemy)
        {
            await enemy.Announce(SkillName);
            // The order matters: the blow must land and the player must survive it before the coin
            // is tossed, so a miss uses no random number.
            if (!await enemy.Strike() || LivingPlayer is not { } player || !Chance.Rules.Chance(CurseChance))
                return;
            VFXHelper.Play(curse);
            // Nothing here gives the point back, so three successes cost three attack.
            player.ModifyAttackPower(-1);
            Log.Info("[Enemy810004] 腐蚀打击触发：玩家攻击力-1");
        }
    }
}
