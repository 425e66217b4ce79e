/*
 * Paints the layers of a choice card and of its confirm button, one method to a layer, all placed
 * by the Box they are given. Plate is the opaque ground; the strip, rim and armed frame repeat its
 * corners so that they can lie over it. Confirm and ConfirmLight share the inner shape from Field
 * in the same way: brass and dark ink first, then white light and gems above.
 */
namespace Art;

/// <summary>The cards and the button with which an event is decided. What is white takes the colour of the option's kind.</summary>
internal static class EventCards
{
    /// <summary>
    /// Shared by Plate, KindBar, Rim and ArmedFrame; a different radius in one of them would make
    /// its corners part from the others.
    /// </summary>
    private const float Corner = 30;

    public static void Plate(Stage s, Box box)
    {
        var shape = Shape.Rect(box, Corner);
        s.Shadow(shape, 12, 30, .6f);
        s.Fill(shape, Down(box, (0, Palette.Ink800.Lighten(.05f)), (1, Palette.Ink800.Darken(.12f))));
    }

    /// <summary>An enamel strip, and a breath of its colour over the card.</summary>
    public static void KindBar(Stage s, Box box) => s.Clip(Shape.Rect(box, Corner), () =>
    {
        // The tint fades out over a fixed 620 units from the left edge, however wide the card is.
        s.Fill(Shape.Rect(box), Across((box.X, 0, 620, 0), (0, Palette.White.Alpha(.22f)), (1, Palette.White.Alpha(0))));
        s.Solid(Shape.Rect((box.X, box.Y, 18, box.H)), Finish.Enamel(Palette.White) with { Bevel = 6 });
    });

    public static void Rim(Stage s, Box box) => s.Rim(box, Corner, Palette.Glass400);

    public static void ArmedFrame(Stage s, Box box)
    {
        var shape = Shape.Rect(box, Corner);
        // The soft line straddles the edge, so Outside keeps its inner half from clouding the
        // card's face.
        s.Outside(shape, () => s.Line(shape, Palette.Brass300.Alpha(.55f), 22, 18));
        s.Frame(box, Corner, Palette.Brass400, 7);
    }

    public static void Tag(Stage s, Box box)
    {
        s.Fill(Shape.Rect(box, 16), Palette.Ink950.Alpha(.45f));
        s.Rim(box, 16, Palette.White, 3, 1);
    }

    /// <summary>
    /// Takes just the centre from the box, as CheckedRing does; its radius of 30 disappears under
    /// the brass disc of 32.
    /// </summary>
    public static void Ring(Stage s, Box box)
    {
        s.Fill(Shape.Circle(box.Cx, box.Cy, 30), Palette.Ink950.Alpha(.55f));
        s.Line(Shape.Circle(box.Cx, box.Cy, 30), Palette.Glass400.Alpha(.55f), 3);
    }

    public static void CheckedRing(Stage s, Box box)
    {
        s.Glow(box.Cx, box.Cy, 70, Palette.Brass400);
        s.Solid(Shape.Circle(box.Cx, box.Cy, 32), Finish.Brass with { Bevel = 7 });
        s.Fill(Glyph.In("check-mark", Box.Around(box.Cx, box.Cy, 42)), Palette.Prose);
    }

    /// <summary>Ink in a brass frame: on brass, the colour of its words would be lost.</summary>
    public static void Confirm(Stage s, Box box)
    {
        var shape = Shape.Rect(box, 34);
        s.Shadow(shape, 14, 30, .6f);
        s.Solid(shape, Finish.Brass with { Bevel = 9 });
        s.Fill(Field(box), "#0B0F14");
        s.Line(Field(box), Palette.Black.Alpha(.6f), 4);
    }

    public static void ConfirmLight(Stage s, Box box)
    {
        var white = Palette.White;
        s.Outside(Shape.Rect(box, 34), () => s.Glow(box.Cx, box.Cy, box.W * .66f, white, .40f, .36f));
        s.Fill(Field(box), Down(box, (0, white.Alpha(0)), (1, white.Alpha(.2f))));
        s.Clip(Field(box), () => s.Glow(box.Cx, box.Bottom, box.W * .53f, white, .35f, .28f));
        // The gems keep 57 units from either end: for a box from 0 to 400 they stand at x 57 and
        // 343.
        foreach (var x in new[] { box.X + 57, box.Right - 57 })
        {
            s.Glow(x, box.Cy, 44, white);
            s.Solid(Shape.Poly((x - 15, box.Cy), (x, box.Cy - 22), (x + 15, box.Cy), (x, box.Cy + 22)),
                Finish.Enamel(white) with { Bevel = 9 });
        }
    }

    /// <summary>
    /// Leaves 13 units of brass showing around it. The radius of 22 keeps its bend nearly parallel
    /// to the outer one, as 34 - 13 = 21.
    /// </summary>
    private static SKPath Field(Box box) => Shape.Rect(box.Inset(13), 22);
}
