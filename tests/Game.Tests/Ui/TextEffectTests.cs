/*
 * Checks the effects that reveal, tint and lay out the text of a Label. Each test starts a bare
 * TestGame, builds a canvas with NewCanvas, places labels through Write and attaches the component
 * under test. Results are read from what the label would draw: visible characters, corner colours,
 * line breaks and corner positions.
 */
namespace Game.Tests.Ui;

public sealed class TextEffectTests
{
    /// <summary>
    /// The text has ten visible characters, as its tags do not count. Playing out or skipping shows
    /// them all; the other endings leave the five that were out after eight steps.
    /// </summary>
    [Theory]
    [InlineData("end", 10)]
    [InlineData("skip", 10)]
    [InlineData("cancel", 5)]
    [InlineData("hide", 5)]
    [InlineData("destroy", 5)]
    public void Typing_and_fading_always_end_even_in_a_pause(string ending, int typed)
    {
        using var game = new TestGame();
        SceneObject canvas = NewCanvas();
        Time.Scale = 0;
        (Label label, Label faded) = (Write(canvas, "", 0), Write(canvas, "淡入的字", 200));
        faded.Color = "#FF000080";
        TextPlayback[] both = [label.Object.Add<TMPTypewriter>(), canvas.Add<TMPDirectionalFadeReveal>()];
        Task playing = Task.WhenAll(((TMPTypewriter)both[0]).PlayAsync("一二三四五<b>六七八九十</b>"),
            ((TMPDirectionalFadeReveal)both[1]).PlayAsync([faded, null]));
        // No step has run yet, so both effects must set their first state within PlayAsync itself;
        // otherwise the full text would flash for a frame.
        Assert.Equal((1, 0f), (label.MaxVisibleCharacters, faded.ColorsOf(0)[1].A));
        game.Step(8);
        foreach (TextPlayback playback in both)
        {
            switch (ending)
            {
                case "skip": playback.Skip(); break;
                case "cancel": playback.Cancel(); break;
                case "hide": playback.Enabled = false; break;
                case "destroy": playback.DestroyNow(); break;
            }
        }
        // Interrupted playback gets barely more than one frame of 1/60 s to complete its task, so
        // nobody who awaits it is left hanging.
        game.Await(playing, ending == "end" ? 0.7f : 0.02f);
        Assert.Equal(typed, Math.Min(10, label.MaxVisibleCharacters));
        // The label's own colour is half transparent, so a fade that ended at full opacity would
        // fail here.
        Assert.Equal(faded.Color, faded.ColorsOf(3)[0]);
        Assert.All(both, playback => Assert.Equal(ending == "skip", playback.WasSkipped));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_fade_jumps_the_gap_between_labels_when_asked(bool compresses)
    {
        using var game = new TestGame();
        SceneObject canvas = NewCanvas();
        (Label upper, Label lower) = (Write(canvas, "上", 0), Write(canvas, "下", 1000));
        canvas.Add<TMPDirectionalFadeReveal>(one => (one.Softness, one.NormalizedSpeed, one.CompressInterTextGaps) = (0, 1, compresses))
            .PlayAsync([lower, upper]).Forget();
        game.Step(33);
        // After 33 steps, 0.55 s, the front has entered the lower character only if the gap was
        // closed: corner 1 shows, corner 0 does not yet. The lower label was passed first, so
        // order comes from position and not from the list.
        Assert.Equal((1f, compresses ? 1f : 0, 0f), (upper.ColorsOf(0)[0].A, lower.ColorsOf(0)[1].A, lower.ColorsOf(0)[0].A));
    }

    [Fact]
    public void A_breath_keeps_the_hue_and_gives_the_colour_back()
    {
        using var game = new TestGame();
        SceneObject canvas = NewCanvas();
        Label label = Write(canvas, "点击继续", 0);
        Color rest = label.Color = new Color(1, 0.5f, 0.2f);
        TMPTextColorBreathEffect breath = label.Object.Add<TMPTextColorBreathEffect>();
        game.Step(60);
        // Each channel is multiplied by 0.55, as in 0.5 to 0.275; equal factors keep the hue.
        Assert.Equal(new Color(0.55f, 0.275f, 0.11f).ToHex(), label.Color.ToHex());
        breath.Enabled = false;
        game.Step();
        Assert.Equal(rest, label.Color);
    }

    /// <summary>
    /// A comma may not open a line nor an opening quote close one, so a neighbour moves with it. In
    /// the third row only the break before 八 is written, and the earlier wrap is left to the label.
    /// Where no arrangement fits, the text stays as it was.
    /// </summary>
    [Theory]
    [InlineData(4, "一二三四，五", "一二三\n四，五")]
    [InlineData(4, "一二三“四五", "一二三\n“四五")]
    [InlineData(4, "一二三四五六七八。", "一二三四五六七\n八。")]
    [InlineData(4, "一二三\r\n四，\n五", "一二三\n四，\n五")]
    [InlineData(1, "一，，“二", "一，，“二")]
    [InlineData(0, "，，", "，，")]
    public void Breaks_keep_punctuation_with_its_word(int fitting, string text, string expected)
    {
        using var game = new TestGame();
        SceneObject canvas = NewCanvas();
        Label label = Write(canvas, text, 0, width: fitting * 36 + 10);
        label.Object.Add<TextBreaking>(one => one.textToReformat = label).Format();
        Assert.Equal(expected, label.Text);
    }

    [Theory]
    [InlineData(6, 1)]
    [InlineData(25, 1)]
    [InlineData(30, 2)]
    public void A_last_line_is_pulled_up_or_centred(int length, int lines)
    {
        using var game = new TestGame();
        SceneObject canvas = NewCanvas();
        Label label = Write(canvas, "", 0, width: 24 * 36 + 10);
        TextAlignFormatter formatter = label.Object.Add<TextAlignFormatter>();
        formatter.SetText(new string('字', 25));
        // The first text of 25 characters is squeezed into a line made for 24; setting another on
        // the same label shows that the tighter spacing does not linger for 6 or 30.
        formatter.SetText("<align=center>" + new string('字', length));
        Assert.Equal(lines, label.Lines.Length);
        Assert.Equal(length == 25, label.Style.CharacterSpacing < 0);
        Assert.Equal(0, label.CornersOf(label.Lines[^1].Start)[0].X + label.CornersOf(length - 1)[3].X, 1f);
    }

    private static Label Write(SceneObject canvas, string text, float top, float width = 1000) =>
        canvas.Box("label", 0, top, width, 100).Add<Label>(label => label.Text = text);

    private static SceneObject NewCanvas() => new SceneObject("canvas").Add<Canvas>().Object;
}
