/*
 * Maps each lasting condition to the name of its icon through one switch, without keeping any
 * state.
 */
namespace Game;

/// <summary>The picture of each lasting condition.</summary>
public static class EnemyStatusIconMapping
{
    /// <summary>
    /// Every member of EnemyStatusType has a case, so null comes back only for a number outside the
    /// enum or a member added later without a line here; callers have to allow for it. The names
    /// are plain strings, so the compiler will not notice when one stops matching its picture.
    /// </summary>
    public static string? GetIconName(EnemyStatusType statusType) => statusType switch
    {
        EnemyStatusType.ArmorUp => "aromr_up_icon",
        EnemyStatusType.Backfire => "backfire_icon",
        EnemyStatusType.Berserk => "berserk_icon",
        EnemyStatusType.Blind => "blind_icon",
        EnemyStatusType.Bloodsucking => "bloodsucking_icon",
        EnemyStatusType.Heal => "heal_icon",
        EnemyStatusType.Call => "call_icon",
        EnemyStatusType.ChargeUp => "charge_up_icon",
        EnemyStatusType.CountDown => "count_down_icon",
        EnemyStatusType.DeathDecrease => "death_decrease_icon",
        EnemyStatusType.DeathIncrease => "death_increase_icon",
        EnemyStatusType.Hide => "hide_icon",
        EnemyStatusType.KillPrefect => "kill_prefect_icon",
        EnemyStatusType.Radiation => "radiation_icon",
        EnemyStatusType.Resurrection => "resurrection_icon",
        EnemyStatusType.SelfBoom => "self_boom_icon",
        EnemyStatusType.SelfBoomEnd => "self_boom_end_icon",
        EnemyStatusType.ToChange => "to_change_icon",
        EnemyStatusType.UnderWater => "under_water_icon",
        EnemyStatusType.Vulnerable => "vulnerable_icon",
        EnemyStatusType.BreakChain => "break_chain_icon",
        EnemyStatusType.Light => "light_icon",
        EnemyStatusType.Head => "head_icon",
        EnemyStatusType.Drunk => "drunk_icon",
        _ => null,
    };
}
