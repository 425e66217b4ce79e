/*
 * Maps a buff type to the Chinese name that the player reads; a type without an entry gives an
 * empty string and no exception.
 */
namespace Game;

/// <summary>Words that the screens of a run share.</summary>
public static class RunningPanelCtrl
{
    public static string GetBuffTypeName(BuffType buffType) => buffType switch
    {
        BuffType.THUNDER => "雷神",
        BuffType.WAR => "战神",
        BuffType.HUNTER => "猎人神",
        BuffType.FIRE => "火神",
        BuffType.NOURISH => "繁茂神",
        BuffType.SPACE => "空间之神",
        BuffType.CHAOS => "破乱神",
        _ => "",
    };
}
