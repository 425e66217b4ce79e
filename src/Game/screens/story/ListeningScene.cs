using Engine.Testing;

namespace Narrative;

/// <summary>A step scene that hears speeches out, with a picture of each line. It fails where a guide points at nothing.</summary>
public abstract class ListeningScene : StepScene
{
    private const float ReadingSeconds = 0.4f;

    private readonly Listener listener = new();
    private string lastLine = "";
    private float? askedAt;
    private int speeches;

    /// <summary>Lets somebody play, who gets no turn while a new line is being read.</summary>
    protected void PlayUntil(string name, Action play, Func<bool> isReached, float seconds) => Until(
        name,
        () =>
        {
            if (!IsReading())
                play();
            return isReached();
        },
        seconds);

    protected void Hear(string storylet) =>
        PlayUntil($"{storylet} is told", () => listener.Step(), () => TutorialManager.IsStoryletSeen(storylet), seconds: 30);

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
        if (NarrativeDetailPanel.Instance is { highlightMask: { IsRunning: true } mask }
            && !(mask.FirstHole is { } hole && GameScreen.ViewportPixels.Contains(hole.Center)))
            throw new InvalidOperationException($"\"{lastLine}\" points at nothing.");
        return false;
    }
}
