namespace Game;

/// <summary>It holds each gesture back until nothing has come or gone for a while: it acts on a game at rest.</summary>
/// <param name="player">With a finger that nobody else steps.</param>
/// <param name="isHastyInFights">Does not wait during its turns.</param>
public sealed class PatientPlayer(AutoPlayer player, bool isHastyInFights = false)
{
    private const float CalmSeconds = 2.5f;
    private const int FramesBetweenLooks = 10;

    private Holdings? lastSeen;
    private bool isWaiting;
    private float actsAt;

    /// <summary>To be called before each frame of the game.</summary>
    /// <returns>Whether a gesture begins with this frame.</returns>
    public bool Step()
    {
        int gestures = player.Gestures;
        Guard.Run(player.Step);
        if (player.Gestures > gestures && player.Finger.IsBusy)
        {
            bool isInTurn = BattleController.InstanceOrNull is { IsWaitingForPlayer: true };
            isWaiting = true;
            actsAt = Time.UnscaledNow + (isHastyInFights && isInTurn ? 0 : CalmSeconds);
        }
        if (!isWaiting)
        {
            player.Finger.Step();
            return false;
        }
        if (Time.UnscaledNow < actsAt && (Listener.Speech != null || HasSomethingChanged()))
            actsAt = Time.UnscaledNow + CalmSeconds;
        isWaiting = Time.UnscaledNow < actsAt;
        return !isWaiting;
    }

    private bool HasSomethingChanged()
    {
        if (GameManager.InstanceOrNull == null || Time.Frame % FramesBetweenLooks != 0)
            return false;
        Holdings? before = lastSeen;
        lastSeen = Holdings.OfRun();
        return before?.DifferencesTo(lastSeen) is not [];
    }
}
