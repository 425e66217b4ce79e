/*
 * Turns a mark into the texts of its tooltip and shows them. Show first asks
 * BuildMarkSlotInfoDatas for composed rows and falls back to the plain texts of
 * BuildMarkEffectDescriptions when there are none. MarkChoicePanel reads those plain texts too, so
 * their shape, a name, a line break and then the rule, matters to both. No state is kept between
 * calls.
 */
namespace Game;

/// <summary>What a long press tells about a mark.</summary>
public static class MarkTooltip
{
    private const int TooltipMaxCharsPerLine = 14;

    /// <param name="at">The mark's middle on the screen.</param>
    /// <param name="height">The mark's height on the screen.</param>
    public static void Show(MistNumber mark, Vector2 at, float height, bool showColorAttribute)
    {
        AudioManager.PlaySfx("UI_Popup");
        List<ObjectInfoData> rows = BuildMarkSlotInfoDatas(mark, at, height, showColorAttribute);
        // An item mark has no composites and so comes this way. The fallback holds at least one
        // text, so the dialog doesn't get an empty list.
        if (rows.Count == 0)
            rows = BuildMarkEffectDescriptions(mark, showColorAttribute).ConvertAll(text => new ObjectInfoData("", null, text, at, height));
        UiPresentTool.showInformationDialog(rows, options: new InformationDialogOptions { maxCharsPerLine = TooltipMaxCharsPerLine });
        if (!showColorAttribute)
        {
            // The anchor takes a function instead of a rectangle, so the info panel's place can be
            // looked up after the dialog has been asked for.
            KeywordGlossaryController.Show(
                KeywordGlossaryRegistry.ResolveFromMark(mark),
                GlossaryAnchor.FromRectResolver(static () => UiPresentTool.CurrentInfoPanelRect, at, new Vector2(0, height)),
                GlossaryPlacement.Above);
        }
    }

    /// <summary>A row each for type, effect and colour; none for an item mark.</summary>
    public static List<ObjectInfoData> BuildMarkSlotInfoDatas(MistNumber mark, Vector2 at, float height, bool showColorAttribute)
    {
        List<DialogContent>?[] composites = mark.markType == MarkType.ItemMark ? [] :
        [
            .. mark.numberType.Select(MarkDialogStaticConfig.BuildNumberTypeComposite),
            MarkDialogStaticConfig.BuildNumberEffectComposite(mark.numberEffect),
            showColorAttribute ? MarkDialogStaticConfig.BuildColorAttributeComposite(mark.colorType) : null,
        ];
        return [.. composites.OfType<List<DialogContent>>().Select(composite => new ObjectInfoData("", null, composite, at, height))];
    }

    public static List<string> BuildMarkEffectDescriptions(MistNumber mark, bool showColorAttribute)
    {
        string color = showColorAttribute ? MarkDialogStaticConfig.GetColorAttributeDescription(mark.colorType) : "";
        List<string> texts = mark.markType == MarkType.ItemMark
            ? [Lines(mark.itemMarkSO?.ObjectName, mark.itemMarkSO?.description), color]
            : [.. mark.numberType.Select(GetNumberTypeDescription), GetNumberEffectDescription(mark.numberEffect)];
        texts.RemoveAll(text => text == "");
        // This text has no line break, so MarkChoicePanel, which keeps only texts of two parts,
        // drops it and hides its rules card.
        return texts.Count > 0 ? texts : ["无额外效果"];
    }

    public static string GetNumberTypeDescription(NumberType type) =>
        Lines(MarkDialogStaticConfig.GetMechanismNameText(type), MarkDialogStaticConfig.GetNumberTypeDescriptionText(type));

    public static string GetNumberEffectDescription(NumberEffect effect) =>
        Lines(MarkDialogStaticConfig.GetMechanismNameText(effect), MarkDialogStaticConfig.GetNumberEffectDescriptionText(effect));

    /// <summary>
    /// The outer Trim drops the line break when a half is missing: a null name with "x" gives "x".
    /// Two blanks give "", which BuildMarkEffectDescriptions removes.
    /// </summary>
    private static string Lines(string? name, string? description) => $"{name?.Trim()}\n{description?.Trim()}".Trim();
}
