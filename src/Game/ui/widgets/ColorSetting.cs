/*
 * Maps text roles, item rarities and marks to colours and materials by searching three lists for
 * the first entry with the wanted key. Source offers two instances built in code: the interface
 * one fills only the text colours, the choice slot one only the slot and ball colours, so a caller
 * must load the instance that holds what it asks for. A missing key does not give null: each
 * lookup has a fallback of its own.
 */
namespace Game;

/// <summary>Colours by their role: those of texts, of the slots for marks and of the balls to choose from.</summary>
public sealed class ColorSetting
{
    public const string InterfaceAddress = "UIColorSettings";
    public const string ChoiceSlotAddress = "ChoiceSlotColorSettings";

    /// <summary>
    /// Position in chioceBallColors, counted from 0: Take(4 + 1) followed by the last element
    /// yields the fifth entry, or the last one when the list is shorter.
    /// </summary>
    private const int FallbackBall = 4;

    public List<TextColorData> textColors = [];
    public List<DropItemColorScheme> choiceSlotColors = [];
    public List<ChioceBallColorScheme> chioceBallColors = [];

    public static AssetSource Source { get; } =
        AssetSource.Of<ColorSetting>(() => [Asset.Of(InterfaceAddress, OfInterface), Asset.Of(ChoiceSlotAddress, OfChoiceSlots)]);

    public static void InitColorSetting(string settingName, Action<ColorSetting?> onComplete) =>
        GlobalUIManager.Instance.LoadColorSetting(settingName, onComplete);

    public Color GetTextColor(TextType textType) => textColors.Find(entry => entry.textType == textType)?.fontColor ?? Color.White;

    /// <summary>
    /// A rarity outside the enum is turned into TextType.None first; the addition in TextTypeOf
    /// would otherwise land on some unrelated text type.
    /// </summary>
    public Color GetTextColor(ItemRarityEnum rarity) => GetTextColor(Enum.IsDefined(rarity) ? TextTypeOf(rarity) : TextType.None);

    public DropItemColorScheme GetDropItemColor(ColorType colorType) =>
        choiceSlotColors.Find(scheme => scheme.colorType == colorType) ?? choiceSlotColors.FirstOrDefault() ?? SlotScheme(ColorType.None);

    public ChioceBallColorScheme GetChioceBallColor(ColorType colorType)
    {
        if (chioceBallColors.Find(scheme => scheme.colorType == colorType) is { } found)
            return found;

        Log.Error($"ChioceBallColor :{colorType} not found");
        return chioceBallColors.Take(FallbackBall + 1).LastOrDefault() ?? BallScheme(ColorType.None, Palette.Body);
    }

    /// <summary>
    /// Relies on the rarity text types following ItemCommon in the order and spacing of
    /// ItemRarityEnum: value 2 gives the type two after ItemCommon. Reordering either enum shifts
    /// the colours without a compile error.
    /// </summary>
    private static TextType TextTypeOf(ItemRarityEnum rarity) => TextType.ItemCommon + (int)rarity;

    private static ColorSetting OfInterface() => new()
    {
        textColors =
        [
            new(TextType.BodyText, Palette.Body),
            new(TextType.SubText, Palette.Secondary),
            new(TextType.SpecialEmphasisText1, Palette.Brass400),
            new(TextType.SpecialEmphasisText2, "#7FE3D2"),
            new(TextType.SelectedLabel, Palette.Prose),
            new(TextType.UnSelectedLabel, Palette.Secondary),
            new(TextType.SelectedTab, Palette.Brass300),
            new(TextType.UnSelectedTab, Palette.Hint),
            .. Enum.GetValues<ItemRarityEnum>().Select(rarity => new TextColorData(TextTypeOf(rarity), Palette.Of(rarity))),
        ],
    };

    /// <summary>
    /// ColorType.None gets two ball entries here. A search by key returns the earlier one, so the
    /// appended one can only be reached by its position in the fallback.
    /// </summary>
    private static ColorSetting OfChoiceSlots() => new()
    {
        choiceSlotColors = [.. Enum.GetValues<ColorType>().Select(SlotScheme)],
        chioceBallColors =
            [.. Enum.GetValues<ColorType>().Select(mark => BallScheme(mark, Palette.Of(mark))), BallScheme(ColorType.None, Palette.Body)],
    };

    /// <summary>
    /// The material's key contains the enum member's name, so renaming a mark also changes which
    /// asset is looked up.
    /// </summary>
    private static DropItemColorScheme SlotScheme(ColorType mark) =>
        new(mark, Palette.FaceOf(mark), Palette.Of(mark), Palette.ShineOf(mark), Assets.Get<Material>($"MarkRing/{mark}"));

    private static ChioceBallColorScheme BallScheme(ColorType mark, Color color) =>
        new(mark, color, Assets.Get<Material>($"MarkTrail/{mark}"));
}

public sealed record TextColorData(TextType textType, Color fontColor);

public sealed record DropItemColorScheme(
    ColorType colorType, Color backgroundColor, Color ringColor1, Color ringColor2, Material? topEffect);

public sealed record ChioceBallColorScheme(ColorType colorType, Color backgroundColor, Material? trailMaterial);
