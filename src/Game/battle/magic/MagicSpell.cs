/*
 * Describes a spell and works it out from a list of colours. Of counts each colour and chooses by
 * how many different ones there are: one gives a guard, two a mix, more the three-element spell.
 * The base power comes from the caller's function, so the rules here hold no numbers of their own.
 */
namespace Game;

/// <param name="Power">Multiplies the player's attack.</param>
/// <param name="ArmorBreak">Added to the player's for this one attack.</param>
public sealed record MagicSpell(MagicSpellType Type, string Name, IReadOnlyList<ColorType> Elements, float Power, int ArmorBreak = 1)
{
    /// <summary>
    /// A spell whose base power is zero counts as invalid too.
    /// </summary>
    public bool IsValid => Type != MagicSpellType.None && Power > 0;

    public static MagicSpell Invalid(IReadOnlyList<ColorType>? elements = null) => new(MagicSpellType.None, "", elements ?? [], 0, 0);

    /// <summary>The colours decide the spell; a colour that comes more than once strengthens it.</summary>
    public static MagicSpell Of(IReadOnlyList<ColorType> elements, Func<MagicSpellType, float> basePower)
    {
        List<(ColorType Color, int Count)> colors = [.. elements.CountBy(color => color).Select(one => (one.Key, one.Value))];
        switch (colors)
        {
            case []:
                return Invalid(elements);
            // Red twice gives 御火术*二重 with twice the base power of FireGuard.
            case [var (color, count)]:
                (MagicSpellType guard, string word) = GuardOf(color);
                return new(guard, word + count switch { 2 => "术*二重", 3 => "术*三重", _ => "术" }, elements, basePower(guard) * count);
            case [_, _]:
                (MagicSpellType mix, string name) = MixOf(elements);
                // Without a pair, Find returns a default tuple with a count of 0, and the plain
                // mix is made. Red, Red, Blue finds Red and gives 蒸汽术·御火, with the powers of Steam
                // and FireGuard added.
                if (colors.Find(one => one.Count == 2) is not { Count: 2 } twice)
                    return new(mix, name, elements, basePower(mix));
                (MagicSpellType bonus, string suffix) = GuardOf(twice.Color);
                return new(mix, $"{name}·{suffix}", elements, basePower(mix) + basePower(bonus));
            default:
                return new(MagicSpellType.TriElement, "三元术", elements, basePower(MagicSpellType.TriElement));
        }
    }

    /// <summary>
    /// Any colour but Red and Blue ends up as thunder, so None has to be kept out beforehand, as
    /// StoreElement does.
    /// </summary>
    private static (MagicSpellType, string) GuardOf(ColorType color) => color switch
    {
        ColorType.Red => (MagicSpellType.FireGuard, "御火"),
        ColorType.Blue => (MagicSpellType.WaterGuard, "御水"),
        _ => (MagicSpellType.ThunderGuard, "御雷"),
    };

    /// <summary>
    /// Goes by the colour that is missing: no Yellow means Red and Blue, hence Steam.
    /// </summary>
    private static (MagicSpellType, string) MixOf(IReadOnlyList<ColorType> twoColors) =>
        !twoColors.Contains(ColorType.Yellow) ? (MagicSpellType.Steam, "蒸汽术")
        : !twoColors.Contains(ColorType.Red) ? (MagicSpellType.Storm, "雷雨术")
        : (MagicSpellType.FireThunder, "雷火术");
}
