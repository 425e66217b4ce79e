/*
 * Runs several small interface effects side by side on one page and checks how each of them ends.
 * Build sets the order: LayOut fills the fields, the next step starts the effects together, and a
 * picture, a wait for the bar, the comparison and a last picture follow. The steps share their
 * objects through the fields, so LayOut has to come first.
 */
namespace UIEffects;

/// <summary>The small answers of the interface: flash, pulse, pop, tremble, idling, a wipe and a bar that loses and gains.</summary>
public sealed class FeedbackScene : ScreenScene
{
    private Image bottle = null!;
    private UIScaleFlashPulse counter = null!;
    private Label power = null!;
    private Image mark = null!;
    private RectMask story = null!;
    private SliderBarEffectCtrl health = null!;
    private Vector3 markPlace;
    private bool isBarAtRest;

    protected override void Build()
    {
        Step("lay them out", LayOut);
        Step("play them all", () =>
        {
            MarkBottleImpactFx.Ensure(bottle.Object)!.Punch(isFinal: true);
            counter.Play(Palette.Crystal);
            UIPowerPop.Play(power, 6, int.MaxValue, Palette.Loss, peakScale: 1.6f, downDuration: 0.3f, flashDuration: 0.5f);
            mark.StartRoutine(UITrembleEffect.TrembleDecayWithRotation(mark.Object, 12, 0.6f, maxRotation: 10));
            story.Object.Get<Image>()!.StartRoutine(
                SimpleUIEffectCollection.SimpleRectMask2DFadeRight(story, 900, 0, new Vector2(80, 0), 0.3f));
            // Both changes are handed over at once and have to play one after the other: 112 - 72
            // = 40, then 40 + 43 = 83. The bar must therefore end at 83 / 112, about 0.74.
            health.UpdateHP(40, 112, -72);
            health.UpdateHP(83, 112, +43);
        });
        // Shorter than the 0.3 seconds given to the wipe and to the pop's way down, so the picture
        // catches these in motion.
        Pause(0.12f);
        Picture("at their height");
        Until("the bar has played both changes", () => isBarAtRest);
        // Scales and the bar's value are compared exactly, so an effect must set its end value and
        // not just come near it. Only the trembling mark has a tolerance.
        Check("all stand as before", () =>
            bottle.Object.LocalScale == Vector2.One && counter.Object.LocalScale == Vector2.One && !story.Enabled
            && Vector3.Distance(mark.Object.LocalPosition, markPlace) < 0.01f && health.actualSlider.Value == 83f / 112);
        Picture("at rest");
    }

    private void LayOut()
    {
        ShowDesk();
        bottle = Page.Picture("Bottle", Zone.Around(300, 600, 200, 306), "fight/bottle");
        SceneObject strip = Page.Trim("Crystals", Zone.Around(850, 600, 240, 72), "ui/strip").Object;
        counter = strip.Add<UIScaleFlashPulse>(pulse =>
        {
            pulse.flashImage = strip.Picture("Icon", (0, -6, 84, 84), "item/300018");
            pulse.flashText = strip.Label("Count", Zone.Inset(0, 0, 24, 0), Lettering.Number.At(44).Right, "185");
        });
        power = Page.Label("Power", (300, 1000, 600, 100), Lettering.Number, "104 × <color=#FF8078>1.32</color>");
        mark = Page.Picture("Mark", Zone.Around(300, 1350, 154, 154), "mark/Yellow/9");
        // Read before the tremble starts, as the final check measures the mark's distance from
        // here.
        markPlace = mark.Object.LocalPosition;
        Page.Picture("Orb", Zone.Around(850, 1350, 180, 180), $"item/{ItemSO.ShopOrbOid}")
            .Object.Add<UIIdleFloatEffect>(idle => idle.playOnEnable = true);

        SceneObject window = Page.Picture("Window", (100, 1560, 1000, 260)).Object;
        story = window.Add<RectMask>();
        window.Plate(
            "Page", Zone.Inset(50), "ui/parchment@900x160").Object.Label("Story", Zone.Whole, Lettering.Story.Centered, "瓶塞松动了一下。");
        health = Page.HealthBar("Health", (300, 2000, 600, 56), "#3FBF6A");
        health.OnQueueEmpty += () => isBarAtRest = true;
    }
}
