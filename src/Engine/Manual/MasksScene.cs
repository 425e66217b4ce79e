/*
 * Walks through the ways of hiding part of a canvas: three masked windows, a veil with two holes,
 * a blurred background and a fade of the whole screen. The steps build on one another, since the
 * veil measures a door and a window that must already stand, and the blur step first destroys the
 * veil. A tap on a door writes its name to the tapped field, which shows whether the touch went
 * through a hole.
 */
using Engine.Testing;

namespace Engine.Manual;

/// <summary>What covers and uncovers: masks, a veil with holes, blur behind a sheet, and the fade of the whole screen.</summary>
public sealed class MasksScene : StepScene
{
    private SceneObject canvas = null!;
    private string tapped = "";

    protected override void Build()
    {
        canvas = NewCanvas();
        Step("look through three windows", () =>
        {
            Window(0).Add<RectMask>();
            Window(1).Add<RectMask>(mask => mask.Softness = new Vector2(80));
            SceneObject round = Window(2);
            round.Add<Image>(shape =>
            {
                shape.Sprite = Shapes.Of(Shape.Disc);
                // The disc is not drawn itself; it is there to give ShapeMask its outline.
                shape.Enabled = false;
            });
            round.Add<ShapeMask>();
        });
        Picture("masks");

        RectNode open = Door("Open", 700);
        RectNode covered = Door("Covered", 900);
        // Set to null first because the lambdas below capture it, and C# wants a captured local
        // assigned. The veil step must run before the steps that read it.
        HollowMask veil = null!;
        Step("veil all but two places", () => veil = canvas.Layer("Veil").Add<HollowMask>(mask =>
        {
            mask.First = new Hole(open.ScreenRect().Grow(8), CornerRadius: 20);
            // Found by the name that Window gives it, so the two strings must agree. Both holes
            // are measured once, while the veil is being made.
            mask.Second = new Hole(canvas.Find("Window 1")!.Rect!.ScreenRect(), IsEllipse: true);
            mask.RimColor = "#F6DC9A";
        }));
        Picture("holes");
        Step("tap through the hole", () => Tap("Open"));
        // Two things are tested: the open door got its tap, and over the covered one the veil
        // itself is what a touch would meet.
        Check("only there it goes through", () =>
            tapped == "Open" && App.Current.Interface.TapTarget(covered.Object.ToScreen()) == veil.Object);

        Step("blur what lies behind a sheet", () =>
        {
            veil.Object.Destroy();
            canvas.Layer("Blur").Add<BlurBehind>(blur => blur.Color = "#CCCCCC");
            // Added after the blur layer, so the sheet lies over it and stays sharp.
            canvas.Box("Sheet", 200, 950, 800, 500).Card("暂停");
        });
        Picture("blur");
        Step("fade out", () => ScreenFade.Cover(0.3f).Completion);
        Step("fade in", () => ScreenFade.Uncover(0.3f).Completion);
    }

    private SceneObject Window(int place)
    {
        SceneObject window = canvas.Box($"Window {place}", 60 + place * 380, 160, 320, 320);
        // Reaches past the 320 by 320 window on all four sides, so a mask that fails to cut is
        // seen at once.
        window.Box("Too large", -140, -200, 600, 750).Add<Image>(image => image.Sprite = Drawings.Lantern);
        return window;
    }

    private RectNode Door(string name, float top) =>
        canvas.Box(name, 300, top, 600, 130).Card(name, PlainLooks.Wax)
            .Add<Button>(button => button.Clicked = () => tapped = name).Object.Rect!;
}
