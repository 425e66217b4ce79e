/*
 * Plays the flight of crystals from a given point or from the draw bottle, with both entry points
 * ending in PlayDropAsync. Each method that holds the presentation in a using disposes it on every
 * way out, early returns included. The bottle path and CrystalGainPresenter dispose the same
 * object again, so its Dispose has to bear repetition.
 */
namespace Game;

/// <summary>Crystals that burst out of a mark or of the bottle and fly into their counter. Without the views nothing flies.</summary>
public static class MarkCrystalFlyPresentation
{
    public static Task PlayCrystalRewardAsync(
        Vector3 sourceWorldPosition, int iconCount, int badgeAmount, CurrencyGainPresentation presentation) =>
        PlayDropAsync(sourceWorldPosition, iconCount, badgeAmount, presentation, "Crystal reward");

    public static async Task PlayBottleCrystalRewardAsync(int iconCount, int badgeAmount, CurrencyGainPresentation presentation)
    {
        using CurrencyGainPresentation gain = presentation;
        if (BattleViews.Screen is not { } screen)
            return;
        screen.FlashDrawBottle();
        AudioManager.PlayBeat("UI_Popup", volumeScale: 0.5f);
        await PlayDropAsync(screen.GetDrawBottleWorldPos(), iconCount, badgeAmount, gain, "Bottle crystal");
    }

    private static async Task PlayDropAsync(
        Vector3 spawnPosition, int iconCount, int badgeAmount, CurrencyGainPresentation presentation, string failureContext)
    {
        using CurrencyGainPresentation gain = presentation;
        // Both the battle screen and the animator are needed; if either is missing, the gain is
        // disposed and the task ends normally.
        if (BattleViews.Screen == null || ObjectFlyAnimator.InstanceOrNull is not { } flights)
            return;
        try
        {
            // At least one icon flies: an iconCount of 0 becomes 1, while the badge still shows
            // badgeAmount.
            await flights.PlayDropAnimationWithConfigAsync(
                flights.enemyFlyToBag, Currencies.CrystalOid, spawnPosition, overrideCount: Math.Max(1, iconCount),
                displayAmount: badgeAmount, notifyCurrencyArrival: true, currencyPresentation: gain, renderTier: FlyRenderTier.RewardFx);
        }
        catch (Exception failure)
        {
            // Not rethrown, so a broken flight does not fail the gain that awaits it.
            Log.Warning($"[MarkCrystalFlyPresentation] {failureContext} presentation failed: {failure.Message}");
        }
    }
}
