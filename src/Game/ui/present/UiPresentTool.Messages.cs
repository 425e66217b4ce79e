/*
 * Messages take one of three ways to the screen. Single toasts and banners go through ShowInLane,
 * which asks BannerSlotRegistry for a slot or renews a line already showing. Several lines at once
 * are placed by their index, without the registry. Mixed banners and achievements wait in queues,
 * one for each kind. Toasts run on unscaled time and banners on game time, and this choice must
 * agree between slot, strip and lifetime.
 */
namespace UiTool;

/// <summary>
/// Toasts above everything and banners over the fight. Each is shown for <c>second</c>; the caller is held for the shorter of that
/// and <c>awaitSecond</c>. Both follow the speed, but a toast stays until it can be read, and also goes while play is halted.
/// </summary>
public static partial class UiPresentTool
{
    private const float ReadingSeconds = 1.6f;

    public static Task showSystemToast(string? text, float second = 3, float awaitSecond = 1.5f) =>
        ShowManagedHighestToast(text, second, awaitSecond);

    public static Task showRewardToast(string? text, float second = 3, float awaitSecond = 1.5f) =>
        ShowManagedHighestToast(text, second, awaitSecond);

    public static Task showIntentBanner(string text, float second, float awaitSecond) => ShowLowestBanner(text, second, awaitSecond);

    public static Task showStatementBanner(string text, float second, float awaitSecond) => ShowLowestBanner(text, second, awaitSecond);

    public static Task showStatementBanners(
        IEnumerable<string?>? texts, float second, float awaitSecond, float verticalSpacing = SlotSpacing) =>
        ShowLowestBanners(texts, second, awaitSecond, verticalSpacing);

    public static void showIntentBanner(IReadOnlyList<DialogContent> dialogContents, float second) =>
        EnqueueOneLineMixBanner(dialogContents, second);

    public static void showFateOrbBlockedTip() =>
        showSystemToast(Chance.Looks.Range(0, 2) == 0 ? "现在还不是使用命运的时候" : "命运当前无法改变").Forget();

    /// <summary>
    /// A blank text finishes at once and takes no slot.
    /// </summary>
    public static Task ShowManagedHighestToast(string? text, float second, float awaitSecond) =>
        string.IsNullOrWhiteSpace(text) ? Task.CompletedTask : ShowInLane(BannerSlotRegistry.Lane.Highest, text, second, awaitSecond);

    public static Task ShowLowestBanner(string dialog, float second, float awaitSecond) =>
        ShowInLane(BannerSlotRegistry.Lane.Lowest, dialog, second, awaitSecond);

    /// <summary>Several lines at once, the first one highest.</summary>
    public static async Task ShowLowestBanners(
        IEnumerable<string?>? dialogs, float second, float awaitSecond, float verticalSpacing = SlotSpacing)
    {
        // Blank lines are dropped before the offsets are worked out, so they leave no gaps.
        string[] lines = [.. (dialogs ?? []).OfType<string>().Where(line => !string.IsNullOrWhiteSpace(line))];
        if (lines.Length == 0)
            return;

        // Three lines get offsets of 2, 1 and 0 spacings, the first being highest. The caller's
        // wait begins once all are open, and is counted once, not for each line.
        await Task.WhenAll(
            lines.Select((line, index) => OpenSkillDialogInLowestCanvas(line, second, verticalSpacing * (lines.Length - 1 - index))));
        await WaitMillis(ResolveAwaitMillis(second, awaitSecond));
    }

    public static Task OpenSkillDialogInHighestCanvas(string text, float second, float yOffset = 0) =>
        OpenSkillDialog(text, ToastTime(second), BossDialogPanelCtrl.ToastHeight + yOffset, topMost: true);

    public static async Task OpenSkillDialogInLowestCanvas(string dialog, float second, float yOffset = 0)
    {
        await OpenSkillDialog(dialog, second, yOffset, topMost: false);
        Log.Info($"<color=cyan>怪物台词： {dialog} </color>");
    }

    /// <summary>The next banner comes while this one fades.</summary>
    public static void EnqueueOneLineMixBanner(IReadOnlyList<DialogContent> dialogContents, float second) =>
        _oneLineQueue.Value.Enqueue(async () =>
        {
            // Holds only if the dialog does not open: the queue still pauses before the next
            // entry.
            float seconds = second * 0.7f;
            if (await OpenDialog(UniversalUIPanels.oneLineMixDialog, topMost: false) is { } dialog)
            {
                // Once open, the banner's own duration counts instead of the requested one: 1.5 *
                // 0.85 = 1.275 seconds. The slot is held equally long, so both are free while the
                // last 15 percent fades.
                seconds = Fill<OneLineMixDialogCtrl>(dialog, banner => banner.SetDialog(dialogContents)).popupDuration * 0.85f;
                // Filling two places, the banner stands in their middle: in slot 0 it is raised by
                // half a spacing. It has no text to compare, so it is not coalesced.
                var slot = BannerSlotRegistry.Acquire(
                    BannerSlotRegistry.Lane.Lowest, "", Time.Now, seconds, SlotSpacing, coalesce: false, OneLineMixDialogCtrl.Places);
                dialog.LocalPosition += new Vector3(0, slot.YOffset, 0);
            }

            Log.Info("<color=cyan>怪物技能预警</color>");
            await WaitMillis(Millis(seconds));
        });

