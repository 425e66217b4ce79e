namespace Game;

/// <summary>The backdrop of the battle: one ground of the current land.</summary>
public sealed class InfiniteBackground : Component
{
    // TODO: shows nothing yet; comes with the presenter.
    public Task ChangeLocationAsync(EnemyLocation location, bool isBossRoom, BackgroundType initialType) => Task.CompletedTask;

    protected override void OnStart() => BattleEffectController.Instance.backgroundManager = this;
}
