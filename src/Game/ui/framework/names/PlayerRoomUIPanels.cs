/*
 * Names the panels of the player's room; the mirror's value lacks the "UI" that the others
 * contain.
 */
namespace KelmoroUIFrameWork;

/// <summary>The panels of the player's room.</summary>
public static class PlayerRoomUIPanels
{
    public const string settingsUIPanel = "SettingsUIPanel";
    public const string collectionUIPanel = "CollectionUIPanel";
    public const string stockUIPanel = "StockUIPanel";
    public const string mirrorUIPanel = "MirrorPanel";
}
