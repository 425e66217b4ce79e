/*
 * Keeps one god's rarities in three lists and picks the list by kind of blessing.
 */
namespace KelmoroScript.SceneSystem;

/// <summary>The rarities in which one god gives each kind of blessing.</summary>
public sealed class BuffRarityConfig(
    IReadOnlyList<RogueBuffRarity>? divine, IReadOnlyList<RogueBuffRarity>? grace, IReadOnlyList<RogueBuffRarity>? prayer)
{
    /// <summary>
    /// Null means that the god has no rarities for this kind; it is stored as an empty list.
    /// </summary>
    public IReadOnlyList<RogueBuffRarity> Divine { get; } = divine ?? [];
    public IReadOnlyList<RogueBuffRarity> Grace { get; } = grace ?? [];
    public IReadOnlyList<RogueBuffRarity> Prayer { get; } = prayer ?? [];

    /// <summary>
    /// NoPrayerBuff and DefaultBuff are only requests and throw here, so the caller must first
    /// settle on a real kind.
    /// </summary>
    public IReadOnlyList<RogueBuffRarity> GetRarityList(BuffLogicType logicType) => logicType switch
    {
        BuffLogicType.GraceBuff => Grace,
        BuffLogicType.PrayerBuff => Prayer,
        BuffLogicType.DivineBuff => Divine,
        _ => throw new ArgumentException("Invalid logic type", nameof(logicType)),
    };
}
