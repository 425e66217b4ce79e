namespace Game;

/// <summary>What the texts of enemies are put together from.</summary>
public static class EnemyWords
{
    /// <summary>A number or keyword that stands out.</summary>
    public static string Em(object words) => $"<color=#E7B252>{words}</color>";

    public static string NameOf(ColorType color) =>
        color switch { ColorType.Yellow => "黄色", ColorType.Red => "红色", ColorType.Blue => "蓝色", _ => "无色" };

    /// <summary>The colour's name, written in that colour.</summary>
    public static string RichNameOf(ColorType color) =>
        $"<color={color switch { ColorType.Yellow => "#F6D54A", ColorType.Red => "#FF5C5C", _ => "#4AA8FF" }}>{NameOf(color)}</color>";

    /// <summary>An entry of the info panel.</summary>
    public static EnemyDescription Entry(DescriptionIconType icon, string title, string content) =>
        new() { iconType = icon, title = title, content = content };

    /// <summary>An entry of the info panel with a picture of its own.</summary>
    public static EnemyDescription Entry(string iconName, string title, string content) =>
        new() { iconType = DescriptionIconType.Custom, iconName = iconName, title = title, content = content };
}
