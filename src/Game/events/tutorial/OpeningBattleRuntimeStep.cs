namespace KelmoroScript.Tutorial;

/// <summary>How much of the opening battle has been unlocked.</summary>
public enum OpeningBattleRuntimeStep
{
    Step11_FullLock = 0,
    Step12_WeaponMistUnlocked = 1,
    Step13_EnemyUnlocked = 2,
    Step14_MarkBottleUnlocked = 3,
}
