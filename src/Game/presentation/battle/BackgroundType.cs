/*
 * Keys for choosing a ground; InfiniteBackground treats None as a request for Event_Start.
 */
namespace Game;

/// <summary>The grounds of a land.</summary>
public enum BackgroundType
{
    None = 0,
    Event_Start = 1,
    Event_Final = 2,
    Enemy_Normal = 3,
    Enemy_Elite = 4,
    Enemy_Boos = 5,
    Special_Adjust = 6,
    Special_Heal = 7,
    Special_Trade = 8,
}
