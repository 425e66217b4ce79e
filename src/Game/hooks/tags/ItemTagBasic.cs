namespace Game;

/// <summary>A small named effect on an item.</summary>
public abstract class ItemTagBasic
{
    // TODO: with the tags.
    public virtual void receivingEffect(ItemSO item) { }

    public virtual void removingEffect() { }
}
