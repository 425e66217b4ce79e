/*
 * Lays out the prayer dialog and plays it in three stages that PrayerRevealController awaits in
 * turn: PlayIntroAsync, WaitForContinueAsync and PlayOutroAsync. Taps on the veil and on the
 * button both reach OnContinueClicked, which finishes the entrance or completes the wait,
 * depending on IsIntroComplete. The game is paused and the world blocked from OnEnabled to
 * OnDisabled, so the tweens run on unscaled time. A panel serves for one prayer, because its wait
 * can be completed only once.
 */
namespace Game;

/// <summary>A prayer's card in the light of its god. A first tap skips its entrance, the next goes on.</summary>
public sealed class PrayerRevealPanel : DialogBase
{
    public const string ContinueName = "ContinuePrayer";

    private const float VeilFadeTime = 0.18f;
    private const float CardInTime = 0.28f;
    private const float CardInDelay = 0.1f;
    private const float BannerDelay = 0.4f;
    private const float BannerInTime = 0.18f;
    private const float BannerDrop = 40;
    private const float ContinueDelay = 0.85f;
    private const float OutroTime = 0.22f;
    /// <summary>
    /// The end of the entrance. The button starts to fade in at 0.85, which leaves it 0.15 seconds.
    /// </summary>
    private const float IntroSettleTime = 1;
    /// <summary>
    /// Taps earlier than this are ignored, so one meant for the screen before does not skip the
    /// entrance.
    /// </summary>
    private const float InputGateTime = 0.25f;
    private const float VeilAlpha = 0.86f;
    private const float GlowAlpha = 0.32f;
    private const float CardRiseDistance = 24;
    private const float CardScale = 1.25f;
    private const float GlowPulseScale = 1.04f;
    private const float GlowPulseCycle = 1.8f;

    public BuffChooseSlotUICtrl card = null!;

    /// <summary>
    /// Continuations run asynchronously, so the closing animation does not start inside the tap
    /// handler or OnDisabled, which complete this.
    /// </summary>
    private readonly TaskCompletionSource continued = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private CanvasGroup blockerGroup = null!;
    private CanvasGroup glowGroup = null!;
    private CanvasGroup bannerGroup = null!;
    private CanvasGroup cardGroup = null!;
    private CanvasGroup continueGroup = null!;
    private Image glow = null!;
    private Tween? intro;
    private Tween? glowTween;

    /// <summary>
    /// Stays false while the entrance runs, and for good if it is cut off before its end.
    /// </summary>
    public bool IsIntroComplete { get; private set; }

    public async Task PlayIntroAsync(RogueBuffBase buff)
    {
        card.SetBuffSlot(buff, null);
        // The card is drawn at 1.25 times its size, so 40 units of extra text push its foot down
        // by 50, and the button must move as far. The shift adds to the present place, so a second
        // call would move it again.
        continueGroup.Object.Rect!.AnchoredPosition -= new Vector2(0, CardScale * card.TextOverflow);
        card.Lengthen(card.TextOverflow);
        glow.Color = RewardView.LightOf(buff.rogueType);
        AudioManager.PlaySfx("UI_Popup");
        intro = new Sequence()
            .Insert(0, Fade(blockerGroup, 1, VeilFadeTime))
            .Insert(Pace.Seconds(0.05f), Fade(glowGroup, GlowAlpha, 0.3f))
            .Insert(Pace.Seconds(CardInDelay), ComeIn(cardGroup, -CardRiseDistance, CardInTime))
            .Insert(Pace.Seconds(BannerDelay), ComeIn(bannerGroup, BannerDrop, BannerInTime))
            .InsertCallback(Pace.Seconds(InputGateTime), () => continueGroup.BlocksPointer = true)
            .Insert(Pace.Seconds(ContinueDelay), Fade(continueGroup, 1, IntroSettleTime - ContinueDelay))
            .Unscaled().BoundTo(this);
        // A tap that completes the tween counts as reaching the end. Otherwise the result is false
        // and the pulse is not started.
        IsIntroComplete = await intro;
        if (IsIntroComplete)
        {
            // Swells for 0.9 seconds and shrinks for 0.9, without end, until PlayOutroAsync kills
            // it.
            glowTween = glow.Object.ScaleTo(GlowPulseScale, GlowPulseCycle / 2).WithEase(Ease.InOutSine)
                .WithLoops(-1, LoopMode.BackAndForth).Unscaled();
        }
    }

    /// <summary>Ends as well when the dialog is taken away.</summary>
    public Task WaitForContinueAsync() => continued.Task;

