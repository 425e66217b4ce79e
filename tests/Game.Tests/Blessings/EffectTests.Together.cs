namespace Game.Tests.Blessings;

public sealed partial class EffectTests
{
    /// <summary>Blessings that feed each other, and their order on the bar.</summary>
    public static TheoryData<string, string, string> Together => new()
    {
        { nameof(NectarBestow), "gain EmergencyService; set healCount 24; heal 1", "used=210012*1 counter=1/25" },
        { nameof(ThunderBase), "hand R1; gain ThunderMarkMistNumber; gain ThunderMultiLaw; play; play R1", "damage=15" },
        { nameof(ThunderBase), "hand R1; gain ThunderMarkMistNumber; gain ThunderMultiLaw; reverse; play; play R1", "damage=14" },
        { nameof(ThunderBase), "hand R1; gain ThunderMarkMistNumber; gain ThunderMultiLaw; reverse; restart; play R1", "damage=14" },
        { nameof(ArcaneFlow), "gain MistNumberImplement; play Y3", "damage=28" },
        { nameof(ArcaneFlow), "gain MistNumberImplement; reverse; restart; play Y3", "damage=22" },
        { nameof(CrazyHunt), "3x gain CrazyHunt; 3x lose", "bag=2" },
        { nameof(SpringResonance), "700x heal 20; restart; play B5", "multiplier=1000000000 damage=2147483648" },
    };
}
