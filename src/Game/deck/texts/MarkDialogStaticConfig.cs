/*
 * Turns number types, effects and colours into names, rule texts, icon names, theme colours and
 * dialog pieces. Types and effects go through the two Of switches, which build a Mechanism record
 * or fall back to Mechanism.None, so an unlisted value gives empty strings and white rather than
 * an exception. The Build methods wrap a record into DialogContent pieces, and MergeComposites
 * joins several such lists. Colours take a path of their own, from GetColorAttributeInfo through
 * ColorLines to a composite or a plain string.
 */
using System.Globalization;

namespace KelmoroScript.Config;

/// <summary>What the player reads about the number types, effects and colours of marks.</summary>
public static class MarkDialogStaticConfig
{
    private const string OverloadLink = "<color=#B57BFF><link=\"overload\">过载</link></color>";

    public static (string name, string rule) GetNumberTypeInfo(NumberType numberType) => (Of(numberType).Name, Of(numberType).Rule);

    public static (string name, string rule) GetNumberEffectInfo(NumberEffect effect) => (Of(effect).Name, Of(effect).Rule);

    public static string GetMechanismNameText(NumberType numberType) => Of(numberType).Name;

    public static string GetMechanismNameText(NumberEffect effect) => Of(effect).Name;

    public static string GetNumberTypeDescriptionText(NumberType numberType) => Of(numberType).Rule;

    public static string GetNumberEffectDescriptionText(NumberEffect effect) => Of(effect).Rule;

    public static string GetNumberTypeIconName(NumberType numberType) => Of(numberType).Icon;

    public static string GetNumberEffectIconName(NumberEffect effect) => Of(effect).Icon;

    public static Color GetThemeColor(NumberType numberType) => Of(numberType).Theme;

    public static Color GetThemeColor(NumberEffect effect) => Of(effect).Theme;

    public static List<DialogContent>? BuildNumberTypeComposite(NumberType numberType) => Composite(Of(numberType));

    public static List<DialogContent>? BuildNumberEffectComposite(NumberEffect effect) => Composite(Of(effect));

    /// <summary>What the type has just done, with the mark's value or the lucky roll filled in.</summary>
    public static string GetMechanismOutcomeText(NumberType numberType, MistNumber? number, int rolledLuckyValue = 0) => string.Format(
        CultureInfo.InvariantCulture,
        Of(numberType).Outcome,
        numberType == NumberType.Lucky ? rolledLuckyValue : (int)MathF.Round(WeaponSlotUICtrl.GetRuntimeMarkValue(number)));

    public static string GetMechanismOutcomeText(NumberEffect effect) => Of(effect).Outcome;

    /// <summary>
    /// The colour is a hex value without its #, which ColorLines adds in the tag. Null means that
    /// the words stay untinted.
    /// </summary>
    public static (string name, string overloadAttribute, string? color) GetColorAttributeInfo(ColorType colorType) => colorType switch
    {
        ColorType.Yellow => ("黄色", "雷", "FFD142"),
        ColorType.Red => ("红色", "火", "FF4242"),
        ColorType.Blue => ("蓝色", "水", "3FACFF"),
        _ => ("黑", "无", null),
    };

    public static List<DialogContent> BuildColorAttributeComposite(ColorType colorType)
    {
        (string own, string overloaded) = ColorLines(colorType);
        // With no icon, the heading is the mark's own colour line alone; Entry then adds a line
        // break and the overload line, three pieces in all.
        return DialogContent.Entry(null, own, overloaded);
    }

    public static string GetColorAttributeDescription(ColorType colorType)
    {
        (string own, string overloaded) = ColorLines(colorType);
        return $"{own}\n{overloaded}";
    }

    /// <summary>One description of several, each on a new line.</summary>
    public static List<DialogContent> MergeComposites(IEnumerable<List<DialogContent>?> composites)
    {
        List<DialogContent> merged = [];
        foreach (List<DialogContent>? composite in composites)
        {
            // The break goes in only between two pieces of content, so null and empty composites
            // leave no blank line: A, null, B becomes A, line break, B.
            if (merged.Count > 0 && composite is { Count: > 0 })
                merged.Add(DialogContent.NewLine());
            merged.AddRange(composite ?? []);
        }
        return merged;
    }

    private static (string Own, string Overloaded) ColorLines(ColorType colorType)
    {
        (string name, string attribute, string? color) = GetColorAttributeInfo(colorType);
        return ($"属性：{Tinted(name)}", $"{OverloadLink}属性：{Tinted(attribute)}");

        string Tinted(string word) => color is null ? word : $"<color=#{color}>{word}</color>";
    }

