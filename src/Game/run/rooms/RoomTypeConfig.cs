/*
 * Describes a kind of room as data: its enemy waves and its drop templates. Drop types and pools
 * are plain strings, so the compiler can't catch a misspelt one. Lists and strings start out
 * empty, not null.
 */
namespace KelmoroScript.Model;

/// <summary>What rooms of one kind hold.</summary>
public sealed class RoomTypeConfig
{
    public string roomTypeId { get; set; } = "";
    public string displayName { get; set; } = "";
    public bool hasCombat { get; set; }
    public List<EnemyWaveConfig> enemyWaves { get; set; } = [];
    public List<DropTemplate> dropTemplates { get; set; } = [];
    public string unlockRecipeId { get; set; } = "";

    /// <summary>0.1 stands for 10 %.</summary>
    public float rarityBoost { get; set; }
}

public sealed class EnemyWaveConfig
{
    public int normalCount { get; set; }
    public int eliteCount { get; set; }
}

public sealed class DropTemplate
{
    public string dropType { get; set; } = "";
    /// <summary>
    /// Stays 0, not 1, when nothing sets it.
    /// </summary>
    public int count { get; set; }
    public string buffTypePool { get; set; } = "";
}
