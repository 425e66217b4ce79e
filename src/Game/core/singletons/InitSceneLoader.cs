using System.Collections;

namespace Game;

/// <summary>Goes on to the dungeon's entrance a second after somebody has signed in. No scene carries it.</summary>
public sealed class InitSceneLoader : Component
{
    protected override void OnStart() => StartRoutine(LeaveAfterLogin());

    private static IEnumerator LeaveAfterLogin()
    {
        yield return Wait.Until(() => UserInformation.Find() is { UserToken: not null });
        yield return Wait.Seconds(1);
        App.Current.Scenes.Load(nameof(SceneName.DungeonEntranceScene));
    }
}
