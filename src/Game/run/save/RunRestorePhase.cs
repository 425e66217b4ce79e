namespace KelmoroScript.Model;

/// <summary>Where a restored run goes on.</summary>
public enum RunRestorePhase
{
    None = 0,
    RoomStart = 1,
    CombatMap = 2,
    RewardPending = 3,
    RoomSelect = 4,
    Shop = 5,
    FinalSettlement = 6,
}
