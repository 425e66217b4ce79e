namespace Game;

/// <summary>How the compliance check ends, and why a session may be ended from outside.</summary>
public enum ComplianceCode
{
    Passed = 500,
    Exited = 1000,
    SwitchAccount = 1001,
    OutsidePlayHours = 1030,
    PlayTimeUsedUp = 1050,
    TooYoung = 1100,
    InvalidClientOrNetwork = 1200,
    IdentificationStopped = 9002,
}
