namespace Game;

/// <summary>A spirit that accompanies runs.</summary>
public class SpiritSO : BaseSO
{
    // TODO: effect, rarity and collection come with the definitions of the spirits.
    public int SpiritLevel { get; set; }
}
