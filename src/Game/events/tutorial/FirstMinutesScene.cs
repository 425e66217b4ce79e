using Engine.Testing;

namespace KelmoroScript.Tutorial;

/// <summary>A new player's way from the first screen through both lessons and the town into a real run, with a picture at every speech.</summary>
public sealed class FirstMinutesScene : StepScene
{
    private const float ReadingSeconds = 0.4f;

    private readonly List<string> blindLines = [];
    private AutoPlayer player = null!;
    private string lastLine = "";
    private float? askedAt;
    private int speeches;

    protected override void Build()
    {
        Step("start the game", () =>
        {
            DataMgr.HasToldEverything = false;
            player = new AutoPlayer(Finger);
            App.Current.Scenes.Load(GameSetup.FirstScene);
        });
        PlayUntil("the hand shows the drag", () => GuideGestureHand.IsShown);
        Pause(0.75f);
        Picture("drag");
        PlayUntil("the lessons are over", () => player.Tally.Lesson is { IsWon: true });
        Check("no lock is held", () => !Enum.GetValues<TutorialLockKey>().Any(TutorialManager.Holds));
        PlayUntil("the first real run has told of its speed", () => TutorialManager.IsStoryletSeen("STL_SPEED_1"));
        Check("every guide found what it spoke of", () => blindLines.Count == 0);
    }

    private static bool IsBlind() =>
        NarrativeDetailPanel.Instance is { highlightMask: { IsRunning: true } mask }
        && !(mask.FirstHole is { } hole && GameScreen.ViewportPixels.Contains(hole.Center));

    private void PlayUntil(string name, Func<bool> isReached) => Until(
        name,
        () =>
        {
            if (!IsReading())
                player.Step();
            return isReached();
        },
        seconds: 600);

    private bool IsReading()
    {
        if (!Listener.IsAsked || Listener.Speech is not { } speech || speech.Line == lastLine)
            return false;
        askedAt ??= Time.UnscaledNow;
        if (Time.UnscaledNow - askedAt < ReadingSeconds)
            return true;
        askedAt = null;
        lastLine = speech.Line;
        TakePicture($"speech {++speeches:00}");
        if (IsBlind())
            blindLines.Add(lastLine);
        return false;
    }
}
