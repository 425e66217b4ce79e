namespace AchievementSystem;

/// <summary>Turns what happens in the game into progress of achievements.</summary>
public static class AchievementTrigger
{
    // TODO: comes with the achievements.
    public static void Init() { }
    public static void OnDungeonStarted() { }
    public static void OnBattleWon() { }
    public static void OnBuffAcquired(RogueBuffBase buff) { }
    public static void OnEnemyNodeSelected(CombatMapNode node) { }
    public static void OnZoneBossDefeated(EnemyLocation location) { }
}