    public static void showAchievementToast(string title, string description, float duration = 2, Sprite? icon = null) =>
        _achievementQueue.Value.Enqueue(async () =>
        {
            if (await OpenDialog(UniversalUIPanels.achievementToast, topMost: true) is { } dialog)
                Fill<AchievementToast>(dialog, toast => toast.SetInfo(title, description, duration, icon));

            // The time of the animation is added, so the next achievement does not come before
            // this one has had its full duration.
            await WaitMillis(Millis(duration + TOAST_ANIMATION_DURATION));
        });

    /// <summary>
    /// Showing for 3 with an awaitSecond of 1.5 holds the caller for 1500 milliseconds; a negative
    /// value does not hold it.
    /// </summary>
    public static int ResolveAwaitMillis(float second, float awaitSecond) => Millis(MathF.Min(second, awaitSecond));

    /// <summary>
    /// Infinite and NaN spans become 0, so they cannot hang a caller or a queue.
    /// </summary>
    private static int Millis(float seconds) => float.IsFinite(seconds * 1000) ? (int)MathF.Max(0, seconds * 1000) : 0;

    /// <summary>Shortened by the speed of play, and not lengthened by a halt.</summary>
    private static float InRealTime(float span) => span / MathF.Max(1, Time.Scale);

    /// <summary>
    /// For 3 seconds at triple speed the shortened time is 1, and reading time raises it to 1.6. A
    /// toast asked for 1 second stays 1 at any speed, as the reading time never exceeds the
    /// request.
    /// </summary>
    private static float ToastTime(float second) => MathF.Max(InRealTime(second), MathF.Min(second, ReadingSeconds));

    /// <summary>Follows the speed of play also when it changes meanwhile, and is not lengthened by a halt.</summary>
    private static async Task WaitMillis(int milliseconds)
    {
        // Counted frame by frame, since a fixed delay could not follow a change of speed. Zero
        // returns without waiting for a frame.
        for (float left = milliseconds / 1000f; left > 0; left -= Glide.UnhaltedDelta)
            await Time.NextFrame();
    }

    private static async Task ShowInLane(BannerSlotRegistry.Lane lane, string text, float second, float awaitSecond)
    {
        bool isToast = lane == BannerSlotRegistry.Lane.Highest;
        // Serves the slot and a renewal. A new toast is given the plain second instead, because
        // OpenSkillDialogInHighestCanvas applies ToastTime itself and would otherwise shorten it
        // twice.
        float lifetime = isToast ? ToastTime(second) : second;
        // The clock must be the one on which the strip fades, or its slot would expire too early
        // or too late when the speed changes.
        BannerSlotRegistry.SlotResult slot = BannerSlotRegistry.Acquire(
            lane, text, isToast ? Time.UnscaledNow : Time.Now, lifetime, SlotSpacing, coalesce: true);

        // The line may have gone early, with its scene.
        if (slot.Coalesced && FindStrip(text, isToast) is { } shown)
            shown.Renew(lifetime);
        else if (isToast)
            await OpenSkillDialogInHighestCanvas(text, second, slot.YOffset);
        else
            await OpenSkillDialogInLowestCanvas(text, second, slot.YOffset);
        // A caller whose text was merged into a showing line waits as long as any other.
        await WaitMillis(ResolveAwaitMillis(second, awaitSecond));
    }

    /// <summary>
    /// The same text may show as a toast and as a banner; keepsRealTime tells them apart, so only
    /// the one in the asked lane is renewed.
    /// </summary>
    private static BossDialogPanelCtrl? FindStrip(string text, bool isToast) =>
        App.Current.Scenes.FindAll<BossDialogPanelCtrl>().Find(strip => strip.keepsRealTime == isToast && strip.dialog.Text == text);

    private static async Task OpenSkillDialog(string text, float second, float yOffset, bool topMost)
    {
        if (await OpenDialog(BossRelatedDialog.SkillDialog, topMost) is not { } dialog)
            return;

        // Must happen before the strip starts, because it then takes its position as the place to
        // which Renew returns it.
        dialog.LocalPosition += new Vector3(0, yOffset, 0);
        // The strip reads keepsRealTime when it begins to drift, and FindStrip relies on it later.
        Fill<BossDialogPanelCtrl>(dialog, strip => strip.setInfo(null, text, second)).keepsRealTime = topMost;
    }
}
