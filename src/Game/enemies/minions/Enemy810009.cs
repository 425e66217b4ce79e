/*
 * Heals the player on death by a share of their maximum health, after the message and the healing
 * effect have been awaited.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>夜哭郎: its death heals a tenth of the player's maximum.</summary>
public sealed class Enemy810009()
    : DeathRattleEnemy("亡语：哭泣的恢复", $"死亡后恢复玩家{Em("10%")}最大生命值", $"{AfterDeath}恢复玩家{Em("10%")}最大生命值")
{
    private const float Share = 0.1f;

    public ParticleEffect? deathRattleTriggerVFX;
    public ParticleEffect? healPlayerVFX;

    protected override async Task DeathRattle()
    {
        await Tell(deathRattleTriggerVFX, Title, "恢复10%最大生命值");
        await Watch(healPlayerVFX);
        // A maximum of 80 heals 8, however much health is left.
        await HealPlayer(player => player.maxHealthPoints * Share);
    }
}
