/*
 * Adds a set of pictures for each grace, then a flourish and a veil that the graces share. The
 * constructor fixes sizes, margins and addresses, while BlessingArt does the drawing except for
 * the veil, which is a plain gradient made here.
 */
namespace Art;

/// <summary>The cards of a choice of blessings, and what lies round them.</summary>
internal sealed class BlessingsShelf : Shelf
{
    public BlessingsShelf()
    {
        foreach (var grace in Enum.GetValues<Grace>())
        {
            Add($"blessing/card/{grace}", 372, 924, (s, box) => BlessingArt.Ground(s, box, grace, armed: false))
                .Sliced(40).Bleeds(76).Heavy();
            // The armed card is 146 taller than the resting one (1070 against 924) and has a wider
            // margin, so the two cannot share one box.
            Add($"blessing/card/{grace}/armed", 372, 1070, (s, box) => BlessingArt.Ground(s, box, grace, armed: true))
                .Sliced(40).Bleeds(100).Heavy();
            Add($"blessing/window/{grace}", 372, 616, (s, box) => BlessingArt.Window(s, box, grace)).Bleeds(44).Heavy();
            // An address ends in side + 1, so sides -1, 0 and 1 are found under 0, 1 and 2.
            foreach (var side in new[] { -1, 0, 1 })
                Add($"blessing/cast/{grace}/{side + 1}", 700, 640, (s, box) => BlessingArt.Cast(s, box, grace, side))
                    .Bleeds(48).Dense(.25f).Added().Heavy();
        }
        Add("blessing/flourish", 97, 28, BlessingArt.Flourish).Bleeds(4);
        Add("blessing/veil", 8, 1335, (s, box) => s.Gradient(box,
            (0, Palette.Ink950.Alpha(.72f)), (.22f, Palette.Ink950.Alpha(.40f)), (.4f, Palette.Ink950.Alpha(.55f)),
            (.55f, Palette.Ink950.Alpha(.67f)), (1, Palette.Ink950.Alpha(.72f))));
    }
}
