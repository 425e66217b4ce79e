/*
 * Gives the enemy a death rattle that first shows its effect and title and, once that is done,
 * drops 100 crystals through EnemyDrops.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>吐晶老蚌: its death drops a hundred crystals more.</summary>
public sealed class ElitEnemy820013()
    : DeathRattleEnemy("亡语：水晶掉落", $"死亡时额外掉落{Em(Crystals)}水晶", $"死亡时额外掉落{Em(Crystals)}水晶")
{
    private const int Crystals = 100;

    public ParticleEffect? DeathRattleTriggerVFX;

    protected override async Task DeathRattle()
    {
        await Tell(DeathRattleTriggerVFX, Title);
        await EnemyDrops.Crystals(this, Crystals);
    }
}
