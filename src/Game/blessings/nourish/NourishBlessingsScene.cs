/*
 * Slots marks 3, 4 and 5, so that SapphireDecree heals once for each, and waits in turn for what
 * the other blessings say to those healings.
 */
namespace Game;

/// <summary>One healing feeds four blessings.</summary>
public sealed class NourishBlessingsScene : GodScene
{
    protected override void Build()
    {
        FightWith(nameof(SapphireDecree), nameof(NectarRainbow), nameof(AzureResonance), nameof(MotherArbor), nameof(Rootspread));
        Slot(3, 4, 5);
        EndTurn();
        Hear("记录 3.00");
        Hear("强化+0.05");
        // Rootspread pays 3 for the first healing, that of the blue 3.
        Hear("奇物水晶+3", "crystals");
        Hear("+15", "third healing");
        Hear("×1.15");
        AwaitTurn();
        Read(3, "每恢复");
    }
}
