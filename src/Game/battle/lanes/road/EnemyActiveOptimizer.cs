namespace Game;

/// <summary>An enemy that has left the view is gone at once.</summary>
public sealed class EnemyActiveOptimizer : GameObjectActiveOptimizer
{
    public EnemyActiveOptimizer() => inactivityDuration = 0;
}
