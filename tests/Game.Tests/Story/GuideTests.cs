namespace Game.Tests.Story;

public sealed class GuideTests
{
    [Theory]
    [InlineData(null, 500, 200, 724)]
    [InlineData(null, 1700, 200, 1376)]
    [InlineData(null, 250, 1300, 1574)]
    [InlineData(" TOP", 1700, 200, 1700)]
    [InlineData("bottom", 500, 200, 176)]
    [InlineData("center", 500, 200, 850)]
    public void The_card_keeps_clear_of_its_focus_and_inside_the_screen(string? placement, float focusY, float focusHeight, float cardY)
    {
        var focus = new Rect(800, focusY, 100, focusHeight);
        var screen = new Rect(0, 0, 1000, 2000);

        Rect card = GuideCardPlacement.Place(GuideCardPlacement.Parse(placement), focus, new Vector2(900, 300), screen, gap: 24);

        Assert.Equal(new Rect(50, cardY, 900, 300), card);
    }

    [Fact]
    public void An_id_leads_to_the_first_target_that_is_still_shown()
    {
        using var game = new TestGame();
        SceneObject[] hosts = [new("hidden"), new("gone"), new("shown"), new("later")];
        GuideTarget?[] targets = [.. hosts.Select(host => GuideTarget.Attach(host, "Thing"))];

        hosts[0].Active = false;
        hosts[1].Destroy();

        Assert.Same(targets[2], GuideTarget.Find("Thing"));
        Assert.Same(targets[3], GuideTarget.AttachOnly(hosts[3], "Thing"));
        Assert.Same(targets[3], Assert.Single(GuideTarget.FindAll("Thing")));
    }

    [Theory]
    [InlineData("", MultiMatchStrategy.FirstValid, "small")]
    [InlineData("", MultiMatchStrategy.Largest, "large")]
    [InlineData("deep", MultiMatchStrategy.Largest, "deep")]
    [InlineData("large/deep", MultiMatchStrategy.FirstValid, null)]
    [InlineData("*/large/deep", MultiMatchStrategy.FirstValid, "deep")]
    public void A_target_is_framed_by_the_renderer_that_it_asks_for(string child, MultiMatchStrategy strategy, string? expected)
    {
        using var game = new TestGame();
        var host = new SceneObject("host");
        Picture(host, "point", 0);
        Picture(Picture(Picture(host, "small", 1), "large", 5), "deep", 0.5f);
        GuideTarget target = GuideTarget.Attach(host, "Thing", strategy: strategy)!;
        target.boundsChildName = child;

        Assert.Equal(expected, target.GetRenderer() is { } found ? found.Name : null);
    }

    private static SceneObject Picture(SceneObject parent, string name, float scale) =>
        new SceneObject(name, parent) { LocalScale = new Vector2(scale) }.Show(Sprite.White, order: 0).Object;
}
