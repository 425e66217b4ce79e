/*
 * Builds a bag and a choice panel with a veil, connects them through a PanelInspectModeController,
 * and then plays through its states. The steps enter by the toggle and leave once by the catcher
 * and once by hiding the panel, checking each time that the bag's canvas has been put back.
 */
namespace Game;

/// <summary>Looking around during a choice: what the player owns rises above the panel and sinks back.</summary>
public sealed class InspectModeScene : ScreenScene
{
    protected override void Build()
    {
        ShowDesk();
        SceneObject bag = Page.Glass("Bag", (40, 300, 200, 560));
        for (int i = 0; i < 3; i++)
            bag.Picture("Item", (20, 20 + i * 180, 160, 160), $"{210002 + i}");
        Canvas bagCanvas = bag.Add<Canvas>();

        SceneObject panel = Page.Layer("Choice");
        panel.Veil();
        panel.Label("Title", (100, 900, 1000, 130), Lettering.Title, "选择一件");
        for (int i = 0; i < 3; i++)
            panel.Picture("Offer", (171 + i * 294, 1100, 270, 270), $"{300201 + i}");
        Button toggle = panel.RoundButton("Look", (1030, 1470, 120, 120), "magnifying-glass");
        Image catcher = panel.Layer("Catcher").Add<Image>(image => image.Color = Palette.Ink950);
        // Both fields are set in the initialiser because the controller's OnCreated reads them to
        // hook up the taps.
        var inspect = panel.Add<PanelInspectModeController>(mode =>
        {
            mode.toggleButton = toggle;
            mode.dimTapCatcher = catcher;
        });
        inspect.AddTarget(bagCanvas);
        // The toggle is lifted too; otherwise the catcher, at sorting order 999, would cover it
        // during inspection.
        inspect.AddTarget(toggle.Object.Add<Canvas>());

        Pause(0.2f);
        Picture("choosing");
        Step("look around", () => Tap(toggle));
        Check("the bag can be touched", () => App.Current.Interface.TapTarget(bag.ToScreen())!.IsWithin(bag));
        Picture("looking around");
        Step("tap beside it", () => Tap(catcher));
        Check("the bag is back below", () => !inspect.IsInspecting && !bagCanvas.OverrideSorting);
        Step("look again", () => Tap(toggle));
        // Deactivation reaches the controller's OnDisabled, which leaves inspection without a
        // fade.
        Step("hide the panel meanwhile", () => panel.Active = false);
        Check("nothing stays lifted", () => !inspect.IsInspecting && !bagCanvas.OverrideSorting);
    }
}
