namespace Game;

/// <summary>A part of the battle ground.</summary>
public enum Area
{
    Left = 0,
    Right = 1,
    Middle = 2,
    Special = 3,
    Other = 4,
}
