namespace Game;

/// <summary>Shows a prayer before it acts, one at a time. Play halts meanwhile.</summary>
public static class PrayerRevealController
{
    private static readonly GameLocal<OneAtATime> Gate = new(() => new OneAtATime());

    /// <summary>Ends when the player has gone on. A failure is logged and goes no further.</summary>
    public static Task ShowAsync(RogueBuffBase prayer) =>
        GlobalUIManager.Instance.HasScreen ? Gate.Value.RunAsync(() => RevealAsync(prayer)) : Task.CompletedTask;

    private static async Task RevealAsync(RogueBuffBase prayer)
    {
        SceneObject? dialog = null;
        try
        {
            dialog = await GlobalUIManager.Instance.OpenDialogWithHighestCanvas(UniversalUIPanels.prayerRevealDialog);
            if (dialog == null)
                return;
            PrayerRevealPanel panel = dialog.Get<PrayerRevealPanel>()!;
            await panel.PlayIntroAsync(prayer);
            await panel.WaitForContinueAsync();
            await panel.PlayOutroAsync();
        }
        catch (Exception failure)
        {
            Log.Error($"[PrayerRevealController] reveal failed for {prayer.oId}: {failure}");
        }
        finally
        {
            if (dialog != null)
                dialog.DestroyNow();
        }
    }
}
