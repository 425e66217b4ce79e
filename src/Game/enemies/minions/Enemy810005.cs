/*
 * Raises the player's attack on death, once the message and the buff effect have both been
 * awaited.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>衔符鸦: its death gives one attack for the run.</summary>
public sealed class Enemy810005()
    : DeathRattleEnemy("亡语：符印祝福", $"死亡后玩家攻击力{Em($"+{Gift}")}", $"{AfterDeath}玩家永久{Em($"攻击力+{Gift}")}")
{
    /// <summary>
    /// Feeds the texts and the reward alike, so they stay in step.
    /// </summary>
    private const int Gift = 1;

    public ParticleEffect? deathRattleTriggerVFX;
    public ParticleEffect? deathRattleBuffVFX;

    protected override async Task DeathRattle()
    {
        await Tell(deathRattleTriggerVFX, Title, $"攻击力+{Gift}");
        await Watch(deathRattleBuffVFX);
        RaisePlayerAttack(Gift);
    }
}
