/*
 * Keeps the progress of an event room in a form that can be saved and taken up again. nextOpIndex
 * points to the operation, and inside a random one randomBranch and nextSubOpIndex point to the
 * step. CurrentResultKey makes a key of these pointers, under which EventRoomService records a
 * result before it calls Advance. Results lie in pairs of parallel lists, one of keys and one of
 * values, which Store and Find use like a dictionary.
 */
namespace Game;

/// <summary>How far the player came in an event room.</summary>
public sealed class EventRoomRuntimeData
{
    public const int PhaseChoosing = 0;
    /// <summary>
    /// The end of a blessing claim is heeded only in this phase.
    /// </summary>
    public const int PhaseExecuting = 1;
    public const int PhaseResolved = 2;

    public string? eventId;
    public int phase;
    public int chosenOptionIndex = -1;
    public int nextOpIndex;
    /// <summary>
    /// The god of the open blessing choice, negative when none is open. Kept so that a choice taken
    /// up again offers the same god, and so that an owed tag waits until the choice is over.
    /// </summary>
    public int pendingBuffType = -1;
    public int pendingAdjustEffect = -1;
    public List<int>? adjustCandidateUids;
    /// <summary>
    /// The branch of the random operation that is under way; negative outside of one, which is what
    /// Advance and CurrentResultKey test.
    /// </summary>
    public int randomBranch = -1;
    public int nextSubOpIndex;
    /// <summary>
    /// Pairs with optionPreviewItemOids by position: the option at an index announces the orb at
    /// the same index.
    /// </summary>
    public List<string>? optionPreviewIds;
    public List<int>? optionPreviewItemOids;
    public List<int>? grantItemResultKeys;
    public List<int>? grantItemOids;
    public List<int>? buffPickResultKeys;
    public List<bool>? buffPickSelected;
    /// <summary>
    /// Keys of operations that were passed without a known result, such as a choice that closed
    /// before its claim was completed.
    /// </summary>
    public List<int>? unsettledResultKeys;
    public bool resultShown;

    /// <summary>The gods whose blessings come in place of those that the run lacks.</summary>
    public List<int>? standInKeys;
    public List<int>? standInBuffTypes;

    /// <summary>The tag that the blessing of the last choice is still to get, and the blessings that were owned before it.</summary>
    public string? owedTag;
    /// <summary>
    /// The new blessing is the one whose id is missing here, so the list has to be taken before the
    /// choice opens.
    /// </summary>
    public List<long>? buffIdsBeforePick;

    /// <summary>The key of the operation that the pointers stand on.</summary>
    public int CurrentResultKey => randomBranch < 0
        ? EventRoomService.MainResultKey(nextOpIndex)
        : EventRoomService.SubResultKey(nextOpIndex, nextSubOpIndex);

    /// <summary>Moves past that operation: within the branch, while it is in one.</summary>
    public void Advance()
    {
        // With randomBranch 2 and nextSubOpIndex 0 the step becomes 1 and nextOpIndex stays.
        if (randomBranch < 0)
            nextOpIndex++;
        else
            nextSubOpIndex++;
    }

    /// <summary>
    /// Resets the step as well, so that the next random operation starts at its first one.
    /// </summary>
    public void LeaveBranch()
    {
        randomBranch = -1;
        nextSubOpIndex = 0;
    }

    /// <summary>
    /// Drops what belongs to an unfinished operation. nextOpIndex and the recorded results stay.
    /// </summary>
    public void ForgetOpenOperation()
    {
        LeaveBranch();
        pendingBuffType = -1;
        pendingAdjustEffect = -1;
        adjustCandidateUids = null;
        ForgetOwedTag();
    }

    public void ForgetOwedTag()
    {
        owedTag = null;
        buffIdsBeforePick = null;
    }

    public void MarkResultKeyUnsettled(int key)
    {
        // Adds a key once, however often it is marked.
        if (!IsResultKeyUnsettled(key))
            (unsettledResultKeys ??= []).Add(key);
    }

    public bool IsResultKeyUnsettled(int key) => unsettledResultKeys?.Contains(key) ?? false;

    public void RecordGrantItemOid(int key, int oid) => Store(grantItemResultKeys ??= [], grantItemOids ??= [], key, oid);

    public int? GetRecordedGrantItemOid(int key) => Find(grantItemResultKeys, grantItemOids, key);

    public void RecordBuffPickResult(int key, bool isTaken) => Store(buffPickResultKeys ??= [], buffPickSelected ??= [], key, isTaken);

    public bool? GetRecordedBuffPickResult(int key) => Find(buffPickResultKeys, buffPickSelected, key);

    public void RecordStandIn(int key, BuffType god) => Store(standInKeys ??= [], standInBuffTypes ??= [], key, (int)god);

    public BuffType? GetStandIn(int key) => (BuffType?)Find(standInKeys, standInBuffTypes, key);

    public EventRoomRuntimeData Clone()
    {
        // Copies the references to the lists, not the lists. Each one is therefore copied below,
        // and a new list field needs its own line there, or the clone and its source would change
        // together.
        var copy = (EventRoomRuntimeData)MemberwiseClone();
        copy.adjustCandidateUids = Copy(adjustCandidateUids);
        copy.optionPreviewIds = Copy(optionPreviewIds);
        copy.optionPreviewItemOids = Copy(optionPreviewItemOids);
        copy.grantItemResultKeys = Copy(grantItemResultKeys);
        copy.grantItemOids = Copy(grantItemOids);
        copy.buffPickResultKeys = Copy(buffPickResultKeys);
        copy.buffPickSelected = Copy(buffPickSelected);
        copy.unsettledResultKeys = Copy(unsettledResultKeys);
        copy.standInKeys = Copy(standInKeys);
        copy.standInBuffTypes = Copy(standInBuffTypes);
        copy.buffIdsBeforePick = Copy(buffIdsBeforePick);
        return copy;
    }

    private static List<T>? Copy<T>(List<T>? list) => list is null ? null : [.. list];

    private static void Store<T>(List<int> keys, List<T> values, int key, T value)
    {
        // Only a damaged save has lists of different lengths; what has no partner is dropped.
        int pairs = Math.Min(keys.Count, values.Count);
        // With three keys and two values the third key goes, so that the pair added at the end
        // lines up again.
        keys.RemoveRange(pairs, keys.Count - pairs);
        values.RemoveRange(pairs, values.Count - pairs);
        // A key that is already there gets the new value, so recording twice leaves one pair.
        if (keys.IndexOf(key) is >= 0 and var index)
        {
            values[index] = value;
            return;
        }
        keys.Add(key);
        values.Add(value);
    }

    /// <summary>
    /// Null when the lists are missing, the key is unknown, or the key has no partner in a shorter
    /// list of values.
    /// </summary>
    private static T? Find<T>(List<int>? keys, List<T>? values, int key) where T : struct =>
        keys?.IndexOf(key) is >= 0 and int index && index < values?.Count ? values[index] : null;
}
