/*
 * Registers the pictures shown before play: the bottle asleep and awake, bands of the waking
 * bottle, loading pictures, logo, loading bar and small parts. The full pictures share the screen
 * box, and a band is cut from the awake picture at its own place, so it lies exactly over the
 * sleeping one.
 */
namespace Art;

/// <summary>Everything before the game: the bottle on the night desk, the game's name, the loading bar and the loading pictures.</summary>
internal sealed class StartShelf : Shelf
{
    private static readonly Box screen = new(0, 0, 1200, Screen);

    public StartShelf()
    {
        Add("start/asleep", screen, (s, _) => BottleWorld.Draw(s, isAwake: false)).Heavy();
        // Kept because Storey paints from this picture; it has to exist before the loop.
        var awake = Add("start/awake", screen, (s, _) => BottleWorld.Draw(s, isAwake: true)).Heavy();
        foreach (var land in Enum.GetValues<Land>())
        {
            Add($"start/waking/{land}", BottleWorld.Storey(land), (s, box) => Storey(s, box, awake)).Heavy();
            // Numbers follow the value of the enum plus 1, so reordering the lands would swap the
            // loading pictures.
            Add($"LoadingBg/{(int)land + 1}", screen, (s, _) => Porthole(s, land)).Heavy();
        }
        Add("start/traveller", 96, 96, (s, box) => BottleWorld.Walker(s, box.Cx, box.Bottom, box.H)).Bleeds(76).HungAt(() => (.5f, 0));
        Add("start/logo", (0, 0, 1200, 600), (s, _) => Logo.Draw(s)).Heavy();
        Add("start/emblem", Emblem.Size, Emblem.Size, (s, _) => Emblem.Draw(s));
        Add("start/tube", (180, 2318, 840, 52), (s, box) => StartArt.TubeBack(s, box)).Sliced(30).Bleeds(44);
        // Lies 7 inside the tube on every side: 840 - 14 = 826 and 52 - 14 = 38.
        Add("start/tube/fill", (187, 2325, 826, 38), (s, box) => StartArt.TubeFill(s, box)).Sliced(20);
        Add("start/tube/glass", (180, 2318, 840, 52), (s, box) => StartArt.TubeGlass(s, box)).Sliced(40).Bleeds(40);
        Add("start/veil", 16, 512, (s, box) => s.Gradient(box,
            (0, Palette.Ink950.Alpha(.12f)), (.29f, Palette.Ink950.Alpha(.18f)), (.37f, Palette.Ink950.Alpha(.62f)),
                (1, Palette.Ink950.Alpha(.8f))));
        Add("start/label-cord", (400, 790, 400, 200), (s, _) => StartArt.LabelCord(s)).Bleeds(24);
    }

    // A band of the waking bottle with soft edges, to be faded in over the sleeping one.
    private static void Storey(Stage s, Box box, Picture awake)
    {
        // The edge as a share of the height: an edge of 60 in a band of 300 gives .2, so the band
        // is solid from .2 to .8.
        var (soft, clear) = (BottleWorld.StoreyEdge / box.H, Palette.Black.Alpha(0));
        s.Image(awake.Image(), screen);
        // A band that reaches the foot of the screen has no neighbour below, so it stays solid
        // there.
        s.Keep(Down(box, (0, clear), (soft, Palette.Black), (1 - soft, Palette.Black), (1, box.Bottom < Screen ? clear : Palette.Black)));
    }

    // The bottle from near: one land behind a circle of glass.
    private static void Porthole(Stage s, Land land)
    {
        const float x = 600, y = 1235, radius = 550;
        var glass = Shape.Circle(x, y, radius);
        s.Fill(Shape.Rect(s.All), Palette.Ink950);
        s.Glow(x, y, 900, land.Spill().Deep, .3f);
        // Moves the land down by 445, which brings its height of 790 to the middle of the glass.
        s.Clip(glass, () => s.Moved(0, y - 790, () =>
        {
            s.Image(Landscape.Of(land), (0, 0, Landscape.W, Landscape.H));
            Backdrops.Foreground(s, land);
        }));
        // The line is 90 wide, but the clip cuts off its outer half, which leaves a shade along
        // the inside of the rim.
        s.Clip(glass, () => s.Line(glass, Palette.Ink950.Alpha(.8f), 90, 40));
        // Taking away the larger, shifted circle leaves a crescent at the upper left, about 18 at
        // its thickest.
        s.Fill(Shape.Circle(x, y, radius - 26).Minus(Shape.Circle(x + 22, y + 26, radius - 10)), Palette.Glass200.Alpha(.3f), 5,
            SKBlendMode.Plus);
        s.Line(glass, Palette.Glass400, 4);
    }
}
