namespace Game;

/// <summary>
/// What one write of the run promises. A restart must bring back what the player held then, and from there it must come to the
/// same as the game did without a quit: what was on its way arrives once, and nothing else does.
/// </summary>
public sealed class RunPromise
{
    // Spirits and blessings give the places anew at each start, in the very frame in which a resumed event may add more.
    private readonly Holdings written = Holdings.OfRun().Without(Holdings.Places);
    private readonly RunCheckpointReason reason = GamePlayInfo.Current.GameSaveData.CheckpointReason;
    private readonly long drawsBefore = Chance.Rules.Draws;
    private Holdings? atRest;
    private bool hasRested;
    private List<string>? closestToWritten;

    /// <summary>The player is about to act, in the game that has written.</summary>
    public void NoteRest()
    {
        // Where chance had a say, a restart may well come to something else.
        if (!hasRested && Chance.Rules.Draws == drawsBefore && GameManager.InstanceOrNull != null)
            atRest = Holdings.OfRun();
        hasRested = true;
    }

    /// <summary>A speech waits for the player, who may as well quit now: a blessing that was taken before it is in the file.</summary>
    public void CheckSpeech()
    {
        if (GameManager.InstanceOrNull != null && GameSaveData.CanSaveSafeCheckpoint()
            && written.DifferencesTo(Holdings.OfRun()).Find(line => line.StartsWith(Holdings.Blessings, StringComparison.Ordinal)) is { } unwritten)
            Log.Error($"[QuitTrial] Since {reason} nothing was written. {unwritten}");
    }

    /// <summary>The game comes to what the file does not hold, such as the turns of a fight that a restart will count as won.</summary>
    public void LeaveOpen()
    {
        atRest = null;
        hasRested = true;
    }

    /// <summary>To be called in each frame of a restart, until <see cref="Check"/>.</summary>
    public void WatchRestart()
    {
        if (closestToWritten is [] || PlayerStatusController.InstanceOrNull == null)
            return;
        List<string> differences = written.DifferencesTo(Holdings.OfRun());
        if (closestToWritten is null || differences.Count < closestToWritten.Count)
            closestToWritten = differences;
    }

    /// <summary>The player is about to act for the first time since a restart.</summary>
    public void Check()
    {
        if (closestToWritten is null || GameManager.InstanceOrNull == null)
            Log.Error($"[QuitTrial] The run did not go on from {reason}");
        else if (closestToWritten.Count > 0)
            Log.Error($"[QuitTrial] What {reason} held did not come back. {string.Join("; ", closestToWritten)}");
        else if (atRest?.DifferencesTo(Holdings.OfRun()) is { Count: > 0 } differences)
            Log.Error($"[QuitTrial] A restart from {reason} came to something else than playing on. {string.Join("; ", differences)}");
        closestToWritten = null;
    }
}
