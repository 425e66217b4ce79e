/*
 * Adds to the pool a strike that takes crystals through CrystalTheft once it has landed.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>浣熊税官: a blow that lands takes crystals.</summary>
public sealed class Enemy810015 : EnemyUniqueScriptBase
{
    public ParticleEffect? stealCrystalVFX;

    public override Task AssignUniqueMecanism()
    {
        skillPool.Add(new StealAttack());
        return base.AssignUniqueMecanism();
    }

    private sealed class StealAttack() : EnemySkill("窃取攻击", $"命中后扣除{Em(CrystalTheft.Crystals)}点奇物水晶")
    {
        protected override string Icon => "steal_crystal_icon";

        public override async Task OnExecute(EnemyUniqueScriptBase enemy)
        {
            await enemy.Announce("窃取攻击");
            // The strike runs first, as its result decides the rest. A miss, or a blow that kills
            // the player, ends the turn with no theft and no taunt.
            if (!await enemy.Strike() || LivingPlayer == null)
                return;
            await CrystalTheft.By(enemy);
            await enemy.Say("这是我的水晶！");
        }
    }
}
