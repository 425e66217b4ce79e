namespace KelmoroScript.Model;

/// <summary>How often an enemy was beaten in one location.</summary>
public sealed class KilledEnemyData
{
    public int oid;
    public string? name;
    public EnemyLocation location;
    public string? iconPath;
    public int count;
}
