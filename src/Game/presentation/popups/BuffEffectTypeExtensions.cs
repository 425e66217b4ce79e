namespace Game;

public static class BuffEffectTypeExtensions
{
    /// <summary>The word before a change of this value; empty where the popup's colour says enough.</summary>
    public static string ValueName(this BuffEffectType type) => type switch
    {
        BuffEffectType.CrystalAddition => "奇物水晶",
        BuffEffectType.HealthAddition => "生命值",
        _ => "",
    };
}
