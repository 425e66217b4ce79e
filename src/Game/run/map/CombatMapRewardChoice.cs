/*
 * Tells the two reward branches apart; a map without branches uses Default.
 */
namespace KelmoroScript.Model;

public enum CombatMapRewardChoice
{
    Default = 0,
    Prayer = 1,
}
