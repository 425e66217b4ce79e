/*
 * Holds the progress of one event room in plain public fields and can duplicate itself, so that
 * later changes to the fields or lists of one copy do not reach the other.
 */
namespace Game;

/// <summary>How far the player came in an event room.</summary>
public sealed class EventRoomRuntimeData
{
    public const int PhaseChoosing = 0;
    public const int PhaseExecuting = 1;
    public const int PhaseResolved = 2;

    public string? eventId;
    public int phase;
    public int chosenOptionIndex = -1;
    public int nextOpIndex;
    public int pendingBuffType = -1;
    public int pendingAdjustEffect = -1;
    public List<int>? adjustCandidateUids;
    public int randomBranch = -1;
    public int nextSubOpIndex;
    public List<string>? optionPreviewIds;
    public List<int>? optionPreviewItemOids;
    public List<int>? grantItemResultKeys;
    public List<int>? grantItemOids;
    public List<int>? buffPickResultKeys;
    public List<bool>? buffPickSelected;
    public List<int>? unsettledResultKeys;
    public bool resultShown;

    public EventRoomRuntimeData Clone()
    {
        // MemberwiseClone shares the list objects between both copies, so each list field is
        // replaced below. A new list field needs its own line here, or both copies would edit one
        // list.
        var copy = (EventRoomRuntimeData)MemberwiseClone();
        copy.adjustCandidateUids = Copy(adjustCandidateUids);
        copy.optionPreviewIds = Copy(optionPreviewIds);
        copy.optionPreviewItemOids = Copy(optionPreviewItemOids);
        copy.grantItemResultKeys = Copy(grantItemResultKeys);
        copy.grantItemOids = Copy(grantItemOids);
        copy.buffPickResultKeys = Copy(buffPickResultKeys);
        copy.buffPickSelected = Copy(buffPickSelected);
        copy.unsettledResultKeys = Copy(unsettledResultKeys);
        return copy;
    }

    /// <summary>
    /// Null stays null and an empty list stays empty. One level is enough, as the elements are
    /// ints, bools and strings.
    /// </summary>
    private static List<T>? Copy<T>(List<T>? list) => list is null ? null : [.. list];
}
