namespace KelmoroScript.DeckSystem;

/// <summary>Who asked a mark to leave play; no rule depends on it.</summary>
public enum MarkLifecycleReason
{
    Unknown = 0,
    Boom = 1,
    ManualOverload = 2,
    PlayerRemoval = 3,
    Consumable = 4,
    EnemyEffect = 5,
    BossEffect = 6,
    EventEffect = 7,
    Scripted = 8,
    Shop = 9,
    BottomlessPit = 10,
    BossCleanup = 11,
}
