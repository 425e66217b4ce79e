/*
 * Waits for the death message and the flight of the marks to the bottle before it adds the marks
 * themselves.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>Its death puts venom into the player's bottle.</summary>
public abstract class VenomEggEnemy(string title, int venomOid, int count, string venomName)
    : DeathRattleEnemy(title, $"死亡后掉落{Em($"{count}个")}{venomName}", $"{AfterDeath}会掉落{Em($"{count}个{venomName}")}刻印")
{
    public ParticleEffect? deathRattleTriggerVFX;

    private readonly int marks = count;

    protected override bool IsBoon => false;

    protected override async Task DeathRattle()
    {
        await Tell(deathRattleTriggerVFX, Title);
        await Present(() => EnemyDrops.FlyToBottle(this, venomOid, marks));
        // The flight and the grant take the same id and count, so what is shown matches what is
        // added.
        EnemyDrops.AddMarks(venomOid, marks);
    }
}
