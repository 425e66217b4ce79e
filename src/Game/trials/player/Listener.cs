using Engine.Testing;

namespace Game;

/// <summary>
/// Reads speeches to their end and does what a guide asks. It has a finger of its own, because a speech may come between
/// two gestures that the player's finger has already set out to make.
/// </summary>
public sealed class Listener
{
    private readonly Finger finger = new();
    private string answered = "";

    public static SpeechPanel? Speech => World.IsBlocked || NarrativeDetailPanel.Instance != null ? FindSpeech() : null;

    /// <summary>The line is complete, and the speech waits for the player.</summary>
    public static bool IsAsked => Speech is { IsWaitingForTap: true } or NarrativeDetailPanel { AwaitedTarget: not null };

    public bool IsBusy => finger.IsBusy;

    /// <summary>To be called before each frame of the game.</summary>
    /// <returns>Whether it has begun to answer another line than the last.</returns>
    public bool Step()
    {
        bool answers = !finger.IsBusy && !App.Current.Pointer.IsDown && IsAsked;
        bool isNew = answers && answered != Speech!.Line;
        if (answers)
        {
            answered = Speech!.Line;
            Answer();
        }
        finger.Step();
        return isNew;
    }

    private static SpeechPanel? FindSpeech() => NarrativeDetailPanel.Instance is { } told ? told : App.Current.Scenes.Find<SpeechPanel>();

    private void Answer()
    {
        if (NarrativeDetailPanel.Instance is not { AwaitedTarget: { } target } guide)
        {
            TapIfOpen(SpeechPanel.NextButton);
        }
        else if (!guide.AwaitsHold)
        {
            TapIfOpen(target.Object.Name);
        }
        else if (BattleArena.Hand.Find(mark => Finger.CanTap(mark.Object)) is { } mark)
        {
            finger.Hold(mark.Object);
            finger.LetGo();
        }
    }

    private void TapIfOpen(string name)
    {
        if (Finger.CanTap(name))
            finger.Tap(name);
    }
}
