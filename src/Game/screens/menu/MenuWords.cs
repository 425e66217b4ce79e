/*
 * Takes the menu's texts from the shared file town/words.json, where a private wrapper record
 * stands for the file and its RunningMenuPanel part is handed out.
 */
namespace Game;

/// <summary>What the run's menu says.</summary>
internal sealed record MenuWords(
    string title, string place, string progress, string gathered, string enemiesNearby, string noItemText, string resume, string ruleBook,
    string endRun, string reset, string endRunQuestion, string endRunText, string endRunConfirm, string endRunCancel)
{
    public static MenuWords All => ContentFiles.Shared<Words>("town/words.json").RunningMenuPanel;

    private sealed record Words(MenuWords RunningMenuPanel);
}
