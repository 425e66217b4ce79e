namespace KelmoroScript.Model;

/// <summary>One piece of a description that mixes text and pictures.</summary>
public sealed class DialogContent
{
    public DialogType dialogType;
    public string? dialogContent;
    public Sprite? imageSprite;
}
