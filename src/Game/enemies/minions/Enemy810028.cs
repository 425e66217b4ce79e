/*
 * Drops an item on death, after the message has been awaited.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>发烧蘑菇: leaves a hot mushroom behind.</summary>
public sealed class Enemy810028() : DeathRattleEnemy("亡语：蘑菇掉落", $"死亡后掉落{Em("热蘑菇")}", $"{AfterDeath}掉落{Em("热蘑菇")}道具")
{
    /// <summary>
    /// The texts name the item by hand, so they must be changed together with this id.
    /// </summary>
    private const int HotMushRoomOid = 220003;

    public ParticleEffect? deathRattleTriggerVFX;
    public ParticleEffect? itemDropVFX;

    protected override async Task DeathRattle()
    {
        await Tell(deathRattleTriggerVFX, Title);
        await EnemyDrops.Item(this, HotMushRoomOid);
    }
}
