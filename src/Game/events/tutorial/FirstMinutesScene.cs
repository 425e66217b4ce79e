/*
 * Plays the first minutes from start to finish, with Build listing the steps in the order they
 * run. The first step creates the AutoPlayer, so every later condition that reads its Tally or
 * calls its Step depends on that one. The conditions poll game state: the story's key, the running
 * menu, the hand's alpha and the tutorial's locks.
 */
namespace KelmoroScript.Tutorial;

/// <summary>A new player's way from the first screen through both lessons and the town into a real run.</summary>
public sealed class FirstMinutesScene : ListeningScene
{
    private AutoPlayer player = null!;

    private static float HandAlpha => App.Current.Scenes.Find("Gesture")!.Get<CanvasGroup>()!.Alpha;

    protected override void Build()
    {
        Step("start the game", () =>
        {
            DataMgr.HasToldEverything = false;
            player = new AutoPlayer(Finger);
            App.Current.Scenes.Load(GameSetup.FirstScene);
        });
        PlayUntil("the opening story begins", () => OpeningStoryIntroController.IsPlaying);
        Pause(3);
        Check("the loading screen has gone", () => App.Current.Scenes.Find<RunLoadingScreen>() == null);
        Picture("story");
        PlayUntil("it is told", () => CommonMapDataApi.HasKey(OpeningStoryIntroController.ShownKey));
        Picture("after the story");
        PlayUntil("the player rests", () => App.Current.Scenes.Find<RunningMenuPanelCtrl>() != null);
        Pause(0.4f);
        Step("resume", () => Tap(RunningMenuPanelCtrl.ResumeButton));
        // Waiting for 0 and then for 1 catches the start of a fresh drag, so the picture after the
        // pause shows the hand under way.
        Until("the hand is between two drags", () => HandAlpha == 0);
        Until("it shows the next", () => HandAlpha == 1);
        Pause(0.35f);
        Picture("drag");
        PlayUntil("the lessons are over", () => player.Tally.Lesson is { IsWon: true });
        Check("no lock is held", () => !Enum.GetValues<TutorialLockKey>().Any(TutorialManager.Holds));
        PlayUntil("the first real run has told of its speed", () => TutorialManager.IsStoryletSeen("STL_SPEED_1"));
    }

    /// <summary>
    /// Gives each wait a limit of 600 seconds.
    /// </summary>
    private void PlayUntil(string name, Func<bool> isReached) => PlayUntil(name, () => player.Step(), isReached, seconds: 600);
}
