namespace Game;

/// <summary>One enemy in the preview of a dungeon.</summary>
public sealed class EnemyShowSlotUICtrl : Component
{
    public Image enemyIcon = null!;

    /// <summary>Holds its name, description and property text.</summary>
    public EnemyInfoSO? Enemy { get; private set; }

    public void SetEnemySlot(EnemyInfoSO? enemy)
    {
        if (enemy is null)
            return;
        Enemy = enemy;
        enemyIcon.Show(enemy.enemyImage);
    }
}
