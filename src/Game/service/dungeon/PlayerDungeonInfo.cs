namespace dungeonMain;

/// <summary>The player's dungeons as the game service sends them. A list that is absent has not changed.</summary>
public sealed class PlayerDungeonInfo
{
    public List<Dungeon?>? mainDungeonList;
    public List<Dungeon?>? weekDungeonList;
    public List<Dungeon?>? expeditionDungeonList;
}

public sealed class Dungeon
{
    public int dungeonId;
    public string? dungeonName;
    public string? type;
    public int oid;
    public int currentProgress;
    public int currentChaosLevel;
    public int currentCurseLevel;
    public int completeStar;

    /// <summary>Absent for a dungeon that this game does not know.</summary>
    public DungeonInfoSO? ToDefinition()
    {
        if (AddressableResourceLoader<DungeonInfoSO>.Instance.GetResource(oid) is not { } definition)
            return null;
        definition.serverId = dungeonId;
        definition.currentProgress = currentProgress;
        definition.currentChaosLevel = currentChaosLevel;
        definition.currentCurseLevel = currentCurseLevel;
        definition.completeStar = completeStar;
        return definition;
    }
}
