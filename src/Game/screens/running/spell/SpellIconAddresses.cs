/*
 * Maps each spell look to the name under which its icon sprite is fetched;
 * SpellVisualState.IconAddress passes the result on to SpellButton.
 */
namespace Game;

public static class SpellIconAddresses
{
    /// <summary>
    /// The names are spelled out, so renaming an enum member leaves them intact; a member without
    /// an arm here silently gets the default icon.
    /// </summary>
    public static string GetAddress(SpellVisualId id) => id switch
    {
        SpellVisualId.Hidden => "SpellIcon_Hidden",
        SpellVisualId.Fire1 => "SpellIcon_Fire_1",
        SpellVisualId.Fire2 => "SpellIcon_Fire_2",
        SpellVisualId.Fire3 => "SpellIcon_Fire_3",
        SpellVisualId.Water1 => "SpellIcon_Water_1",
        SpellVisualId.Water2 => "SpellIcon_Water_2",
        SpellVisualId.Water3 => "SpellIcon_Water_3",
        SpellVisualId.Thunder1 => "SpellIcon_Thunder_1",
        SpellVisualId.Thunder2 => "SpellIcon_Thunder_2",
        SpellVisualId.Thunder3 => "SpellIcon_Thunder_3",
        SpellVisualId.Steam => "SpellIcon_Steam",
        SpellVisualId.ThunderFire => "SpellIcon_ThunderFire",
        SpellVisualId.ThunderRain => "SpellIcon_ThunderRain",
        SpellVisualId.TriElement => "SpellIcon_TriElement",
        _ => "SpellIcon_Default",
    };
}
