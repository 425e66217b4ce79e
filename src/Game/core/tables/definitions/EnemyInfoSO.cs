namespace Game;

/// <summary>An enemy as a dungeon's entrance shows it.</summary>
public class EnemyInfoSO : BaseSO
{
    public string enemyName = "";
    public string enemyDescription = "";
    public Sprite? enemyImage;
    public string enemyProperty = "";
}
