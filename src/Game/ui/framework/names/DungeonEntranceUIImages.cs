namespace KelmoroUIFrameWork;

/// <summary>Beginnings of picture addresses; the level follows in decimal.</summary>
public static class DungeonEntranceUIImages
{
    public const string chaoslv = "btn_dungeons_barrier_darkforest_chaoslv_";
    public const string curselv = "btn_dungeons_barrier_darkforest_curse_";
}
