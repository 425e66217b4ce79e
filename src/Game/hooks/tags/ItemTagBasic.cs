namespace Game;

/// <summary>A small named effect on an item.</summary>
public abstract class ItemTagBasic
{
    // TODO: with the tags.
}
