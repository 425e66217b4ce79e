/*
 * Exercises input fields, scroll views, sliders, toggles and masks inside a running game, by
 * simulated input or by setting their values, and checks the state that results. Where a test
 * sends keys, taps, drags or wheel turns, it steps frames afterwards, because the controls take
 * the input in then. Canvas and List build the scene, and Pull carries out a whole drag and
 * returns once the finger is idle again.
 */
using Engine.Tests.Drawing;

namespace Engine.Tests.Interface;

public sealed class ControlTests
{
    /// <summary>
    /// A piece ending in '&gt;' is pressed as a key and all others are typed as text, so
    /// "&lt;b&gt;x" arrives as four literal signs. With the limit of 5, the second paste of "ab"
    /// after "c" just fits as "cabab". Escape empties the field again and Enter keeps "ab"; both
    /// end the editing, so the "c" after them is lost.
    /// </summary>
    [Theory]
    [InlineData("ab <Left> X", "aXb")]
    [InlineData("a😀 <Backspace>", "a")]
    [InlineData("ab <Home> <Backspace> <Delete> <End> <Delete>", "b")]
    [InlineData("一二三 四五六", "一二三四五")]
    [InlineData("ab <SelectAll> <Cut> c <Paste> <Paste>", "cabab")]
    [InlineData("a\n\tb", "ab")]
    [InlineData("<b>x", "<b>x")]
    [InlineData("ab <Escape> c", "")]
    [InlineData("ab <Enter> c", "ab")]
    public void A_field_edits_whole_signs_within_its_limit_and_only_while_it_has_the_focus(string keys, string expected)
    {
        using var game = new TestGame();
        SceneObject box = Canvas().Box("field", 0, 0, 600, 100);
        InputField field = box.Add<InputField>(one =>
        {
            one.Label = box.Layer("text").Add<Label>();
            one.CharacterLimit = 5;
        });
        // The field has no focus yet, so this text must not show up in any expected result.
        game.App.Keyboard.Type("typed before");
        game.Step();
        game.Tap(field);
        foreach (string key in keys.Split(' '))
        {
            if (key.EndsWith('>'))
                game.App.Keyboard.Press(Enum.Parse<Key>(key[1..^1]));
            else
                game.App.Keyboard.Type(key);
        }
        game.Step(2);
        Assert.Equal(expected, field.Text);
        // Counted in runes, not in chars: an emoji takes two chars but is one sign, which is also
        // why a single Backspace removes it whole.
        Assert.Equal(expected.EnumerateRunes().Count(), field.Label.Characters.Length);
        // Hiding a field must also release the keyboard, even if it still had the focus.
        box.Active = false;
        Assert.False(game.App.Keyboard.IsWanted);
    }

    /// <summary>
    /// The row lies inside the page, so both could take the drag. The larger part of the movement
    /// decides: (-300, 20) moves only the row, and (-20, 300) only the page, whose position is 1 at
    /// the top and falls as it scrolls down.
    /// </summary>
    [Theory]
    [InlineData(-300, 20, true)]
    [InlineData(-20, 300, false)]
    public void A_drag_goes_to_the_list_that_runs_its_way(float x, float y, bool movesRow)
    {
        using var game = new TestGame();
        ScrollView page = List(Canvas().Box("page", 0, 0, 1000, 1000), Axis.Vertical, 3000);
        ScrollView row = List(page.Content.Object.Box("row", 0, 400, 1000, 300), Axis.Horizontal, 3000);
        game.Step();
        Pull(game, row, new Vector2(x, y));
        Assert.Equal((movesRow, !movesRow), (row.HorizontalPosition > 0, page.VerticalPosition < 1));
    }

    /// <summary>
    /// The length of 200 covers content shorter than the view of 1000, which has nothing to scroll
    /// but still gives way and returns.
    /// </summary>
    [Theory]
    [InlineData(ScrollEdge.Elastic, 3000)]
    [InlineData(ScrollEdge.Elastic, 200)]
    [InlineData(ScrollEdge.Clamped, 3000)]
    public void A_list_pulled_past_its_start_comes_to_rest_there(ScrollEdge edge, float length)
    {
        using var game = new TestGame();
        ScrollView list = List(Canvas().Box("list", 0, 0, 1000, 1000), Axis.Vertical, length);
        list.Edge = edge;
        Pull(game, list, new Vector2(0, -400));
        // Read right after the release, while an elastic list is still displaced; a clamped one
        // has not followed the finger past its start.
        Assert.Equal(edge == ScrollEdge.Elastic, list.Content.AnchoredPosition.Y < -50);
        game.Step(60);
        Assert.Equal(0, list.Content.AnchoredPosition.Y, 0.02f);
    }

