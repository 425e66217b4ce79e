/*
 * Builds a crowded scene by hand and measures it twice: first without drawing, for the cost and
 * allocations of the code alone, then through a Display that draws every frame. The scene is built
 * once and its tweens and particles loop without end, so the load stays the same however many
 * frames are run. The headless figures must come first, because a Display replaces the game's
 * screen.
 */
namespace Bench;

/// <summary>The engine under a load like the busiest battle screen: 60 cards, 300 particles, 70 lines of text, two shaders.</summary>
internal sealed class BusyScreenBenchmark : Benchmark
{
    private const int HeadlessFrames = 10_000;
    private const int DrawnFrames = 200;

    private static readonly TextStyle cardText = new("NotoSansSC-Bold", 32) { Shadow = 3 };

    private static readonly ParticlePreset sparks = new(
        1, new ParticleLayer(Shape.Glow, 300, Size: (0.2f, 0.5f), Life: 1) { Over = 1, Radius = (0, 4), Speed = (1, 4) })
    {
        // Without looping the particles would die out long before the 10,000 frames are over.
        Loops = true,
        Color = "#FFB347",
    };

    public override void Run()
    {
        using Headless game = NewGame();
        game.App.Screen.Resize(Display.Width, Display.Height);
        Build();
        // A thousand frames to warm up, so that first calls and filling caches don't count as time
        // or allocations of a normal frame.
        game.Step(HeadlessFrames / 10);

        // Counts this thread alone; what other threads allocate does not appear in the figure.
        long allocated = GC.GetAllocatedBytesForCurrentThread();
        double total = Milliseconds(() => game.Step(HeadlessFrames));
        allocated = GC.GetAllocatedBytesForCurrentThread() - allocated;
        Print("code a frame, without drawing", total / HeadlessFrames, "ms", "at most 4");
        Print("allocated a frame, without drawing", allocated / (double)HeadlessFrames, "bytes", "none");
        // Game time over real time, both in milliseconds: if the frames stand for 100 seconds and
        // take half a second, this prints 200.
        Print("headless, against real time", HeadlessFrames * Headless.FrameTime * 1000 / total, "times", "at least 200");

        using var display = new Display(game);
        Print($"through OpenGL at {Display.Width} x {Display.Height}", 1000 / Milliseconds(() => display.Step(), DrawnFrames), "frames/s");
        // The display is still the game's screen, so these 200 frames are drawn too. They are
        // stepped directly to keep the list and sorting of Milliseconds out of the count.
        allocated = GC.GetAllocatedBytesForCurrentThread();
        game.Step(DrawnFrames);
        Print("allocated a drawn frame", (GC.GetAllocatedBytesForCurrentThread() - allocated) / (double)DrawnFrames, "bytes", "none");
    }

    private static void Build()
    {
        new SceneObject("camera") { Tag = Camera.MainTag }.Add<Camera>(camera => camera.Background = "#141C33");
        new SceneObject("sparks").Add<ParticleEffect>(effect => (effect.Preset, effect.Order) = (sparks, 10)).Play();
        var canvas = new SceneObject("canvas");
        canvas.Add<Canvas>(one => one.Mode = CanvasMode.Camera);
        // Six columns and ten rows by integer division: card 59 lies at x 30 + 5 * 195 = 1005 and
        // y 20 + 9 * 150 = 1370, and ends at 1510, just above the lines of text.
        for (int i = 0; i < 60; i++)
            AddCard(canvas.Box("card", 30 + i % 6 * 195, 20 + i / 6 * 150, 170, 140), i);
        for (int i = 0; i < 10; i++)
            AddText(canvas.Box("line", 30, 1530 + i * 44, 1140, 44), "每触发1次燃烧效果，攻击力永久<color=#FF8C42>+1</color>，直到战斗结束。");
        AddShaded(canvas.Box("dissolve", 100, 2000, 400, 380), Shaders.Dissolve, "_FadeProgress");
        AddShaded(canvas.Box("wipe", 700, 2000, 400, 380), Shaders.DiagonalWipe, "_Progress");
    }

    private static void AddCard(SceneObject card, int index)
    {
        card.Add<Image>(image => (image.Sprite, image.Mode) = (Sprites.Get("ui/card"), SpriteMode.Sliced));
        card.Box("glyph", 45, 10, 80, 80).Add<Image>(image => image.Sprite = Sprites.Get("flat/ankh #F6DC9A #5A3A10"));
        AddText(card.Box("name", 0, 92, 170, 44), $"祝福 {index}");
        // Durations from 0.5 to 1.09 seconds make the cards drift out of step, so that each keeps
        // turning at its own pace.
        card.TurnTo(4, 0.5f + index * 0.01f).WithLoops(-1, LoopMode.BackAndForth);
    }

    private static void AddText(SceneObject box, string text) =>
        box.Add<Label>(label => (label.Text, label.Style, label.Align) = (text, cardText, TextAlign.Center));

    private static void AddShaded(SceneObject box, Shader shader, string progress)
    {
        Image image = box.Add<Image>(one => (one.Sprite, one.Material) = (Sprites.Get("ui/parchment"), new Material(shader)));
        // Changes the shader's progress on this image through its overrides, back and forth for as
        // long as the scene lives.
        Tween.Run(1, value => image.Overrides.Set(progress, value)).WithLoops(-1, LoopMode.BackAndForth);
    }
}
