using static Game.EnemyWords;

namespace Game;

/// <summary>热心火盆: never touches a slot, but burns the player for a fifth of its attack at the start of each turn.</summary>
public sealed class Enemy810020 : EnemyUniqueScriptBase
{
    private const float BurnRate = 0.2f;

    public ParticleEffect? radiationLoopVFX;
    public ParticleEffect? radiationDamageVFX;

    public override Task AssignUniqueMecanism()
    {
        VFXHelper.Play(radiationLoopVFX);
        skillPool.Add(new SunRise(radiationDamageVFX) { ExtraAttackPowerRate = BurnRate });
        controller.AddEnemyStatusShowInfo(EnemyStatusType.Radiation, $"每回合开始时对玩家造成{Em("20%")}攻击力的额外伤害");
        return base.AssignUniqueMecanism();
    }

    private sealed class SunRise(ParticleEffect? flare) : EnemySkill("炙热燃烧", $"每回合对玩家造成{Em("20%")}攻击力的伤害")
    {
        /// <summary>The next burn, for which it may have grown.</summary>
        public override int BlowOf(EnemyUniqueScriptBase enemy) =>
            (int)MathF.Ceiling((enemy.Stats.attackPower + enemy.Stats.DueChainReleaseAttack) * BurnRate);

        public override async Task OnPrepare(EnemyUniqueScriptBase enemy)
        {
            await enemy.Announce("炙热燃烧", flare);
            if (PlayerController.InstanceOrNull is { } player)
                await player.OnReceiveDamage(enemy.Stats.attackPower * BurnRate);
            if (LivingPlayer != null)
                enemy.Foretell();
        }

        public override Task OnExecute(EnemyUniqueScriptBase enemy) => Task.CompletedTask;
    }
}
