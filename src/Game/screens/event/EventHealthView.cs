/*
 * Shows the player's health on an event page as a bar, numbers and a heart. AddTo builds the
 * parts; while the view is enabled, it follows the static health event, and Show updates text and
 * bar together. The battle screen's tokens are hidden for the same span.
 */
namespace Game;

/// <summary>The player's health beside the counters. An event hides the board, and most of its options trade health.</summary>
public sealed class EventHealthView : Component
{
    public CanvasGroup group = null!;
    public Label numbers = null!;

    private SliderBarEffectCtrl bar = null!;

    public static EventHealthView AddTo(SceneObject page) => page.Layer("Health").Add<EventHealthView>(view =>
    {
        view.group = view.Object.Add<CanvasGroup>(group => group.BlocksPointer = false);
        view.bar = view.Object.HealthBar("Bar", (250, 66, 350, 52), HealthDisplay.HealthyFill);
        view.numbers = view.bar.Object.Label("Numbers", Zone.Whole, Lettering.Number.At(38).Shrinking);
        view.Object.Picture("Heart", Zone.Around(208, 92, 64, 64), "glyph/hearts").Color = Palette.Gain;
    });

    protected override void OnEnabled()
    {
        SetTokensVisible(false);
        PlayerStatusController.OnHealthPointsChanged += Show;
        // The event reports only later changes, so the present values are drawn once here, with a
        // change of 0.
        Show(PlayerStatusController.Instance.healthPoints, PlayerStatusController.Instance.maxHealthPoints, 0);
    }

    protected override void OnDisabled()
    {
        // The event is static: without this it would hold on to the view and go on calling it.
        PlayerStatusController.OnHealthPointsChanged -= Show;
        SetTokensVisible(true);
    }

    // They stand in its place.
    private static void SetTokensVisible(bool isVisible) => BattleViews.OnScreen(screen => screen.SetTokensVisible(isVisible));

    private void Show(float current, float max, float change)
    {
        numbers.Text = $"{current:0}/{max:0}";
        bar.UpdateHP(current, max, change);
    }
}
