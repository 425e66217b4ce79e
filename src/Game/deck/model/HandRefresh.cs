namespace KelmoroScript.DeckSystem;

/// <summary>What a refresh drew, and the places in the hand that it cleared; the first new mark takes the first place.</summary>
public readonly record struct HandRefresh(bool Success, List<MarkEntity> NewMarks, List<int> Positions)
{
    public static HandRefresh Refused => new(false, [], []);
}
