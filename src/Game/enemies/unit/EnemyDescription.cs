namespace Game;

/// <summary>One entry of the enemy's info panel; nested entries explain its terms.</summary>
public sealed class EnemyDescription
{
    public EnemyInfoSection section = EnemyInfoSection.Action;
    public DescriptionIconType iconType = DescriptionIconType.ActionAttack;

    /// <summary>The picture of a <see cref="DescriptionIconType.Custom"/> entry, or the coin of a condition.</summary>
    public string? iconName;

    /// <summary>Turns left; -1 without a countdown.</summary>
    public int countdownValue = -1;

    public string title = "";
    public string content = "";
    public List<EnemyDescription> subDescriptions = [];
}

public enum EnemyInfoSection
{
    Action = 0,
    Status = 1,
    Basic = 2,
    Conditional = 3,
}

public enum DescriptionIconType
{
    ActionAttack = 0,
    ActionUnknown = 1,
    Defence = 2,
    Chain = 3,
    ArmorUp = 4,
    Backfire = 5,
    Berserk = 6,
    Blind = 7,
    Bloodsucking = 8,
    Call = 9,
    ChargeUp = 10,
    CountDown = 11,
    DeathDecrease = 12,
    DeathIncrease = 13,
    Heal = 14,
    Hide = 15,
    KillPrefect = 16,
    Radiation = 17,
    Resurrection = 18,
    SelfBoom = 19,
    SelfBoomEnd = 20,
    ToChange = 21,
    UnderWater = 22,
    Vulnerable = 23,
    BreakChain = 24,
    SubTag = 25,
    ConditionalTrigger = 26,
    Custom = 27,
}

/// <summary>Terms that a skill's entry explains.</summary>
public enum SubTagType
{
    BreakArmor = 0,
    Chain = 1,
}
