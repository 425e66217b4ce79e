namespace Game;

/// <summary>A spirit as the game service sees it.</summary>
public sealed class SpiritModel
{
    public int oid;
    public bool collected;
    public int spiritLevel;
    public int upgradeCost;
    public int upgradeLevel;
}
