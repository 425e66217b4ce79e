/*
 * Flies one icon in an arc between a given point and the counter of its currency, in either
 * direction. Only an arrival at the counter completes the gain explicitly and plays the feedback;
 * on the other paths the using declaration disposes of it.
 */
namespace Game;

// A single coin between a point of the interface and its counter.
public sealed partial class ObjectFlyAnimator
{
    public const string UiCurrencyFlyName = "UiCurrencyFly";

    private const float UiCurrencyFlyIconSize = 50;

    /// <summary>The pending gain is completed however the flight ends.</summary>
    public static async Task PlayUiCurrencyFlyAsync(
        Vector3 otherPos, bool fromCounter, int itemOid = Currencies.CrystalOid,
        CurrencyGainPresentation currencyPresentation = default)
    {
        using CurrencyGainPresentation gain = currencyPresentation;
        if (BattleViews.Screen is not { } screen || InstanceOrNull is not { } animator)
            return;

        SceneObject layer = GlobalUIManager.Instance.RewardFxRoot is { } aboveAll ? aboveAll : screen.Object;
        SceneObject icon = layer.Picture(UiCurrencyFlyName, (0, 0, UiCurrencyFlyIconSize, UiCurrencyFlyIconSize), $"item/{itemOid}").Object;
        Vector3 counter = screen.GetCurrencyArrivalTargetPosition(itemOid);
        // Halfway, the offset counts by 2 × 0.5 × 0.5, so the icon rises 2.5 units above the
        // straight line.
        var arc = new ObjectFlyConfig { pathType = FlyPathType.Bezier, bezierControlOffset = new Vector3(0, 5, 0) };
        await animator.ObjectFlyAnimationAsync(icon, fromCounter ? counter : otherPos, fromCounter ? otherPos : counter, arc);
        icon.Destroy();

        // The screen is checked again because it may have gone during the flight.
        if (fromCounter || screen == null)
            return;
        gain.Complete();
        screen.PlayCurrencyArrivalFeedback(itemOid);
    }
}
