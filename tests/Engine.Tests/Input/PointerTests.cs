/*
 * Checks how reported pointer changes become presses, releases and clicks on scene objects. Play
 * reads a line of moves, reports them to the pointer of the running game and then steps the game
 * so that they are handled. Recorder writes down the events that reach its object, in order, and
 * the tests compare that list. Closing destroys its object on a click and so uncovers what lies
 * below.
 */
namespace Engine.Tests.Input;

public sealed class PointerTests
{
    /// <summary>
    /// Pointer points count y from the bottom, boxes from the top. On a height of 2670 this point
    /// is 100 below the top, the middle of the box at (100, 50) of size 100.
    /// </summary>
    private static readonly Vector2 inside = new(150, 2570);
    private static readonly Vector2 outside = new(600, 600);

    /// <summary>
    /// An up goes to the thing that was pressed, even when the release is outside or the press is
    /// cancelled. A click needs both ends on it, so a press that starts outside leaves nothing to
    /// hear.
    /// </summary>
    [Theory]
    [InlineData("press inside, release inside", "down up click")]
    [InlineData("press inside, move outside, release outside", "down up")]
    [InlineData("press outside, move inside, release inside", "")]
    [InlineData("press inside, cancel inside", "down up")]
    [InlineData("press inside, release inside, press inside, release inside", "down up click down up click")]
    public void A_tap_is_a_press_and_a_release_on_the_same_thing(string moves, string heard)
    {
        using var game = new TestGame();
        Recorder recorder = Box(Canvas(), "box", 100, 50, 100, 100).Add<Recorder>();
        Play(game, moves);
        Assert.Equal(heard, string.Join(' ', recorder.Calls));
    }

    /// <summary>
    /// Play has already stepped 10 frames after the first click, so the second one comes after 11,
    /// 20 or 40 frames. In the same place it is dropped after 11 and 20 and heard after 40; in
    /// another place it is heard after 11.
    /// </summary>
    [Theory]
    [InlineData(1, true, "")]
    [InlineData(10, true, "")]
    [InlineData(1, false, "down up click")]
    [InlineData(30, true, "down up click")]
    public void The_second_half_of_a_double_click_misses_what_the_first_has_uncovered(int frames, bool isInPlace, string heard)
    {
        using var game = new TestGame();
        SceneObject canvas = Canvas();
        Recorder below = Box(canvas, "below", 0, 0, 1200, 2670).Add<Recorder>();
        Box(canvas, "panel", 0, 0, 1200, 2670).Add<Closing>();
        Play(game, "press inside, release inside");
        game.Step(frames);
        Play(game, isInPlace ? "press inside, release inside" : "press outside, release outside");
        Assert.Equal(heard, string.Join(' ', below.Calls));
    }

    [Fact]
    public void A_press_and_its_release_are_seen_in_different_frames()
    {
        using var game = new TestGame();
        // Both changes are reported before a single step. The pointer must spread them over two
        // frames, or code that looks once a frame would miss the press.
        game.App.Pointer.Report(new PointerChange(PointerAction.Press, inside));
        game.App.Pointer.Report(new PointerChange(PointerAction.Release, inside));
        game.Step();
        Assert.True(game.App.Pointer is { WentDown: true, IsDown: true, WentUp: false });
        game.Step();
        Assert.True(game.App.Pointer is { WentDown: false, IsDown: false, WentUp: true });
    }

    private static SceneObject Canvas()
    {
        var canvas = new SceneObject("canvas");
        canvas.Add<Canvas>();
        return canvas;
    }

    private static SceneObject Box(SceneObject parent, string name, float x, float y, float width, float height)
    {
        SceneObject box = parent.Box(name, x, y, width, height);
        box.Add<Image>();
        return box;
    }

    private static void Play(TestGame game, string moves)
    {
        // A move is two words. The first is parsed as a PointerAction whatever its case, and a
        // second word other than "inside" means outside.
        foreach (string move in moves.Split(", "))
        {
            string[] words = move.Split(' ');
            game.App.Pointer.Report(
                new PointerChange(Enum.Parse<PointerAction>(words[0], ignoreCase: true), words[1] == "inside" ? inside : outside));
        }
        // The changes were reported without a step between them and may take a frame each, so one
        // step would not be enough.
        game.Step(10);
    }

    private sealed class Recorder : Component, IPointerDown, IPointerUp, IPointerClick
    {
        public List<string> Calls { get; } = [];

        public void OnPointerDown(PointerEvent pointer) => Calls.Add("down");

        public void OnPointerUp(PointerEvent pointer) => Calls.Add("up");

        public void OnPointerClick(PointerEvent pointer) => Calls.Add("click");
    }

    private sealed class Closing : Component, IPointerClick
    {
        /// <summary>
        /// Takes the whole object away, its image included, so the next press can reach the thing
        /// below.
        /// </summary>
        public void OnPointerClick(PointerEvent pointer) => Object.Destroy();
    }
}
