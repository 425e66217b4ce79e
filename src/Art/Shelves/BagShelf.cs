/*
 * Puts two ticket-shaped plates and a small brass triangle on the shelf. The constructor adds them
 * all, and both tickets come from one routine that is told which edge holds the point and which
 * the flat back.
 */
namespace Art;

/// <summary>What hangs on the slots at the screen's edges.</summary>
internal sealed class BagShelf : Shelf
{
    private const float TicketPoint = 24;

    public BagShelf()
    {
        Add("ui/ticket/right", 108, 60, (s, box) => Ticket(s, box, tip: box.Right, back: box.X)).Bleeds(44);
        Add("ui/ticket/left", 108, 60, (s, box) => Ticket(s, box, tip: box.X, back: box.Right)).Bleeds(44);
        Add("ui/popup-point", 17, 36, (s, box) =>
            s.Fill(Shape.Poly((box.X, box.Y), (box.Right, box.Cy), (box.X, box.Bottom)), Palette.Brass400)).Bleeds(2);
    }

    private static void Ticket(Stage s, Box box, float tip, float back)
    {
        // CopySign turns the 24 towards the back, so one formula serves both sides. In a box from
        // 0 to 108 a tip at 108 puts the shoulder at 84, and a tip at 0 puts it at 24.
        float shoulder = tip + MathF.CopySign(TicketPoint, back - tip);
        var outline = Shape.Poly((back, box.Y), (shoulder, box.Y), (tip, box.Cy), (shoulder, box.Bottom), (back, box.Bottom));
        var shape = Shape.Rounded(outline, 10);
        s.Shadow(shape, 7, 16, .7f);
        s.Solid(shape, Finish.Wax with { Bevel = 7, Round = 0, Top = .60f, Foot = .38f });
    }
}
