/*
 * Ranks rarity from 0 to 4; the upper-case names apply where JSON holds enums as strings, not
 * numbers.
 */
using System.Text.Json.Serialization;

namespace Game;

public enum ItemRarityEnum
{
    [JsonStringEnumMemberName("COMMON")] Common = 0,
    [JsonStringEnumMemberName("GOOD")] Good = 1,
    [JsonStringEnumMemberName("RARE")] Rare = 2,
    [JsonStringEnumMemberName("EPIC")] Epic = 3,
    [JsonStringEnumMemberName("LEGENDARY")] Legendary = 4,
}
