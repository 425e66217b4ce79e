/*
 * Plays the bubble rules through with five speakers: choice of side, screen edges, a second line
 * by one speaker, the limit of four, overlaps and a speaker that is destroyed. The steps build on
 * each other, because the checks rely on the order in which bubbles were registered. Bubbles lists
 * the registered ones, while OnScreen also counts those that are still fading.
 */
namespace Game;

/// <summary>Speakers all over the screen: their bubbles keep inside it, clear of each other, and follow them.</summary>
public sealed class SpeechBubblesScene : ScreenScene
{
    private static IReadOnlyList<BubbleHandle> Bubbles => EnemySpeechBubbleDriver.Instance.GetActiveBubbles();

    private static int OnScreen => EnemySpeechBubbleDriver.Instance.Object.GetAllInChildren<EnemySpeechBubbleCtrl>().Count;

    protected override void Build()
    {
        ShowDesk();
        // So near the upper edge that no bubble fits above it; the others have room there.
        SceneObject top = Speaker(0, 11.5f);
        SceneObject left = Speaker(-5, 2);
        SceneObject right = Speaker(4.6f, -3);
        SceneObject low = Speaker(0, -10);
        // Stands almost on the left speaker, so that their bubbles compete for the same place.
        SceneObject crowded = Speaker(-4.6f, 2.6f);

        Step("four speak", () =>
        {
            Say(top, "上面没地方了。");
            Say(left, "最好躲开！");
            Say(right, "这句话很长很长，一行写不下，气泡只好自己长高一点。");
            Say(low, "这是我的水晶！");
        });
        Pause(0.5f);
        Picture("four bubbles");
        // The list follows the order of speaking, so the first entry belongs to the highest
        // speaker.
        Check("only the highest lies below its speaker", () =>
            Bubbles.Select(bubble => bubble.Placement.IsBelowSpeaker).SequenceEqual([true, false, false, false]));
        Check("all are inside the screen", () => Bubbles.All(bubble =>
            GameScreen.ViewportPixels.Contains(bubble.Placement.ScreenRect.Min)
            && GameScreen.ViewportPixels.Contains(bubble.Placement.ScreenRect.Max)));

        Step("one speaks again", () => Say(low, "还给你。"));
        // The earlier bubble left the list at once, but its control is still playing the outro:
        // four registered, five to be seen.
        Check("its first line is fading", () => Bubbles.Count == 4 && OnScreen == 5);
        Step("the highest falls to the floor", () => top.Position = new Vector3(3, -12.2f, 0));
        // At the floor a bubble below no longer fits, so Follow moves it above. It is still the
        // first entry, as only the low speaker's bubble was replaced.
        Until("its bubble changes sides", () => !Bubbles[0].Placement.IsBelowSpeaker, 0.2f);
        // The list is full, so this line retires its first entry, the bubble of the speaker that
        // fell.
        Step("a fifth speaks close to another", () => Say(crowded, "让一让！"));
        Check("the oldest has made room", () => Bubbles.All(bubble => bubble.Speaker != top));
        Check("none lies on another", () => Bubbles.All(one =>
            Bubbles.All(other => one == other || !one.Placement.ScreenRect.Overlaps(other.Placement.ScreenRect))));
        Pause(0.4f);
        Picture("crowded");
        Step("a speaker goes", right.Destroy);
        Until("its bubble goes with it", () => Bubbles.All(bubble => bubble.Speaker != null), 0.2f);
        // Controls count until their outro is over, so the wait has to cover the fading too.
        Until("all are back in the pool", () => OnScreen == 0, 3.5f);
    }

    /// <summary>
    /// Not awaited, so that several speakers can start within one step.
    /// </summary>
    private static void Say(SceneObject speaker, string line) => UiPresentTool.showEnemySpeech(line, speaker, 3, 0).Forget();

    private static SceneObject Speaker(float x, float y)
    {
        var speaker = new SceneObject("Speaker") { Position = new Vector3(x, y, 0) };
        speaker.Show(Sprites.Get("figure/worm"), 0);
        return speaker;
    }
}
