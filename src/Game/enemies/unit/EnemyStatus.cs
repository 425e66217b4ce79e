namespace Game;

/// <summary>What an enemy unit is doing.</summary>
public enum EnemyStatus
{
    Attack = 0,
    Defence = 1,
    BreakArmor = 2,
    Dying = 3,
    Special = 4,
    Idle = 5,
}

/// <summary>The kind of the next action, as the intent shows it.</summary>
public enum EnemyActionType
{
    Attack = 0,
    AttackIncrease = 1,
    AttackDecrease = 2,
    Unknown = 3,
}

/// <summary>The lasting conditions that an enemy can show.</summary>
public enum EnemyStatusType
{
    ArmorUp = 0,
    Backfire = 1,
    Berserk = 2,
    Blind = 3,
    Bloodsucking = 4,
    Heal = 5,
    Call = 6,
    ChargeUp = 7,
    CountDown = 8,
    DeathDecrease = 9,
    DeathIncrease = 10,
    Hide = 11,
    KillPrefect = 12,
    Radiation = 13,
    Resurrection = 14,
    SelfBoom = 15,
    SelfBoomEnd = 16,
    ToChange = 17,
    UnderWater = 18,
    Vulnerable = 19,
    BreakChain = 20,
    Light = 21,
    Head = 22,
    Drunk = 23,
}
