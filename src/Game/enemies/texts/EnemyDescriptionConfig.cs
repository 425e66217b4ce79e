/*
 * Builds info-panel entries for shared terms and lasting states by switching on an enum value.
 * Sub-tags have fixed title and text, while a status takes its text from the caller and gets only
 * title and icon from the two lookups below. Nothing is stored: each call returns a fresh entry.
 */
namespace KelmoroScript.Enemy;

/// <summary>The titles and icons of the states that many enemies share.</summary>
public static class EnemyDescriptionConfig
{
    /// <summary>
    /// A value without a case gives a blank entry, not null: empty title and content, and the
    /// ActionAttack icon that EnemyDescription starts with.
    /// </summary>
    public static EnemyDescription GetSubTagDescription(SubTagType subTagType) => subTagType switch
    {
        SubTagType.BreakArmor => SubTag("被破甲", "怪物暂停<color=#E7B252>一回合</color>行动"),
        SubTagType.Chain => SubTag("锁链", "每回合怪物会挣破<color=#E7B252>一层锁链</color>。挣破之后，怪物会每回合获得攻击力提升"),
        _ => new EnemyDescription(),
    };

    /// <summary>
    /// Section and countdown keep their defaults, Action and -1, so a caller that needs others must
    /// set them on the result.
    /// </summary>
    public static EnemyDescription GetStatusDescription(EnemyStatusType statusType, string description) =>
        new() { title = TitleOf(statusType), iconType = IconOf(statusType), content = description };

    private static EnemyDescription SubTag(string title, string content) =>
        new() { iconType = DescriptionIconType.SubTag, title = title, content = content };

    /// <summary>
    /// Light, Head and Drunk have no case and get the fallback title, so a new status needs a line
    /// here to be named.
    /// </summary>
    private static string TitleOf(EnemyStatusType status) => status switch
    {
        EnemyStatusType.ArmorUp => "护甲增强",
        EnemyStatusType.Backfire => "反噬",
        EnemyStatusType.Berserk => "狂暴状态",
        EnemyStatusType.Blind => "致盲",
        EnemyStatusType.Bloodsucking => "吸血",
        EnemyStatusType.Heal => "治疗",
        EnemyStatusType.Call => "召唤",
        EnemyStatusType.ChargeUp => "蓄力状态",
        EnemyStatusType.CountDown => "倒计时",
        EnemyStatusType.DeathDecrease => "死亡削减",
        EnemyStatusType.DeathIncrease => "死亡增强",
        EnemyStatusType.Hide => "隐藏",
        EnemyStatusType.KillPrefect => "完美击杀",
        EnemyStatusType.Radiation => "辐射",
        EnemyStatusType.Resurrection => "复活",
        EnemyStatusType.SelfBoom => "自爆状态",
        EnemyStatusType.SelfBoomEnd => "自爆结束",
        EnemyStatusType.ToChange => "变身",
        EnemyStatusType.UnderWater => "潜水",
        EnemyStatusType.Vulnerable => "易伤状态",
        EnemyStatusType.BreakChain => "锁链解放",
        _ => "未知状态",
    };

    /// <summary>
    /// Several states share an icon: SelfBoomEnd shows that of SelfBoom. Those without a case, such
    /// as Blind or Hide, fall back to ConditionalTrigger.
    /// </summary>
    private static DescriptionIconType IconOf(EnemyStatusType status) => status switch
    {
        EnemyStatusType.ArmorUp => DescriptionIconType.ArmorUp,
        EnemyStatusType.Berserk => DescriptionIconType.Berserk,
        EnemyStatusType.ChargeUp => DescriptionIconType.ChargeUp,
        EnemyStatusType.CountDown => DescriptionIconType.CountDown,
        EnemyStatusType.DeathDecrease or EnemyStatusType.DeathIncrease => DescriptionIconType.DeathDecrease,
        EnemyStatusType.SelfBoom or EnemyStatusType.SelfBoomEnd => DescriptionIconType.SelfBoom,
        EnemyStatusType.Vulnerable => DescriptionIconType.Vulnerable,
        EnemyStatusType.BreakChain => DescriptionIconType.Chain,
        _ => DescriptionIconType.ConditionalTrigger,
    };
}
