namespace Game;

/// <summary>A list of items to draw from.</summary>
public class SpecialPoolSO : BaseSO
{
    public List<ItemSO> items = [];
}
