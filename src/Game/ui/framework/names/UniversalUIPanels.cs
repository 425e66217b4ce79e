/*
 * Gives the panels, dialogs and the toast that belong to no single scene one spelling each, as
 * compile-time constants that can also stand where C# demands a constant, such as case labels.
 */
namespace KelmoroUIFrameWork;

/// <summary>Panels and dialogs that open anywhere.</summary>
public static class UniversalUIPanels
{
    public const string purchaseResultPanel = "PurchaseResultPanel";
    public const string errorPanel = "ErrorPanel";
    public const string narrativeDetailPanel = "NarrativeDetailPanel";
    public const string repeatInfoPanel = "RepeatInfoPanel";
    public const string oneLineMixDialog = "OneLineMixDialog";
    public const string prayerRevealDialog = "PrayerRevealDialog";
    public const string achievementToast = "AchievementToast";
    public const string dungeonProgressRecorder = "DungeonProgressRecorder";
}
