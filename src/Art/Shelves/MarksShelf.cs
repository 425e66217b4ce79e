namespace Art;

/// <summary>
/// Marks in the size they have in the hand. "mark/Red" has no digits, "mark/Red/12" has, "mark/digits/Red/12" is nothing but
/// them.
/// </summary>
internal sealed class MarksShelf : Shelf
{
    private const float Size = 154;

    public MarksShelf()
    {
        AddPattern("mark/item/", (address, id) => Item(address, Items.MotifOf(id)), "220008");
        foreach (var colour in Enum.GetValues<MarkColor>())
        {
            Add(Face($"mark/{colour}", colour, 0, MarkState.Rest));
            Add(Face($"mark/{colour}/blank", colour, 0, MarkState.Blank));
            Add(Face($"mark/{colour}/used", colour, 0, MarkState.Used));
            Add($"mark/{colour}/highlight", Size, Size, (s, box) => MarkArt.MarkHighlight(s, box.Cx, box.Cy, colour, Size)).Bleeds(62);
            AddPattern($"mark/{colour}/used/", (address, value) => Face(address, colour, Number(value), MarkState.Used));
            AddPattern($"mark/{colour}/", (address, value) => Face(address, colour, Number(value), MarkState.Rest), "6");
            AddPattern($"mark/digits/{colour}/", (address, digits) => Small(address,
                (s, box) => MarkArt.MarkDigits(s, box.Cx, box.Cy, colour, digits, Size)), "12");
        }
        Add(Face("mark/hidden", MarkColor.None, 0, MarkState.Hidden));
    }

    private static Picture Face(string address, MarkColor colour, int value, MarkState state) =>
        Small(address, (s, box) => MarkArt.Mark(s, box.Cx, box.Cy, colour, value, Size, state));

    private static Picture Item(string address, Motif item) => Small(address, (s, box) => MarkArt.ItemMark(s, box.Cx, box.Cy, item, Size));

    // A mark grows in a slot, so it has more pixels than it needs in the hand.
    private static Picture Small(string address, Action<Stage, Box> draw) =>
        new Picture(address, (0, 0, Size, Size), draw).Bleeds(38).Dense(1.25f);
}
