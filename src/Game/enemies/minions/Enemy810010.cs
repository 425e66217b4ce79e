using static Game.EnemyWords;

namespace Game;

/// <summary>撕月狼: a blow that lands also tears off a tenth of the health that the player has left.</summary>
public sealed class Enemy810010 : EnemyUniqueScriptBase
{
    private const float TornShare = 0.1f;

    public ParticleEffect? tearAttackVFX;

    public override Task AssignUniqueMecanism()
    {
        skillPool.Add(new TearAttack(tearAttackVFX));
        return base.AssignUniqueMecanism();
    }

    private sealed class TearAttack(ParticleEffect? effect) : EnemySkill("撕裂攻击", $"攻击命中后额外扣除玩家{Em("10%")}当前生命值")
    {
        protected override string Icon => "true_damage_icon";

        public override async Task OnExecute(EnemyUniqueScriptBase enemy)
        {
            await enemy.Announce("撕裂攻击");
            if (!await enemy.Strike())
            {
                Log.Info("[Enemy810010] 攻击未命中！");
                return;
            }
            await VFXHelper.PlayAndWaitAsync(effect);
            if (LivingPlayer is not { } player)
                return;
            float torn = TornShare * player.healthPoints;
            await player.ModifyHealthPoints(-torn);
            Log.Info($"[Enemy810010] 撕裂攻击触发：额外扣除玩家 {torn:F1} 点生命值");
        }
    }
}
