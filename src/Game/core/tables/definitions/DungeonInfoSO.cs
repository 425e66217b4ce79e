/*
 * Holds what is shown of a dungeon: its texts and pictures, the player's progress and difficulty
 * levels, and the enemies and items to be met there. It is plain data without logic.
 */
namespace Game;

public enum DungeonTypeEnum
{
    /// <summary>
    /// The explicit numbers keep each type's value fixed if members are reordered.
    /// </summary>
    MAIN = 0,
    WEEK = 1,
    EXPEDITION = 2,
}

/// <summary>A dungeon as its entrance shows it.</summary>
public class DungeonInfoSO : BaseSO
{
    public string dungeonName = "";
    public string dungeonMap = "";
    public DungeonTypeEnum dungeonType;
    public string dungeonDescription = "";
    public string dungeonProperty = "";
    public Sprite? dungeonImage;
    public Sprite? dungeonBackgroundImage;
    public int maxChaosLevel;
    public int maxCurseLevel;
    public int currentProgress;
    public int currentChaosLevel;
    public int currentCurseLevel;
    public int completeStar;
    public bool isUnlocked;
    public int levelCount;
    /// <summary>
    /// The enemy and item lists start empty, so they can be enumerated before anything fills them.
    /// </summary>
    public List<EnemyInfoSO> normalEnemys = [];
    public List<EnemyInfoSO> specialEnemys = [];
    public List<EnemyInfoSO> bossEnemys = [];
    public List<ItemSO> whiteItems = [];
    public List<ItemSO> greenItems = [];
    public List<ItemSO> blueItems = [];
    public List<ItemSO> purpleItems = [];
    public List<ItemSO> orangeItems = [];
}
