namespace KelmoroScript.Tutorial;

/// <summary>A new player's way from the first screen through both lessons and the town into a real run.</summary>
public sealed class FirstMinutesScene : ListeningScene
{
    private AutoPlayer player = null!;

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
        PlayUntil("the hand shows the drag", () => GuideGestureHand.IsShown && !World.IsBlocked);
        Pause(0.75f);
        Picture("drag");
        PlayUntil("the lessons are over", () => player.Tally.Lesson is { IsWon: true });
        Check("no lock is held", () => !Enum.GetValues<TutorialLockKey>().Any(TutorialManager.Holds));
        PlayUntil("the first real run has told of its speed", () => TutorialManager.IsStoryletSeen("STL_SPEED_1"));
    }

    private void PlayUntil(string name, Func<bool> isReached) => PlayUntil(name, () => player.Step(), isReached, seconds: 600);
}
