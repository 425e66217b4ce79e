namespace Game;

/// <summary>What a long press tells about a mark.</summary>
public static class MarkTooltip
{
    private const int MaxCharsPerLine = 14;

    /// <param name="at">The mark's middle on the screen.</param>
    /// <param name="height">The mark's height on the screen.</param>
    public static void Show(MistNumber mark, Vector2 at, float height, bool showColorAttribute)
    {
        AudioManager.PlaySfx("UI_Popup");
    }

    public static List<string> BuildMarkEffectDescriptions(MistNumber mark, bool showColorAttribute)
    {
        List<string> texts = mark.markType == MarkType.ItemMark
            ? [Lines(mark.itemMarkSO?.ObjectName, mark.itemMarkSO?.description), showColorAttribute ? MarkDialogStaticConfig.GetColorAttributeDescription(mark.colorType) : ""]
            : [.. mark.numberType.Select(GetNumberTypeDescription), GetNumberEffectDescription(mark.numberEffect)];
        texts.RemoveAll(text => text == "");
        return texts.Count > 0 ? texts : ["无额外效果"];
    }

    public static string GetNumberTypeDescription(NumberType type) =>
        Lines(MarkDialogStaticConfig.GetMechanismNameText(type), MarkDialogStaticConfig.GetNumberTypeDescriptionText(type));

    public static string GetNumberEffectDescription(NumberEffect effect) =>
        Lines(MarkDialogStaticConfig.GetMechanismNameText(effect), MarkDialogStaticConfig.GetNumberEffectDescriptionText(effect));

    private static string Lines(string? name, string? description) => $"{name?.Trim()}\n{description?.Trim()}".Trim();
}
