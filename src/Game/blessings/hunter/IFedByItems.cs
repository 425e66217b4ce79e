namespace Game;

/// <summary>A blessing that gains by the use of any item, even of a potion at full health.</summary>
public interface IFedByItems
{
    bool IsHungry { get; }
}
