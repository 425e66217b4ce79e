namespace Game;

/// <summary>The moves that only guardians and their followers make.</summary>
public static class GuardianMoves
{
    /// <summary>Comes out of its portal in the middle of its set-up, so that what it does from there on can be seen.</summary>
    public static Task Arrive(this EnemyUniqueScriptBase enemy)
    {
        if (enemy.controller.EnemyEffect is not { } view)
            return Task.CompletedTask;
        AudioManager.PlaySfx("SFX_Monster_Generate");
        return enemy.Present(view.AnimShowUpAsync);
    }

    /// <summary>Takes a summoned unit out of the fight without its dying.</summary>
    public static void Dismiss(this EnemyUniqueScriptBase enemy, SubChildEnemy child)
    {
        enemy.controller.RemoveChildEnemy(child);
        child.Object.Destroy();
    }

    public static void PopUp(this EnemyUniqueScriptBase enemy, BuffEffectType kind, string text, bool isPositive)
    {
        if (BattleEffectController.InstanceOrNull is { } presenter)
            presenter.PlayEnemyEffect(new BuffEffect(kind, text, isPositive), enemy.Object.Position);
    }
}
