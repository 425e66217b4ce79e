namespace Game;

/// <summary>What is drawn over what on the road.</summary>
public static class LaneOrder
{
    public const int Road = -20;
    public const int Figures = 10;
    public const int Pickups = 20;
    public const int Runner = 60;
    public const int Effects = 70;
}
