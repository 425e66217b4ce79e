/*
 * Holds the fixed colours and the enumerations that choose among them. The extension methods map a
 * value to one colour, a pair or a motif, written as text that converts implicitly. Their switches
 * end in a default arm that serves the last value of the enumeration, so a value added later takes
 * that colour without an error until it gets an arm of its own.
 */
namespace Art;

/// <summary>
/// Enemy reads this through Entry.As by name or number, so renaming or reordering the values
/// changes what content files mean: "1" is Red. Enum.Parse also accepts undefined numbers such as
/// "9", which then get the colours of None.
/// </summary>
public enum MarkColor { Yellow, Red, Blue, None }
public enum Rarity { Common, Good, Rare, Epic, Legendary }
/// <summary>
/// Has no Good, so the numbers differ from those of Rarity: Rare is 1 here and 2 there. Convert by
/// name, not by cast.
/// </summary>
internal enum Grace { Common, Rare, Epic, Legendary }
/// <summary>
/// Read from the "location" of an enemy by name or number, so the order matters here as well.
/// </summary>
public enum Land { Shadow, Lava, Poison, Spider, Rock }
/// <summary>What a land shows: its fights, its last door, or one of the rooms without a fight.</summary>
internal enum Place { Start, Final, Adjust, Heal, Trade }
internal enum God { Thunder, Hunter, Nourish, War, Fire, Chaos, Space, Any }

/// <summary>The fixed colours of the game.</summary>
public static class Palette
{
    public static readonly Tint Black = "#000000", White = "#FFFFFF",
        Ink950 = "#0D1217", Ink900 = "#141C23", Ink800 = "#1E2932", Ink700 = "#2B3945", Ink500 = "#5C6E7B",
        Glass200 = "#CFE8E6", Glass400 = "#7FB8B6", Glass700 = "#24505A",
        Parchment100 = "#F3E8CE", Parchment200 = "#E4D3AC", Parchment400 = "#BFA274",
        Cork300 = "#D9B07C", Cork500 = "#A97B4B", Cork700 = "#6E4A2C", Cork900 = "#38251A",
        Brass300 = "#F6DC9A", Brass400 = "#E7B252", Brass600 = "#9A6A22", Brass800 = "#553711",
        Wax400 = "#CF4A3F", Wax600 = "#9E2B2B",
        Body = "#F2EBDD", Secondary = "#C3CBD0", Hint = "#8E9BA4",
        Prose = "#2A1E14", Note = "#6A5238",
        Gain = "#59E673", Loss = "#FF5959", Energy = "#6CB6FF", Crystal = "#5FE3D0", Gold = "#FFD142", Warning = "#FF8C42";

    public static Tint Label(this MarkColor c) => c switch
    {
        MarkColor.Yellow => "#FFD142",
        MarkColor.Red => "#FF4242",
        MarkColor.Blue => "#3FACFF",
        _ => "#9A8FB0"
    };
    /// <summary>
    /// A is the lighter colour of the pair and B the darker one; callers that take the pair apart
    /// rely on that order.
    /// </summary>
    public static (Tint A, Tint B) Face(this MarkColor c) => c switch
    {
        MarkColor.Yellow => ("#5A4310", "#2A1F08"),
        MarkColor.Red => ("#5E1A17", "#2B0C0B"),
        MarkColor.Blue => ("#14406A", "#0A1D33"),
        _ =>
            ("#2C2736", "#15121C"),
    };
    /// <summary>The second colour of a mark's ring.</summary>
    public static Tint Shine(this MarkColor c) => c switch
    {
        MarkColor.Yellow => "#FFF0B0",
        MarkColor.Red => "#FFB08A",
        MarkColor.Blue => "#BFE6FF",
        _ => "#9A8FB0"
    };

    /// <summary>The rim and glow of an enemy, and the colour of its name.</summary>
    internal static Tint Live(this MarkColor c) => c == MarkColor.None ? "#C9C4B8" : c.Label();
    /// <summary>
    /// A table of its own, lighter than Label for each mark, so a change to Label does not reach
    /// the names.
    /// </summary>
    public static Tint EnemyName(this MarkColor c) =>
        c switch { MarkColor.Yellow => "#FFD96A", MarkColor.Red => "#FF8078", MarkColor.Blue => "#7CC6FF", _ => "#E6E1D6" };

    /// <summary>
    /// Legendary has no arm of its own and takes the last one.
    /// </summary>
    public static Tint Frame(this Rarity r) => r switch
    {
        Rarity.Common => "#F2F2F2",
        Rarity.Good => "#88F27A",
        Rarity.Rare => "#7ADBFE",
        Rarity.Epic => "#E089FF",
        _ => "#FF7A45"
    };
    internal static Tint Rim(this Grace r) => r switch
    {
        Grace.Common => "#AEB7C6",
        Grace.Rare => "#5AB0FF",
        Grace.Epic => "#B879FF",
        _ => "#FFB84A"
    };
    internal static Tint Ground(this Grace r) => r switch
    {
        Grace.Common => "#2B3142",
        Grace.Rare => "#16305E",
        Grace.Epic => "#351A63",
        _ => "#5E2A0C"
    };

    /// <summary>
    /// A is light and B dark. Ink returns B alone, so a change to the dark colour shows there too.
    /// </summary>
    internal static (Tint A, Tint B) Emblem(this Land l) => l switch
    {
        Land.Shadow => ("#B8C8FF", "#1E2450"),
        Land.Lava => ("#FF9A5C", "#4A120A"),
        Land.Poison => ("#C8E88A", "#2E3A1E"),
        Land.Spider => ("#F0E8FF", "#3A2A56"),
        _ => ("#F0D8A8", "#4A3A2E"),
    };

    /// <summary>
    /// Derived from Emblem rather than listed again: Lava gives #4A120A.
    /// </summary>
    public static Tint Ink(this Land l) => l.Emblem().B;

    /// <summary>What falls from a land through the glass onto the desk.</summary>
    internal static (Tint Deep, Tint Bright) Spill(this Land l) => l switch
    {
        Land.Shadow => ("#5A74C4", "#7FA0EE"),
        Land.Lava => ("#D0541E", "#FF9A5A"),
        Land.Poison => ("#6F9A3E", "#B9E07A"),
        Land.Spider => ("#7458C4", "#BFA8F8"),
        _ => ("#B8863C", "#F0D49A"),
    };

    /// <summary>
    /// Each call parses its text anew through Motif's conversion. A misspelt motif throws a
    /// FormatException only when its own arm is reached, not at startup. Any takes the default arm.
    /// </summary>
    internal static Motif Emblem(this God g) => g switch
    {
        God.Thunder => "focused-lightning #FFE27A #4B3A8C",
        God.Hunter => "hunting-horn #E0A266 #3F2A1C",
        God.Nourish => "lotus #7FE8B8 #0F5A5C",
        God.War => "knight-banner #D9E2EC #4A5670",
        God.Fire => "fire-bowl #FF8A4C #8E1B1B",
        God.Chaos => "divided-spiral #FF6FB8 #3A0D3F",
        God.Space => "star-gate #A99CFF #1E1A5A",
        _ => "uncertainty #E6E9F2 #5A6078",
    };
}
