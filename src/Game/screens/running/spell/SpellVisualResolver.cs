/*
 * Turns the marks in the slots into the name, icon, flash colour and strength of the coming spell.
 * ResolveCurrent reads the game's managers, Resolve filters and counts the marks, and
 * ResolveComposition decides from the counts alone.
 */
namespace Game;

/// <summary>Names the spell after the colours of the slotted marks that will destroy themselves.</summary>
public static class SpellVisualResolver
{
    public const string DefaultSpellName = "攻击";
    public const string HiddenSpellName = "???攻击";
    public const string SpellNamingRecipeId = "910021";

    /// <summary>
    /// Points at the last flash colour in SpellButton, white.
    /// </summary>
    private const int Colorless = 7;

    private static readonly SpellVisualState plain = new(DefaultSpellName, SpellVisualId.Default, Colorless);

    public static SpellVisualState ResolveCurrent() => Resolve(
        AlchemyWorkshopManager.IsCompleted(SpellNamingRecipeId),
        WeaponManager.InstanceOrNull is { } weapons ? weapons.GetAllEquippedMarks().Values : []);

    public static SpellVisualState Resolve(bool namingUnlocked, IEnumerable<MistNumber> equippedMarks)
    {
        // Marks without boom do not count at all, not even as hidden ones; empty slots are
        // dropped.
        List<MistNumber> spent = [.. equippedMarks.Where(mark => mark != null && mark.boom)];
        return ResolveComposition(
            namingUnlocked, CountOf(ColorType.Red), CountOf(ColorType.Blue), CountOf(ColorType.Yellow), spent.Any(mark => !mark.isVisible));

        int CountOf(ColorType color) => spent.Count(mark => mark.StrikingColor == color);
    }

    /// <summary>
    /// The first fitting arm wins, so the order is the rule: locked naming hides everything, a
    /// hidden mark outranks the colours, and three colours come before two. Red 2 and blue 1 give
    /// Steam, whatever the amounts; no counted colour gives the plain attack.
    /// </summary>
    public static SpellVisualState ResolveComposition(
        bool namingUnlocked, int red, int blue, int yellow, bool hasHidden) => (red, blue, yellow) switch
        {
            _ when !namingUnlocked => plain,
            _ when hasHidden => new(HiddenSpellName, SpellVisualId.Hidden, Colorless, IsHidden: true),
            ( > 0, > 0, > 0) => new("三元术", SpellVisualId.TriElement, 3),
            ( > 0, > 0, _) => new("蒸汽术", SpellVisualId.Steam, 4),
            ( > 0, _, > 0) => new("雷火术", SpellVisualId.ThunderFire, 5),
            (_, > 0, > 0) => new("雷雨术", SpellVisualId.ThunderRain, 6),
            ( > 0, _, _) => OfOneElement("御火术", SpellVisualId.Fire1, 0, red),
            (_, > 0, _) => OfOneElement("御水术", SpellVisualId.Water1, 1, blue),
            (_, _, > 0) => OfOneElement("御雷术", SpellVisualId.Thunder1, 2, yellow),
            _ => plain,
        };

    /// <summary>
    /// Moves along the enum from the first level: two red marks give Fire1 + 1, which is Fire2,
    /// with intensity 2. Three or more stay at level 3.
    /// </summary>
    private static SpellVisualState OfOneElement(string name, SpellVisualId weakest, int trailColorIndex, int marks) => marks switch
    {
        1 => new(name, weakest, trailColorIndex),
        2 => new(name + "*二重", weakest + 1, trailColorIndex, Intensity: 2),
        _ => new(name + "*三重", weakest + 2, trailColorIndex, Intensity: 3),
    };
}
