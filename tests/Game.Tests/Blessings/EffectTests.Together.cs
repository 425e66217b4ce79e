namespace Game.Tests.Blessings;

public sealed partial class EffectTests
{
    /// <summary>Blessings that feed each other, and their order on the bar.</summary>
    public static TheoryData<string, string, string> Together => new()
    {
        { nameof(NectarBestow), "gain EmergencyService; set healCount 24; heal 1", "used=210012*1 counter=1/25" },
        { nameof(NectarRainbow), "gain NectarSigil; heal 50; 20x hurt 1; hurt 90", "health=17 attack=61" },
        { nameof(NectarRainbow), "gain EternalVerdure; heal 75; 3x hurt 5; hurt 90", "attack=60 health=20" },
        { nameof(NectarRainbow), "2x gain NectarRainbow; gain NectarSigil; heal 50; 60x hurt 1; hurt 90", "health=32" },
        { nameof(ThunderBase), "hand R1; gain ThunderMarkMistNumber; gain ThunderMultiLaw; play; play R1", "damage=15" },
        { nameof(ThunderBase), "hand R1; gain ThunderMarkMistNumber; gain ThunderMultiLaw; reverse; play; play R1", "damage=14" },
        { nameof(ThunderBase), "hand R1; gain ThunderMarkMistNumber; gain ThunderMultiLaw; reverse; restart; play R1", "damage=14" },
        { nameof(ArcaneFlow), "gain MistNumberImplement; play Y3", "damage=28" },
        { nameof(ArcaneFlow), "gain MistNumberImplement; reverse; restart; play Y3", "damage=22" },
        { nameof(CrazyHunt), "3x gain CrazyHunt; 3x lose", "bag=2" },

        // What a mark has borrowed for the turn is not written into the deck when something else about it changes for good.
        { nameof(MistHarmony), "hand Y2:Lucky; gain VeinAlignment; play; play Y2", "deck=Y3:Lucky" },
        { nameof(MistHarmony), "hand Y2 R3:Blackened; play Y2 R3", "deck=Y3,R4:Blackened" },
        { nameof(ArcaneFlow), "hand R3:Blackened; play R3", "deck=R8:Blackened" },
        { nameof(MistConstruct), "hand R4:Blackened; roll 0.1; play R4", "deck=R6:Blackened" },
        { nameof(BlazingAugury), "hand R4:Blackened R5; play R4 R5!", "deck=R4:Burn,R5:Burn" },
        { nameof(BlazingAugury), "hand R5; gain InfernoDecree; play; play R5!", "deck=R5:Burn" },
        { nameof(EternalMark), "hand Y4; gain InfernoDecree; set yellowCounter 13; play; play Y4", "deck=Y5 damage=23" },
        { nameof(SpringResonance), "700x heal 20; restart; play B5", "multiplier=1000000000 damage=2147483648" },
    };
}
