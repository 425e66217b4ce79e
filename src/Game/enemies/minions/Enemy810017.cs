/*
 * Adds to the pool a strike that takes crystals when it lands, and that ends with a line to suit
 * the outcome.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>拦路矿工: a blow that lands takes crystals.</summary>
public sealed class Enemy810017 : EnemyUniqueScriptBase
{
    public ParticleEffect? stealCrystalVFX;

    public override Task AssignUniqueMecanism()
    {
        skillPool.Add(new CrystalHammer());
        return base.AssignUniqueMecanism();
    }

    private sealed class CrystalHammer() : EnemySkill("水晶锤", $"如果玩家受到伤害，减少玩家{Em(CrystalTheft.Crystals)}点奇物水晶")
    {
        public override async Task OnPrepare(EnemyUniqueScriptBase enemy)
        {
            await enemy.Say("打劫！");
            await base.OnPrepare(enemy);
        }

        public override async Task OnExecute(EnemyUniqueScriptBase enemy)
        {
            bool landed = await enemy.Strike();
            // The result is kept in a variable because a dead player ends the turn first, with
            // neither theft nor line.
            if (LivingPlayer == null)
                return;
            if (landed)
                await CrystalTheft.By(enemy);
            // Reached after a miss as well, so the player hears about a failure too.
            await enemy.Say(landed ? "成功了!" : "失手了!", seconds: 1);
        }
    }
}
