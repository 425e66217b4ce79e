namespace Game;

/// <summary>Loads the town on top of its rules.</summary>
public sealed class MyRoomRoot : Component
{
    protected override void OnStart() => App.Current.Scenes.Load(nameof(SceneName.HallScene), onTop: true);
}
