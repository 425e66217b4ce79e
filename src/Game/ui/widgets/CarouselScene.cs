/*
 * Plays through a carousel of four bottles and checks where it comes to rest and what it
 * announces. Taps, drags and direct calls move the shelf; onItemSelected records each announced
 * index in heard and updates the name. The checks compare the whole of heard, so every step builds
 * on those before it.
 */
namespace Game;

/// <summary>The shelf of bottles: it opens on one, snaps after a drag, and goes to the one that is tapped.</summary>
public sealed class CarouselScene : ScreenScene
{
    private static readonly string[] Bottles = ["学徒瓶", "窄口瓶", "涨潮瓶", "商人瓶"];

    protected override void Build()
    {
        ShowDesk();
        SceneObject sheet = Page.Sheet("瓶架", () => { });
        // Written by hand, because opening on the second bottle announces nothing and so would not
        // fill the label.
        Label name = sheet.Label("Name", (0, 660, 1080, 80), Lettering.Heading.Centered, Bottles[1]);
        ScrollView shelf = ScrollView.Build(sheet.Box("Shelf", (0, 50, 1080, 620)), Axis.Horizontal, softness: 90);
        shelf.Content.Object.Add<HorizontalLayout>(row =>
        {
            row.Spacing = 90;
            row.ChildAlignment = Alignment.MiddleLeft;
        });
        CarouselScrollController carousel = shelf.Object.Add<CarouselScrollController>(one => one.scaleOffset = 0.45f);
        var heard = new List<int>();
        int[] announcedAtOnce = [];
        carousel.onItemSelected = index =>
        {
            heard.Add(index);
            name.Text = Bottles[index];
        };
        foreach ((int index, string bottle) in Bottles.Index())
        {
            Image picture = shelf.Content.Object.Picture(bottle, (0, 0, 252, 312), $"bottle/{310001 + index}/small");
            // Pictures let the pointer through by default; without this the bottle's button would
            // get no taps.
            picture.RaycastTarget = true;
            picture.Object.Add<Button>(button => button.Clicked = () => carousel.SnapToIndex(index));
        }

        Step("open on the second bottle", () => carousel.SetInitialIndex(1));
        Pause(0.3f);
        Check("it stands there unannounced", () => IsAt(1) && heard.Count == 0);
        Picture("carousel");
        Step("tap its left neighbour", () => Tap(Bottles[0]));
        Until("that one has come to the middle", () => IsAt(0) && heard is [0]);
        Step("ask for one beyond the last", () => carousel.SnapToIndex(9));
        Until("only the last one is announced", () => IsAt(3) && heard is [0, 3]);
        // Bottles are 252 wide and 90 apart, a step of 342, so 280 is about four fifths of one.
        Step("drag it most of a step back", () => Finger.Drag(shelf.Object, () => shelf.Object.ToScreen(new Vector2(280, 0))));
        Until("it snaps to the third", () => IsAt(2) && heard is [0, 3, 2]);
        Step("set it near the first, and ask twice where it stands", () =>
        {
            shelf.HorizontalPosition = 0.1f;
            carousel.CheckSelection();
            carousel.CheckSelection();
            // Copied within the step, so that an announcement that comes later cannot make the
            // check pass.
            announcedAtOnce = [.. heard];
        });
        Check("that one was announced at once, and once", () => announcedAtOnce is [0, 3, 2, 0]);

        // Four bottles divide the scroll range into three steps: 0, 1/3, 2/3 and 1. The narrow
        // tolerance makes Until wait for the snap to finish.
        bool IsAt(int index) => carousel.CurrentIndex == index && MathF.Abs(shelf.HorizontalPosition - index / 3f) < 0.0001f;
    }
}
