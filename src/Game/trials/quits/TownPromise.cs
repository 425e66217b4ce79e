namespace Game;

/// <summary>
/// What the town may hold after a restart. Its save is written only now and then, so the last deals may be undone: but whole,
/// and none that the save has held or that the run counts as paid.
/// </summary>
public sealed class TownPromise
{
    private readonly List<Holdings> allowed = [];

    /// <summary>The promise that takes this one's place when the town's save has been written.</summary>
    public TownPromise AfterWrite()
    {
        var promise = new TownPromise();
        // In town a write may not fall into the middle of a deal. What a run sends home comes piece by piece.
        if (!RingRotationManager.IsAlive || allowed.LastOrDefault()?.DifferencesTo(Holdings.OfTown()) is null or [])
            promise.NoteRest();
        return promise;
    }

    /// <summary>The player is about to act.</summary>
    public void NoteRest() => allowed.Add(Holdings.OfTown());

    /// <summary>The player is about to act for the first time since a restart.</summary>
    public void Check()
    {
        Holdings found = Holdings.OfTown();
        if (allowed.Select(one => one.DifferencesTo(found)).MinBy(lines => lines.Count) is { Count: > 0 } differences)
            Log.Error($"[QuitTrial] The town holds what it never should. {string.Join("; ", differences)}");
    }
}
