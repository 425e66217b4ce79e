/*
 * Gives each panel of a run one spelling as a compile-time constant, whose value is copied into
 * the code that uses it, so that a changed name takes effect in another assembly only after that
 * assembly is rebuilt.
 */
namespace KelmoroUIFrameWork;

/// <summary>The panels of a run.</summary>
public static class ForestMainUIPanels
{
    public const string runningPanelNew = "RunningPanelNew";
    public const string runningChooseBuffPanel = "RunningChooseBuffPanel";
    public const string runningShopPanel = "RunningShopPanel";
    public const string finalSettlementPanel = "FinalSettlementPanel";
    public const string runningMenuPanel = "RunningMenuPanel";
    public const string enemyInfoPanel = "EnemyInfoPanel";
    public const string runningChooseMarkPanel = "RunningChooseMarkPanel";
    public const string markListDisplayPanel = "MarkListDisplayPanel";
    public const string workshopChooseBallPanel = "WorkshopChooseBallPanel";
    public const string runningEventPanel = "RunningEventPanel";
    public const string tutorialCodexPanel = "TutorialCodexPanel";
}
