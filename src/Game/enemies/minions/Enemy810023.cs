/*
 * Pays out extra crystals on death, after the message has been awaited.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>晶背甲虫: its death drops twenty crystals more.</summary>
public sealed class Enemy810023()
    : DeathRattleEnemy("亡语：水晶掉落", $"死亡后额外获得{Em(Crystals)}水晶", $"{AfterDeath}额外获得{Em($"{Crystals}水晶")}")
{
    /// <summary>
    /// The texts and the payout both read this number.
    /// </summary>
    private const int Crystals = 20;

    public ParticleEffect? deathRattleTriggerVFX;

    protected override async Task DeathRattle()
    {
        await Tell(deathRattleTriggerVFX, Title);
        await EnemyDrops.Crystals(this, Crystals);
    }
}
