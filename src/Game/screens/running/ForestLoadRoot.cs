namespace Game;

/// <summary>
/// Brings a room's content into a scene that has no load step for it. The run's own scene has one, and so must not hold this.
/// </summary>
public sealed class ForestLoadRoot : Component
{
    protected override void OnEnabled() => App.Current.Scenes.Load(nameof(SceneName.ForestContentScene), onTop: true);
}