    /// <summary>
    /// An empty name is the sign of Mechanism.None. It gives null rather than an empty list, and
    /// MergeComposites accepts null; no sprite is looked up in that case.
    /// </summary>
    private static List<DialogContent>? Composite(Mechanism mechanism) => mechanism.Name == ""
        ? null
        : DialogContent.Entry(Sprites.Get(mechanism.Icon), mechanism.Name, mechanism.Rule);

    /// <summary>
    /// The last text of each entry is a format string: GetMechanismOutcomeText puts the rounded
    /// mark value, or the roll for Lucky, in place of {0}, so a literal brace would have to be
    /// doubled. A value of 7.4 shows as +7, and 6.5 as +6, since MathF.Round takes halves to the
    /// even number. The other figures, such as 10% or ×1.5, are plain text and don't follow the
    /// code that applies the rule.
    /// </summary>
    private static Mechanism Of(NumberType type) => type switch
    {
        NumberType.Electro => new("电磁", "icon_mark_electro", new(0.247f, 0.674f, 1),
            "永久获得刻印数值的攻击力",
            "攻击力<color=#FF8C42>+{0}</color>"),
        NumberType.Burn => new("燃烧", "icon_mark_burn", new(1, 0.42f, 0.239f),
            "扣除<color=#57DA82>10%</color>生命值，攻击倍率<color=#FF4242>×1.5</color>。生命值最少降低为1",
            "攻击倍率<color=#FF4242>×1.5</color>"),
        NumberType.Heal => new("恢复", "icon_mark_heal", new(0.42f, 1, 0.561f),
            "恢复数字<color=#57DA82>100%</color>生命值",
            "生命值<color=#57DA82>+{0}</color>"),
        NumberType.Lucky => new("幸运", "icon_mark_lucky", new(1, 0.82f, 0.259f),
            "额外获得<color=#FF8C42>1-5</color>点攻击力\n额外获得10点奇物水晶",
            "攻击力<color=#FF8C42>+{0}</color>，奇物水晶+10"),
        NumberType.Blackened => new("黑化", "icon_mark_blackened", new(0.604f, 0.357f, 1),
            "额外获得<color=#FF8C42>20</color>点攻击力\n但结算时会失去刻印的颜色触发效果",
            "攻击力<color=#FF8C42>+20</color>"),
        NumberType.Iron => new("钢铁", "icon_mark_iron", new(0.478f, 0.561f, 0.659f),
            "三个槽位结算后，抽牌堆和弃牌堆中每个钢铁刻印使本次攻击倍率<color=#FF4242>×1.25</color>",
            "攻击倍率<color=#FF4242>×1.25</color>"),
        NumberType.Boom => new("爆炸", "icon_mark_boom", new(1, 0.541f, 0.122f),
            "攻击倍率<color=#FF4242>×3</color>，回合结束时从本局牌库永久移除，不进入「已过载」区",
            "攻击倍率<color=#FF4242>×3</color>"),
        _ => Mechanism.None,
    };

    /// <summary>
    /// Unlike those of the number types, these outcome texts are returned as they stand, so a {0}
    /// here would reach the player unfilled.
    /// </summary>
    private static Mechanism Of(NumberEffect effect) => effect switch
    {
        NumberEffect.Gold => new("金色", "icon_mark_gold", new(1, 0.82f, 0.259f), "回合结束时还留在手里，获得20奇物水晶", "+20 水晶"),
        NumberEffect.Union => new("协力", "icon_mark_union", new(0.451f, 0.651f, 1), "装备在武器槽中时，其他已装备数字获得+5基础", "+5 基础"),
        NumberEffect.Shard => new("碎片", "icon_mark_shard", new(0.659f, 0.71f, 0.831f),
            "每个战斗房间结束后，获得10奇物水晶；这时还躺在「已过载」区的不给", "+10 水晶/战"),
        NumberEffect.Eternity => new("永恒", "icon_mark_eternity", new(0.69f, 0.439f, 1), "此刻印不会被过载、爆炸消耗", "不消耗"),
        NumberEffect.Crystal => new("水晶", "icon_mark_crystal", new(0.373f, 0.89f, 0.816f), "从本局牌库永久移除后，获得100奇物水晶", "+100 水晶"),
        _ => Mechanism.None,
    };

    private readonly record struct Mechanism(string Name, string Icon, Color Theme, string Rule, string Outcome)
    {
        /// <summary>
        /// Composite recognises this record by its empty name, so a real entry must have a name to
        /// be shown in a dialog.
        /// </summary>
        public static Mechanism None => new("", "", Color.White, "", "");
    }
}
