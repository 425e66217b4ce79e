/*
 * Speaks on death, then shows the text and raises the player's attack side by side, ending when
 * both are done.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>好心水鬼: its death gives five attack for the run.</summary>
public sealed class Enemy810036()
    : DeathRattleEnemy("亡语：祝福", $"死亡后玩家攻击力{Em($"+{Gift}")}", $"{AfterDeath}玩家永久{Em($"攻击力+{Gift}")}")
{
    private const int Gift = 5;

    public ParticleEffect? deathRattleTriggerVFX;
    public ParticleEffect? playerBuffVFX;

    protected override async Task DeathRattle()
    {
        await Say("我还是来帮助你吧", deathRattleTriggerVFX);
        await Task.WhenAll(TellLines(Title, $"攻击力+{Gift}"), bless());
    }

    private async Task bless()
    {
        // The attack rises only after the effect has been awaited.
        await Watch(playerBuffVFX);
        RaisePlayerAttack(Gift);
    }
}