    public async Task PlayOutroAsync()
    {
        // The wait also ends when the dialog is taken away, and the caller still comes here; then
        // there is nothing left to animate.
        if (IsDestroyed)
            return;
        glowTween?.Kill();
        RectNode cardRect = cardGroup.Object.Rect!;
        Vector2 away = cardRect.AnchoredPosition + new Vector2(0, 2 * CardRiseDistance);
        // The card, banner, button and glow go together in 0.22 seconds, and only then does the
        // veil lift in 0.18, so play is not uncovered behind a card still leaving.
        await new Sequence()
            .Append(cardRect.MoveAnchoredTo(away, Pace.Seconds(OutroTime)).WithEase(Ease.InCubic))
            .Join(Fade(cardGroup, 0, OutroTime))
            .Join(Fade(bannerGroup, 0, 0.7f * OutroTime))
            .Join(Fade(continueGroup, 0, 0.5f * OutroTime))
            .Join(Fade(glowGroup, 0, OutroTime))
            .Append(Fade(blockerGroup, 0, VeilFadeTime))
            .Unscaled().BoundTo(this);
    }

    protected override void OnEnabled()
    {
        // The panel gives itself as the holder of the pause, and OnDisabled gives it again to end
        // that same pause. Without a game manager this is skipped.
        if (GameManager.InstanceOrNull is { } flow)
            flow.PauseGame(this);
        World.Block(this);
    }

    protected override void OnDisabled()
    {
        // Frees a caller still waiting if the dialog goes before the player has answered. After a
        // normal tap the result is already set and this changes nothing.
        continued.TrySetResult();
        World.Unblock(this);
        if (GameManager.InstanceOrNull is { } flow)
            flow.ResumeGame(this);
        base.OnDisabled();
    }

    private static Tween Fade(CanvasGroup part, float alpha, float seconds) => part.FadeTo(alpha, Pace.Seconds(seconds));

    /// <summary>
    /// Takes the present place as the goal and moves the part away at once, not when its turn in
    /// the sequence comes. A positive distance makes it drop, as the banner does from 40 above; a
    /// negative one makes it rise, as the card does from 24 below.
    /// </summary>
    private static Sequence ComeIn(CanvasGroup part, float fromAbove, float seconds)
    {
        RectNode rect = part.Object.Rect!;
        Vector2 rest = rect.AnchoredPosition;
        rect.AnchoredPosition += new Vector2(0, fromAbove);
        return new Sequence().Append(rect.MoveAnchoredTo(rest, Pace.Seconds(seconds)).WithEase(Ease.OutCubic)).Join(Fade(part, 1, seconds));
    }

    private static CanvasGroup HiddenLayer(SceneObject page, string name) => page.Layer(name).Add<CanvasGroup>(group => group.Alpha = 0);

    [Template(UniversalUIPanels.prayerRevealDialog)]
    private static void Build(SceneObject root) => root.AsPage().Add<PrayerRevealPanel>(panel => panel.LayOut(root));

    private void LayOut(SceneObject page)
    {
        blockerGroup = HiddenLayer(page, "Blocker");
        // The veil takes taps too, so the player need not hit the button.
        blockerGroup.Object.Veil(VeilAlpha, OnContinueClicked);
        glowGroup = HiddenLayer(page, "Glow");
        glow = glowGroup.Object.Picture("Light", Zone.Around(600, 1300, 2000, 2000), "ui/glow");
        bannerGroup = HiddenLayer(page, "Banner");
        bannerGroup.Object.Plate("Ribbon", (150, 480, 900, 150), "ui/parchment@900x150").RaycastTarget = false;
        bannerGroup.Object.Label("Title", (150, 480, 900, 150), Lettering.BossName.In(Palette.Prose).Shadowed(0), "祈愿应验");

        cardGroup = HiddenLayer(page, "Card");
        // A point without size, from which the card is scaled. The card starts half its width to
        // the left, so it stays centred at 600 with its top at 738, and reaches 738 + 924 * 1.25 =
        // 1893, just above the button at 1960.
        SceneObject easel = cardGroup.Object.Box("Easel", Zone.Around(600, 738, 0, 0));
        easel.LocalScale = new Vector2(CardScale);
        card = BuffChooseSlotUICtrl.AddTo(easel, -BuffChooseSlotUICtrl.Width / 2, 0);

        continueGroup = HiddenLayer(page, "Continue");
        // Also the gate for taps on the veil, since OnContinueClicked reads it. The entrance opens
        // it.
        continueGroup.BlocksPointer = false;
        continueGroup.Object.BrassButton(ContinueName, (375, 1960, 450, 116), "继续", OnContinueClicked).Sounding("");
    }

    private void OnContinueClicked()
    {
        if (!continueGroup.BlocksPointer)
            return;
        if (!IsIntroComplete)
        {
            // Jumps to the end of the entrance. The same tap must not go on as well, or the prayer
            // would be gone before it was read.
            intro?.Complete();
            return;
        }
        AudioManager.PlaySfx("UI_Click_Confirm");
        // Closes the gate, so further taps during the closing animation make no sound and do
        // nothing.
        continueGroup.BlocksPointer = false;
        continued.TrySetResult();
    }
}
