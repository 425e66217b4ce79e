/*
 * Plays the passing messages in two rounds, takes a picture of each, and waits until they have
 * removed themselves. The first round overlaps toasts, banner lines, an achievement, the wheel and
 * floating texts; the second shows a mixed banner beside an achievement.
 */
namespace Game;

/// <summary>Everything that comes and goes by itself: toasts, banners, floating texts and the sign of a saved run.</summary>
public sealed class MessagesScene : ScreenScene
{
    protected override void Build()
    {
        Step("stand in the wood", () =>
        {
            StartUp.LoadAll();
            new SceneObject("Wood").Stand("BG_Shadow_Start", -200);
        });
        Step("three toasts at once", () =>
        {
            UiPresentTool.showFateOrbBlockedTip();
            // The task is forgotten so that the step does not wait: the toasts must overlap to be
            // stacked.
            UiPresentTool.showRewardToast("获得 <color=#5FE3D0>35</color> 水晶").Forget();
            UiPresentTool.showSystemToast("祝福已满，请先出售一个祝福，或者在黑市里把它换成别的，再回来领取").Forget();
        });
        Step("an enemy's two lines", () =>
            UiPresentTool.showStatementBanners(["吞灯兽吞下了一盏灯", "它的攻击 <color=#FF5959>+3</color>"], 3, 0).Forget());
        Step("an achievement", () => UiPresentTool.showAchievementToast("初出瓶口", AchievementToast.UnlockedText));
        Step("the run is saved", () => UiPresentTool.showDungeonProgressRecorder(roomIndex: 9, location: 1));
        Step("texts over two marks, one at the very edge", () =>
        {
            UiPresentTool.showFloatingPopup(Mark(600, "mark/Red/12"), "<color=#FFD142>×2</color>", new Vector2(0, 90));
            UiPresentTool.showFloatingPopup(
                Mark(90, "mark/Blue/6"), "怪物护甲 <color=#FF5656>-1</color>", new Vector2(0, 110), style: new() { streamBeat = true });
        });
        // Long enough for the messages to appear, and well within the 2.23 seconds of the wheel,
        // the shortest of the timed signs but for the achievement's 2.
        Pause(0.6f);
        Picture("all at once");
        // The wheel releases itself through its own animation, so it is asked for separately from
        // the canvases.
        Until("each has taken its canvas along", () =>
            App.Current.Scenes.Find<CanvasWrapper>() == null && DungeonProgressRecorderCtrl.Active == null);

        Step("a warning with pictures", () => UiPresentTool.showIntentBanner(
        [
            new DialogContent { dialogContent = "下回合将封锁" },
            new DialogContent { dialogType = DialogType.Image, imageSprite = Sprites.Get("mark/Red") },
            new DialogContent { dialogContent = "红色刻印" },
        ], 2));
        // Achievements have a queue of their own, so this one does not wait for the banner.
        Step("progress on an achievement", () => UiPresentTool.showAchievementToast("林中常客", "进度: 3/10"));
        // The mixed banner lasts 1.5 seconds and begins to fade halfway, at 0.75, so the picture
        // comes before that.
        Pause(0.5f);
        Picture("mixed banner");
        Until("they are gone too", () => App.Current.Scenes.Find<CanvasWrapper>() == null);
    }

    private static SceneObject Mark(float x, string address) => Page.Picture("Mark", Zone.Around(x, 1800, 154, 154), address).Object;
}
