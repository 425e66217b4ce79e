namespace KelmoroScript.Tutorial;

/// <summary>The parts of the battle that the tutorial holds back until it has explained them.</summary>
public enum TutorialLockKey
{
    None = 0,
    BuffPanel = 1,
    InventoryPanel = 2,
    Energy = 3,
    WeaponPresentation = 4,
    MistPresentation = 5,
    MarkBottle = 6,
    EnemyBehavior = 7,
}
