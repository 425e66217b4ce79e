/*
 * Checks how labels read tags: which signs remain, what the tags do to color, size and height, and
 * what happens to tags that mean nothing. Problems are looked for as log lines that start with
 * "[Label]", so the tests depend on that prefix.
 */
namespace Engine.Tests.Text;

public sealed class TagTests : TextTests
{
    /// <summary>
    /// A "&lt;" that begins no tag stays in the text, and both br and a Windows line end become one
    /// line feed.
    /// </summary>
    [Theory]
    [InlineData("<color=#FF4242>火</color>焰<b><i>!</i></b>", "火焰!")]
    [InlineData("<size=150%><voffset=-6px>大</voffset></size><align=\"center\">中", "大中")]
    [InlineData("一<br>二\r\n三", "一\n二\n三")]
    [InlineData("3<5，a < b，<3", "3<5，a < b，<3")]
    [InlineData("<link=\"item:210001\">球</link><nobr>-1</nobr>", "球-1")]
    public void Are_not_part_of_the_text(string text, string shown)
    {
        Assert.Equal(shown, Read(Write(text).Characters));
        Game.Step();
        Assert.DoesNotContain(Game.Lines, line => line.Text.StartsWith("[Label]"));
    }

    /// <summary>
    /// A row gives one report even where an unknown tag is both opened and closed. A tag that is
    /// never finished loses its own signs but not the letter that follows.
    /// </summary>
    [Theory]
    [InlineData("<wobble=3>火</wobble>", "火")]
    [InlineData("火</color>", "火")]
    [InlineData("<color=#12>火</color>", "火")]
    [InlineData("<size=big>火</size>", "火")]
    [InlineData("<sprite name=\"Heat\">火", "火")]
    [InlineData("火<color=#57DA", "火")]
    [InlineData("火<color=#57DA82焰", "火焰")]
    public void Are_dropped_and_reported_once_when_they_mean_nothing(string text, string shown)
    {
        Label label = Write(text);
        Assert.Equal(shown, Read(label.Characters));
        // A new width has the text laid out again, which must not repeat the report.
        label.Rect.Width = 300;
        Assert.Equal(shown, Read(label.Characters));
        Assert.Single(Game.Lines, line => line.Text.StartsWith("[Label]"));
    }

    [Fact]
    public void Are_shown_when_a_label_takes_text_as_it_is()
    {
        Label label = Write("<b>我</b>");
        label.RichText = false;
        Assert.Equal("<b>我</b>", Read(label.Characters));
    }

    /// <summary>
    /// Closing a color returns to the one around it. Tags may overlap: closing b leaves a color
    /// opened inside it in force, and the reverse.
    /// </summary>
    [Theory]
    [InlineData("<color=#FF4242>火", "#FF4242FF")]
    [InlineData("<color=#FF424280>火", "#FF424280")]
    [InlineData("<color=yellow>火", "#FFFF00FF")]
    [InlineData("<color=red><color=blue></color>火", "#FF0000FF")]
    [InlineData("<color=red><b></color>火</b>", "#FFFFFFFF")]
    [InlineData("<b><color=red></b>火</color>", "#FF0000FF")]
    public void Color_what_is_inside(string text, string color) =>
        Assert.Equal(color, Write(text).ColorsOf(0)[0].ToHex());

    /// <summary>
    /// Percent and em count from the label's size of 40, "+" adds to it, and a bare number replaces
    /// it.
    /// </summary>
    [Theory]
    [InlineData("<size=150%>火", 60, 0)]
    [InlineData("<size=50>火", 50, 0)]
    [InlineData("<size=+10px>火", 50, 0)]
    [InlineData("<size=0.5em>火", 20, 0)]
    [InlineData("<voffset=-6px>火", 40, -6)]
    public void Size_and_lift_letters(string text, float size, float lift)
    {
        Label label = Write(text);
        // Comparing with an unlifted letter of the same size leaves the offset as the one
        // difference.
        Label plain = Write($"<size={size}px>火</size>");
        Assert.Equal(size, label.Characters[0].Box.Height, 0.01);
        Assert.Equal(lift, label.Characters[0].Box.Y - plain.Characters[0].Box.Y, 0.01);
    }

    [Fact]
    public void Put_pictures_among_letters()
    {
        Label label = Write("热度<sprite index=0>+<sprite name=\"Wide\">");
        label.Sprites = [new Sprite("Heat", 64, 64, _ => { }), new Sprite("Wide", 128, 64, _ => { })];
        // Each picture counts as one character: two signs, a picture, a plus and a picture.
        // Pictures are as high as the letters, so one of 128 by 64 is two signs wide.
        Assert.Equal(5, label.Characters.Length);
        Assert.Equal(Size, label.Characters[2].Box.Width);
        Assert.Equal(2 * Size, label.Characters[4].Box.Width);
    }
}
