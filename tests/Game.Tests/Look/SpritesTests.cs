/*
 * Looks up sprites and backdrops by address and checks their measures, shared pixels and movement.
 * Each test opens a TestGame before it asks for anything, and lets time pass with Step or Until
 * where a result needs frames. Positions are read from the scene objects afterwards.
 */
namespace Game.Tests.Look;

public sealed class SpritesTests
{
    [Fact]
    public void A_sprite_has_its_address_for_a_name_and_the_size_of_its_box_without_its_shadow()
    {
        using var game = new TestGame();
        Sprite mark = Sprites.Get("mark/Red");

        Assert.Same(mark, Assets.Get<Sprite>("mark/Red"));
        Assert.Equal("mark/Red", mark.Name);
        Assert.True(mark.Bleed > 0);
        Assert.Equal(1.54f, mark.Size.X, 0.01f);
    }

    [Fact]
    public void Two_games_share_the_pixels_and_one_may_let_go_of_them()
    {
        // Declared outside the first game so that it outlives it. SkiaSharp sets Handle to zero on
        // disposal, so the last assertion shows that ReleaseLarge left the shared image alive.
        SkiaSharp.SKImage first;
        using (new TestGame())
        {
            first = Sprites.Get("fight/tray").Image;
            Sprites.ReleaseLarge();
        }
        using var game = new TestGame();

        Assert.Same(first, Sprites.Get("fight/tray").Image);
        Assert.NotEqual(0, first.Handle);
    }

    [Fact]
    public void Every_backdrop_lives_for_a_minute_without_a_fault()
    {
        using var game = new TestGame();
        List<string> addresses = [.. Assets.Addresses<Template>().Where(address => address.StartsWith("BG_"))];
        Assert.NotEmpty(addresses);

        addresses.ForEach(address => Assets.Get<Template>(address)!.Create());
        game.Step(frames: 600, seconds: 0.1f);
    }

    [Fact]
    public void The_nearer_a_layer_of_a_backdrop_is_the_more_of_a_shake_it_shows()
    {
        using var game = new TestGame();
        Camera camera = new SceneObject("camera") { Tag = Camera.MainTag }.Add<Camera>();
        SceneObject backdrop = Assets.Get<Template>("BG_Shadow_Start")!.Create();

        camera.Offset = new CameraOffset(new Vector2(-1, 0));
        game.Step();
        // Shifts are in whole pixels from x = 600, in the order of the children, so the last child
        // moves most.
        Assert.Equal(
            [38, 70, 102, 110], backdrop.Children.Select(layer => (int)MathF.Round(camera.WorldToScreen(layer.Position2).X - 600)));

        camera.Offset = default;
        game.Step();
        // Exactly zero, so a shake leaves no remainder behind.
        Assert.All(backdrop.Children, layer => Assert.Equal(Vector2.Zero, layer.Position2));
    }

    [Fact]
    public void The_spider_comes_down_and_returns_to_where_it_hung()
    {
        using var game = new TestGame();
        var spider = new SceneObject("spider") { LocalPosition = new Vector3(1, 5, 0) };
        spider.Add<BackgroundSpiderDropEffect>();

        // Without this first wait the second would succeed at once, as the spider starts at its
        // goal.
        game.Until(() => spider.LocalPosition.Y <= 4.3f);
        game.Until(() => spider.LocalPosition == new Vector3(1, 5, 0) && spider.LocalRotation == 0, seconds: 4);
    }
}
