/*
 * Summons a hand at the start of the battle, and again after a strike that finds none left. Both
 * paths go through SummonMinion, which checks for itself that there is room.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>牵手鬼: keeps one hand of half its health in front of it, and digs up a new one after an attack.</summary>
public sealed class Enemy810007 : EnemyUniqueScriptBase
{
    private const float HandShare = 0.5f;
    private const int PauseBeforeSummonMs = 500;

    public Template? submitChild;
    public SceneObject? target;
    public ParticleEffect? summonVFX;

    public override async Task AssignUniqueMecanism()
    {
        skillPool.Add(new SummonHandEnemy(this) { Cooldown = 1 });
        await base.AssignUniqueMecanism();
        // Detached, so that the setup does not wait for the pause before the hand appears.
        StartDetached(SummonMinion);
    }

    private async Task SummonMinion()
    {
        if (submitChild is null || target == null)
            return;
        await Pause(PauseBeforeSummonMs);
        // Counted after the pause, since a child may have come in the meantime. A ghost of 80
        // maximum health gets a hand of 40.
        if (Children.Count == 0)
            Summon(submitChild, target, target.Position, Stats.maxHealthPoint * HandShare, summonVFX);
    }

    private sealed class SummonHandEnemy(Enemy810007 ghost)
        : EnemySkill("怪异攻击", $"攻击{Em("1个区域")}，并进行随从判定，若无随从则召唤{Em("1个50%生命值")}随从")
    {
        public override async Task OnExecute(EnemyUniqueScriptBase enemy)
        {
            // The result is ignored, so a strike that misses can still be followed by a new hand.
            await enemy.Strike();
            if (enemy.Children.Count == 0)
                await ghost.SummonMinion();
        }
    }
}
