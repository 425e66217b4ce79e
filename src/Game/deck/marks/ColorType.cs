namespace KelmoroScript.Model;

/// <summary>The colour of a mark, and of an enemy's armour.</summary>
public enum ColorType
{
    Yellow = 0,
    Red = 1,
    Blue = 2,
    None = 3,
}
