/*
 * Lowers the player's accuracy to one half during setup and sets it to 1 on death. The two steps
 * form a pair, so a change to one needs the other.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>扑面蝙蝠: half of the player's attacks miss while it flutters.</summary>
public sealed class Enemy810059 : EnemyUniqueScriptBase
{
    private const string Aura = "致盲光环";
    private const float Accuracy = 0.5f;

    public ParticleEffect? blindAuraLoopVFX;

    public override async Task AssignUniqueMecanism()
    {
        VFXHelper.Play(blindAuraLoopVFX);
        // Set before the announcement is awaited, so the penalty already holds while the words are
        // shown.
        SetPlayerAccuracy(Accuracy);
        await Announce(Aura);
        await base.AssignUniqueMecanism();
        controller.AddEnemyStatusShowInfo(EnemyStatusType.Blind, "");
    }

    public override List<EnemyDescription> GetConditionalDescriptions() =>
        [Entry(DescriptionIconType.Blind, Aura, $"存活时，玩家命中率变为{Em("50%")}")];

    protected override Task DeathRattle()
    {
        VFXHelper.Stop(blindAuraLoopVFX);
        SetPlayerAccuracy(1);
        return TellLines($"{Aura}解除", "命中率恢复100%");
    }
}
