/*
 * Lowers the player's accuracy while it bathes and restores it when the bath ends. The armour
 * running out, an interruption and its death can each end the bath. All three reach LeaveWater,
 * which leaves the same state however often it runs.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>泡汤鳄: three of ten attacks miss while it bathes. The first broken armour ends the bath.</summary>
public sealed class Enemy810025 : EnemyUniqueScriptBase
{
    private const float Accuracy = 0.7f;

    public ParticleEffect? underwaterLoopVFX;
    public ParticleEffect? surfaceVFX;

    private bool isBathing = true;

    public override async Task AssignUniqueMecanism()
    {
        VFXHelper.Play(underwaterLoopVFX);
        SetPlayerAccuracy(Accuracy);
        await base.AssignUniqueMecanism();
        controller.AddEnemyStatusShowInfo(EnemyStatusType.UnderWater, $"当前处于水下环境，玩家命中率{Em("70%")}");
        // The blow that breaks the armour no longer misses.
        Stats.OnCurrentArmorChanged += layers =>
        {
            if (layers < 1)
                Surface();
        };
    }

    public override Task HandleInterruption()
    {
        // The armour event may have ended the bath already; the flag then keeps the splash from
        // playing twice.
        Surface();
        return base.HandleInterruption();
    }

    /// <summary>
    /// Shown only while the accuracy is exactly the lowered value.
    /// </summary>
    public override List<EnemyDescription> GetConditionalDescriptions() => PlayerStatusController.InstanceOrNull is { accurate: Accuracy }
        ? [Entry(DescriptionIconType.UnderWater, "水下环境", $"被{Em("破甲")}后，玩家命中率恢复{Em("100%")}")]
        : [];

    protected override Task DeathRattle()
    {
        // It can die with its armour whole, and the accuracy belongs to the player, so it must be
        // restored here too.
        LeaveWater();
        return TellLines("水下环境解除", "命中率恢复100%");
    }

    private void Surface()
    {
        // Read before LeaveWater clears it, or the splash would never play.
        if (isBathing)
            VFXHelper.Play(surfaceVFX);
        LeaveWater();
    }

    private void LeaveWater()
    {
        isBathing = false;
        VFXHelper.Stop(underwaterLoopVFX);
        SetPlayerAccuracy(1);
        controller.RemoveEnemyStatusShowInfo(EnemyStatusType.UnderWater);
    }
}
