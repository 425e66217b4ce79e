namespace KelmoroScript.Model;

/// <summary>One piece of a description that mixes text and pictures.</summary>
public sealed class DialogContent
{
    public DialogType dialogType;
    public string? dialogContent;
    public Sprite? imageSprite;

    public static DialogContent Text(string text) => new() { dialogContent = text };

    public static DialogContent Picture(Sprite? sprite) => new() { dialogType = DialogType.Image, imageSprite = sprite };

    public static DialogContent NewLine() => new() { dialogType = DialogType.NewLine };

    /// <summary>A heading of icon and title with the body below it; what is missing is left out.</summary>
    public static List<DialogContent> Entry(Sprite? icon, string? title, string? body)
    {
        List<DialogContent> entry = [];
        if (icon is not null)
            entry.Add(Picture(icon));
        if (!string.IsNullOrEmpty(title))
            entry.Add(Text(title));
        if (!string.IsNullOrEmpty(body))
            entry.AddRange(entry.Count > 0 ? [NewLine(), Text(body)] : [Text(body)]);
        return entry;
    }
}
