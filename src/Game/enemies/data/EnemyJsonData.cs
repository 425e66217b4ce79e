namespace KelmoroScript.Enemy.model;

/// <summary>One enemy of the tables "minions", "elites" and "bosses". Records are shared: read them, never change them.</summary>
public sealed class EnemyJsonData
{
    public int oid;
    public string name = "";
    public EnemyCategory category;
    public EnemyLocation location;

    /// <summary>Percent of the room's baseline health.</summary>
    public float healthPointRate;

    /// <summary>Percent of the room's attack value.</summary>
    public float attackPowerRate;
    public float armor;
    public ColorType enemyColor;
    public int dropCrystalCount;
    public int dropGoldCount;
    public List<DropItem> dropItems = [];
    public string prefabAddress = "";

    /// <summary>Raises negative pay to 0.</summary>
    public void Validate()
    {
        dropCrystalCount = Math.Max(0, dropCrystalCount);
        dropGoldCount = Math.Max(0, dropGoldCount);
        foreach (DropItem drop in dropItems)
            drop.count = Math.Max(0, drop.count);
    }
}

public sealed class DropItem
{
    public int itemOId;
    public int count;
}

/// <summary>One whole table.</summary>
public sealed class EnemyCategoryData
{
    public List<EnemyJsonData> EnemyJsonDatas = [];
}
