namespace BuffSystem;

public static class BuffVariableStatic
{
    public const float bodyDistance = 1.5f;
    public const float staticDefenceVariable = 1000;
}
