/*
 * Plain data for one card. RandomRoomService reads its room type and the blessings among its drops
 * to judge whether it can become a random room.
 */
namespace KelmoroScript.Model;

/// <summary>A card that offers a next room.</summary>
public sealed class RoomSelectParam
{
    public RoomType RoomType { get; set; }
    public string? DisplayName { get; set; }
    public int NormalEnemyCount { get; set; }
    public int EliteEnemyCount { get; set; }
    /// <summary>
    /// False unless set, whereas CurrentRoomData starts with true.
    /// </summary>
    public bool HasCombat { get; set; }
    public List<ResolvedDropItem> ResolvedDrops { get; set; } = [];
    public float RarityBoostPercent { get; set; }
    public bool PrayerEligible { get; set; }
    public bool IsRandomRoom { get; set; }
}
