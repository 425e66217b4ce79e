namespace Components.ScriptObject.AbstractModel;

// The spirit slides into the screen and its gifts fly out of it. What is granted between a Begin and its End lands in one burst.
public abstract partial class SpiritEffectScript
{
    public static Vector3? GetSpiritFlyStartPos() => BattleViews.Screen is { } screen ? screen.spiritFlyStartPos.Position : null;

    public static Vector3? GetSpiritCrystalTargetPos() => BattleViews.Screen is { } screen ? screen.playerCrystalPos.Position : null;

    public static void BeginSpiritBurst()
    {
        if (RogueBuffDisplayPanel.Instance is { } bar && GetSpiritFlyStartPos() is { } spirit)
            bar.PrayerBurstOrigin = spirit;
    }

    public static Task EndSpiritBurstAsync() => WhileSlidInAsync(() =>
    {
        // The spirit's point has moved with the slide.
        BeginSpiritBurst();
        return RogueBuffDisplayPanel.Instance is { } bar ? bar.FlushPrayerBurstAsync() : Task.CompletedTask;
    });

    public static void BeginSpiritItemBurst()
    {
        if (DungeonInventoryPanel.Instance is { } bag && GetSpiritFlyStartPos() is { } spirit)
            bag.ItemBurstOrigin = spirit;
    }

    public static Task EndSpiritItemBurstAsync() => WhileSlidInAsync(() =>
    {
        BeginSpiritItemBurst();
        return DungeonInventoryPanel.Instance is { } bag ? bag.FlushItemBurstAsync() : Task.CompletedTask;
    });

    public static Task BeginSpiritPrayerRevealAsync() => SlideAsync(screen => screen.SpiritSlideInAsync());

    public static Task EndSpiritPrayerRevealAsync() => SlideAsync(screen => screen.SpiritSlideOutAsync());

    /// <summary>One drop flies, with the whole amount on its badge.</summary>
    public static Task PlaySpiritCrystalGainAsync(int crystalAmount) => crystalAmount < 1
        ? Task.CompletedTask
        : WhileSlidInAsync(() => CrystalGainPresenter.GainWithPresentationAsync(
            crystalAmount, isExtra: false, new CrystalGainContext(CrystalGainSourceKind.Spirit),
            (gain, _) => FlyAsync(gain, crystalAmount)));

    /// <summary>The spirit leaves again also when the step fails.</summary>
    public static async Task WhileSlidInAsync(Func<Task> step)
    {
        await BeginSpiritPrayerRevealAsync();
        try
        {
            if (GameManager.InstanceOrNull != null)
                await step();
        }
        finally
        {
            await EndSpiritPrayerRevealAsync();
        }
    }

    // Slides and flights also end while their scene is being taken down; a frame later it is whole or gone.
    private static async Task SlideAsync(Func<RunningPanelNewCtrl, Task> slide)
    {
        await BattleViews.OnScreenAsync(slide);
        await Time.NextFrame();
    }

    private static async Task FlyAsync(CurrencyGainPresentation gain, int amount)
    {
        if (GetSpiritFlyStartPos() is not { } spirit || ObjectFlyAnimator.InstanceOrNull is not { } flights)
            return;
        try
        {
            await flights.PlayDropAnimationWithConfigAsync(
                flights.enemyFlyToBag, Currencies.CrystalOid, spirit, SlotFlights.ScreenCenter, GetSpiritCrystalTargetPos(),
                overrideCount: 1, displayAmount: amount, notifyCurrencyArrival: true, currencyPresentation: gain,
                renderTier: FlyRenderTier.RewardFx);
        }
        catch (Exception failure)
        {
            Log.Error($"[SpiritEffectScript] PlaySpiritCrystalGainAsync animation failed: {failure}");
        }
    }
}
