/*
 * Builds a card of labels with different text effects and scripts a run through it. The line
 * breaks and the breathing hint start by themselves, while the fade and the typewriter wait for
 * the first step. One picture is taken while these two are under way and one after both have
 * ended.
 */
namespace UIEffects;

/// <summary>An event told with every text effect: a fading title, a typed story, a balanced saying and a breathing hint.</summary>
public sealed class TextRevealScene : ScreenScene
{
    private const string Story = "一只大蛾举着玻璃罐，在接<color=#BFD0FF>月光</color>。罐子漏，它就一直接。地上已经亮了一小滩。";
    private static readonly Lettering Prose = Lettering.Story.In(Palette.Body);

    protected override void Build()
    {
        ShowDesk();
        SceneObject card = Page.Glass("Card", (60, 500, 1080, 1500));
        Label title = card.Label("Title", (60, 50, 960, 130), Lettering.Title, "装月光的蛾");
        Label result = card.Label("Result", (60, 220, 960, 170), Lettering.Heading.Centered, "手心亮了。省灯油。\n恢复15%生命值，获得15水晶");
        TMPTypewriter typewriter = card.Label("Story", (60, 450, 960, 220), Prose.FromTop).Object.Add<TMPTypewriter>();
        card.Rule(60, 700, 960);
        card.Label("Saying", (160, 750, 760, 200), Prose, "半罐月光，晃起来像有话说。我现在会发光，缺点是睡不着。").Object.Add<TextAlignFormatter>();
        Label narrow = card.Label("Narrow", (340, 1010, 410, 280), Prose.FromTop, "它劝过你别整罐喝下去，可你说“补罐子，我背后有人”。");
        // TextBreaking formats in its OnStart, so its label has to be set while it is being added.
        narrow.Object.Add<TextBreaking>(breaking => breaking.textToReformat = narrow);
        card.Label("Hint", (60, 1370, 960, 70), Lettering.Body.Centered, "点击继续").Object.Add<TMPTextColorBreathEffect>();
        TMPDirectionalFadeReveal reveal = card.Add<TMPDirectionalFadeReveal>(one =>
        {
            one.Targets = [title, result];
            one.Direction = TMPFadeRevealDirection.TopLeftToBottomRight;
            // At the default speed of 1.5 the fade lasts (0.3 + 1) / 1.5, about 0.87 seconds, so
            // the picture after 0.55 finds it unfinished.
            one.Softness = 0.3f;
        });

        Step("begin both", () =>
        {
            // Neither task is awaited here, so that both effects run side by side.
            reveal.PlayAsync().Forget();
            typewriter.PlayAsync(Story).Forget();
        });
        Pause(0.55f);
        Picture("half told");
        Step("skip the typing", typewriter.Skip);
        // Skipping ends only the typing; the fade still needs its time.
        Step("wait for the rest", () => Task.WhenAll(reveal.Completion, typewriter.Completion));
        Picture("told");
    }
}
