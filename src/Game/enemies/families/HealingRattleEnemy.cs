/*
 * Subclasses give the amount as text and, through HealingOf, as a number; the two must agree. At
 * death the banner comes first, then the buff effect and the healing, which is left out when no
 * player lives.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>Its death heals the player.</summary>
public abstract class HealingRattleEnemy(string amount, string unit)
    : DeathRattleEnemy("亡语：恢复", $"死亡后恢复玩家{Em(amount)}{unit}", $"{AfterDeath}恢复玩家{Em(amount)}{unit}")
{
    public ParticleEffect? deathRattleTriggerVFX;
    public ParticleEffect? playerBuffVFX;

    private readonly string announcement = $"恢复{amount}{unit}";

    protected abstract float HealingOf(PlayerStatusController player);

    protected override async Task DeathRattle()
    {
        await Tell(deathRattleTriggerVFX, Title, announcement);
        VFXHelper.Play(playerBuffVFX);
        await HealPlayer(HealingOf);
    }
}
