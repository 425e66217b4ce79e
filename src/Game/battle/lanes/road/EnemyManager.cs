namespace Game;

/// <summary>Puts the enemies on the road.</summary>
public sealed class EnemyManager : GameManagerBase<EnemyManager>
{
    public SceneObject NormalEnemyCollector = null!;

    /// <summary>The run flow decides whether the piece has one. It waits at the piece's end, in any lane.</summary>
    public void GenerateEnemyByGround(SceneObject ground, int index)
    {
        if (GameManager.Instance.EnterNewLand(index) is not { } enemy)
            return;
        enemy.SetParent(NormalEnemyCollector);
        float lane = ground.Get<RailSystem>() is { } rails
            ? rails.getTargetTransformByIndex(Chance.Rules.Range(rails.minLineIndex, rails.maxLineIndex + 1)).X
            : ground.Position.X;
        enemy.Position2 = new Vector2(lane, ground.Get<LandInfo>()!.Ender.Position.Y);
        enemy.GetOrAdd<EnemyActiveOptimizer>();
    }
}
