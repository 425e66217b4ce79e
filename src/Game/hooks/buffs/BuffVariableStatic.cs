namespace BuffSystem;

public static class BuffVariableStatic
{
    public const float bodyDistance = 1.5f;

    /// <summary>The defence that halves a blow.</summary>
    public const float staticDefenceVariable = 1000;
}
