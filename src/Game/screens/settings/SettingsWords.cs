/*
 * Takes the texts from the SettingsUIPanel entry of town/words.json, through a private record that
 * mirrors the outer level of that file.
 */
namespace Game;

/// <summary>What the settings say.</summary>
internal sealed record SettingsWords(
    string title, string music, string sounds, string animationSpeed, string playerId,
    string ruleBook, string reset, string contact, string privacyPolicy, string userAgreement, string logOut)
{
    public static SettingsWords All => ContentFiles.Shared<Words>("town/words.json").SettingsUIPanel;

    private sealed record Words(SettingsWords SettingsUIPanel);
}
