/*
 * Builds a shop page with a dialog above it and lists the steps that play it: the header and then
 * the shelf are revealed, the dialog unfolds, and a tap on the sell button sends the ware's icon
 * to the counter. Build lays out the objects first, because the steps after them use the two
 * animators and the hasArrived flag.
 */
namespace Game;

/// <summary>A hub panel arrives in two stages, a dialog unfolds over it, and what was bought flies to its counter.</summary>
public sealed class PanelOpenScene : ScreenScene
{
    protected override void Build()
    {
        ShowDesk();
        SceneObject shop = Page.Layer("Shop");
        SceneObject head = shop.Box("Head", (0, 100, 1200, 300));
        head.Label("Title", (220, 120, 760, 130), Lettering.Title, "杂货铺");
        Image counter = head.Picture("Counter", (1040, 0, 110, 110), "item/300018");
        SceneObject shelf = shop.Plate("Shelf", (24, 1500, 1152, 1100), "ui/sheet").Object;
        // Two rows of three with a pitch of 350: i = 4 falls in column 1 and row 1, so x = 422, y
        // = 430 and the picture is 300205.
        for (int i = 0; i < 6; i++)
            shelf.Picture("Ware", (72 + i % 3 * 350, 80 + i / 3 * 350, 308, 308), $"{300201 + i}");
        PanelOpenInRevealAnimator reveal = shop.Add<PanelOpenInRevealAnimator>(one =>
        {
            one.stage1FadeGroups = [head.Add<CanvasGroup>()];
            one.stage2FadeGroups = [shelf.Add<CanvasGroup>()];
            one.stage2SlideContents = [shelf.Rect!];
        });

        SceneObject dialog = Page.Layer("Dialog");
        SceneObject frame = dialog.Plate("Panel", (150, 700, 900, 620), "ui/sheet").Object;
        frame.Label("Question", (60, 50, 780, 90), Lettering.Heading.Centered, "卖出倒走的怀表？");
        Image ware = frame.Picture("Ware", (350, 170, 200, 200), "300203");
        // Set by the callback that Fly runs on arrival and polled by the last step; a counter
        // without a sprite would set it at once.
        bool hasArrived = false;
        frame.BrassButton("Sell", (240, 420, 420, 132), "卖出", () => UIIconFlyEffect.Fly(
            counter.Sprite, ware.Object.Position2, counter.Object.Position2, Page.GetInParents<Canvas>(), () => hasArrived = true));
        PanelOpenPresentationAnimator opener = dialog.Add<PanelOpenPresentationAnimator>();

        Pause(0.45f);
        Picture("the shelf rises");
        Step("wait for it", reveal.WaitForOpenCompleteAsync);
        Step("unfold the dialog", () => opener.PlayDefaultOpen().Completion);
        Step("sell", () => Tap("Sell"));
        Pause(0.35f);
        Picture("the price flies");
        Until("it has arrived", () => hasArrived);
    }
}
