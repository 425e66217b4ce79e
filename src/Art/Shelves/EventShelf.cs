/*
 * Adds the backdrop, the cards, the choice rings and the confirm button of an event. EventCards
 * draws the shaped pieces, while the soft ones made of a gradient, a glint or a single glyph are
 * drawn in place. The layers of a card are separate pictures, so each can be shown or hidden by
 * itself.
 */
namespace Art;

/// <summary>The screen of an event room; the pictures of its tales are on the <see cref="TalesShelf"/>.</summary>
internal sealed class EventShelf : Shelf
{
    public EventShelf()
    {
        // Clear is white without opacity, so a gradient between the two changes only in opacity
        // and not in hue.
        var (white, clear) = (Palette.White, Palette.White.Alpha(0));
        // The first .048 stays clear, then a short ramp up to .062 leads to solid white. The
        // colour does not change across the width, so 8 is wide enough.
        Add("event/backdrop", 8, Screen, (s, box) => s.Gradient(box, (0, clear), (.048f, clear), (.062f, white), (1, white))).Dense(.5f);
        Add("event/card", 240, 168, EventCards.Plate).Sliced(34).Bleeds(80);
        Add("event/card/kind", 1080, 168, EventCards.KindBar).Sliced(34);
        Add("event/card/rim", 1080, 168, EventCards.Rim).Sliced(34).Bleeds(4);
        Add("event/card/armed", 360, 240, EventCards.ArmedFrame).Sliced(60).Bleeds(60);
        Add("event/card/tag", 112, 56, EventCards.Tag).Bleeds(4);
        Add("event/card/halo", 260, 200, (s, box) => s.Fill(Shape.Rect(box.Inset(22), 34), white, 16)).Sliced(80).Bleeds(30);
        // Clear at both ends and white in the middle, so the band has no hard edge when it passes
        // over a card.
        Add("event/card/sheen", 128, 8, (s, box) => s.Fill(Shape.Rect(box), Across(box, (0, clear), (.5f, white), (1, clear))));
        Add("event/spark", 26, 26, (s, box) => s.Glint(box.Cx, box.Cy, 26, white)).Bleeds(18).Dense(2);
        Add("event/choice", 64, 64, EventCards.Ring);
        Add("event/choice/armed", 64, 64, EventCards.CheckedRing).Bleeds(40);
        Add("event/choice/locked", 64, 64, (s, box) => s.Flat(box.Cx, box.Cy, 64, "plain-padlock #FFC9A0 #FF8C42", 0)).Bleeds(10);
        // Button and light have the same box and differ in their margin, 80 against 140, so one
        // lies exactly over the other.
        Add("event/confirm", 840, 148, EventCards.Confirm).Bleeds(80).Heavy();
        Add("event/confirm/light", 840, 148, EventCards.ConfirmLight).Bleeds(140).Heavy();
    }
}
