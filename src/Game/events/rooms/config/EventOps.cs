/*
 * Names the kinds of operation as the texts that EventOpData.op holds, so that code can compare
 * against one spelling. Being constants, they can also stand as case labels. A changed value no
 * longer matches event data that was written with the old text.
 */
namespace Game;

/// <summary>The kinds of <see cref="EventOpData"/>.</summary>
public static class EventOps
{
    public const string SpendCrystal = "SPEND_CRYSTAL";
    public const string SpendItem = "SPEND_ITEM";
    public const string GrantItem = "GRANT_ITEM";
    public const string GrantCrystal = "GRANT_CRYSTAL";
    public const string GrantGold = "GRANT_GOLD";
    public const string HealPct = "HEAL_PCT";
    public const string MaxHpPct = "MAX_HP_PCT";
    public const string CurrentMaxHpPct = "CURRENT_MAX_HP_PCT";
    public const string EnergyGrant = "ENERGY_GRANT";
    public const string MarkFloor = "MARK_FLOOR";
    public const string MarkAdjust = "MARK_ADJUST";
    public const string BuffPick = "BUFF_PICK";
    public const string BuffGrantRandom = "BUFF_GRANT_RANDOM";
    public const string BuffRerollOwned = "BUFF_REROLL_OWNED";
    public const string BuffTag = "BUFF_TAG";
    public const string PrayerGrant = "PRAYER_GRANT";
    public const string DelayedReward = "DELAYED_REWARD";
    /// <summary>
    /// The kind that EventBranchData belongs to: its outcomes stand in EventOpData.branches, each
    /// with a weight and with operations of its own.
    /// </summary>
    public const string Random = "RANDOM";
}
