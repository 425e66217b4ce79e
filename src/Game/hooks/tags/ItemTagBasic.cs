namespace Game;

/// <summary>A tag on an item.</summary>
public abstract class ItemTagBasic : TagBasic
{
    public ItemSO? belongSO;

    public virtual void receivingEffect(ItemSO item) => belongSO = item;

    public virtual void removingEffect()
    {
    }
}