    [Fact]
    public void A_list_is_moved_by_code_before_its_first_layout_and_by_the_wheel_to_its_end()
    {
        using var game = new TestGame();
        ScrollView list = List(Canvas().Box("list", 0, 0, 1000, 1000), Axis.Vertical, 3000);
        // Position 1 is the top and 0 the bottom. Of 3000 units 2000 lie outside the view, so 0.25
        // puts the content at 0.75 * 2000 = 1500, with no frame stepped before.
        list.VerticalPosition = 0.25f;
        Assert.Equal(1500, list.Content.AnchoredPosition.Y, 0.01f);
        game.App.Pointer.Report(new PointerChange(PointerAction.Scroll, list.Object.ToScreen(), Scroll: new Vector2(0, -1)));
        game.Step();
        // One notch glides: after one frame less than half of WheelStep is covered, after 30 more
        // all of it.
        Assert.InRange(list.Content.AnchoredPosition.Y, 1501, 1500 + list.WheelStep / 2);
        game.Step(30);
        Assert.Equal(1500 + list.WheelStep, list.Content.AnchoredPosition.Y, 0.01f);
        game.App.Pointer.Report(new PointerChange(PointerAction.Scroll, list.Object.ToScreen(), Scroll: new Vector2(0, -50)));
        game.Step();
        Assert.Equal(0, list.VerticalPosition, 0.001f);
    }

    [Fact]
    public void Values_set_by_code_notify_once_or_not_at_all()
    {
        using var game = new TestGame();
        var heard = new List<object>();
        Slider slider =
            Canvas().Add<Slider>(one =>
            {
                // Changed is set before Value, yet the 3 assigned below is not reported, since the
                // values given while adding count as the initial state.
                one.Changed = value => heard.Add(value);
                one.Max = 10;
                one.WholeNumbers = true;
                one.Value = 3;
            });
        Toggle toggle = Canvas().Add<Toggle>(one => one.Changed = value => heard.Add(value));
        slider.SetWithoutNotify(5);
        toggle.SetWithoutNotify(true);
        // Rounds to 5, which the slider already holds, so nothing is reported.
        slider.Value = 5.2f;
        toggle.IsOn = true;
        Assert.Empty(heard);
        // Clamped to Max before it is reported, hence the 10 in the list.
        slider.Value = 99;
        toggle.IsOn = false;
        Assert.Equal([10f, false], heard);
    }

    [Fact]
    public void A_mask_hides_things_of_the_world_from_the_eye_and_from_the_finger()
    {
        using var game = new TestGame();
        Camera camera = Shot.Stage();
        var window = new SceneObject("window");
        // The window reaches 3 units from the centre. Its softness works on x only, so the upper
        // edge is sharp between 2.8 and 3.2, while x = 2 lies midway in the fade from 1 to 3.
        window.Add<RectMask>(mask => mask.Softness = new Vector2(2, 0)).Object.Rect!.Size = new Vector2(6);
        var thing = new SceneObject("thing", window) { LocalScale = new Vector2(10) };
        thing.Add<SpriteRenderer>().Sprite = Sprite.White;
        thing.Add<BoxCollider>();
        thing.Add<Draggable>();
        using Shot shot = Shot.Take();
        Assert.Equal(("#FFFFFF", "#000000"), (shot.At(0, 2.8f), shot.At(0, 3.2f)));
        Assert.InRange(Color.Hex(shot.At(2, 0)).R, 0.4f, 0.6f);
        Assert.Same(thing, game.App.Interface.TapTarget(camera.WorldToScreen(new Vector2(0, 2.8f))));
        Assert.Null(game.App.Interface.TapTarget(camera.WorldToScreen(new Vector2(0, 3.2f))));
    }

    private static SceneObject Canvas() => new SceneObject("canvas").Add<Canvas>().Object;

    private static ScrollView List(SceneObject root, Axis axis, float length)
    {
        ScrollView list = ScrollView.Build(root, axis);
        // Asks for the length on both axes, so one helper serves rows and columns.
        list.Content.Object.Add<LayoutElement>(room => room.PreferredWidth = room.PreferredHeight = length);
        return list;
    }

    private static void Pull(TestGame game, ScrollView list, Vector2 way)
    {
        // The end is fixed before the drag starts; computed during it, it would run away with a
        // list that moves along with its page.
        Vector2 end = list.Object.ToScreen() + way;
        game.Finger.Drag(list.Object, () => end);
        game.Until(() => !game.Finger.IsBusy);
    }
}
