/*
 * Checks the corners and colors a label keeps for each character and lets callers change in place.
 * Such changes last from frame to frame until the text is laid out anew, ResetCharacters is called
 * or, for colors, the label gets a new color. The tests also cover zero-width spaces, finding
 * links by position and the scale of WorldText.
 */
namespace Engine.Tests.Text;

public sealed class CharacterTests : TextTests
{
    [Fact]
    public void Keep_what_was_done_to_them_until_they_are_laid_out_anew()
    {
        Label label = Write("一二");
        // Writes through to the label's own data; corner 0 starts out at the minimum of the
        // character's box.
        label.CornersOf(1)[0] += new Vector2(5, 0);
        label.ColorsOf(1)[2] = Color.Black;
        Game.Step();
        Assert.Equal(label.Characters[1].Box.Min + new Vector2(5, 0), label.CornersOf(1)[0]);
        Assert.Equal(Color.Black, label.ColorsOf(1)[2]);
        label.Text = "一三";
        Assert.Equal(label.Characters[1].Box.Min, label.CornersOf(1)[0]);
        Assert.Equal(Color.White, label.ColorsOf(1)[2]);
    }

    [Fact]
    public void Take_no_room_when_they_are_a_space_without_width() =>
        Assert.Equal(2 * Size, Write("一\u200B二").PreferredSize().X, 0.01f);

    [Fact]
    public void Go_back_when_asked()
    {
        Label label = Write("一二");
        label.CornersOf(0).Fill(Vector2.Zero);
        label.ResetCharacters();
        Assert.Equal(label.Characters[0].Box.Min, label.CornersOf(0)[0]);
    }

    [Fact]
    public void Take_a_new_color_of_their_label_and_stay_where_they_are()
    {
        Label label = Write("一<color=red>二");
        label.CornersOf(0)[0] = Vector2.One;
        label.ColorsOf(0).Fill(Color.Clear);
        label.Color = "#00FF0080";
        Assert.Equal("#00FF0080", label.ColorsOf(0)[0].ToHex());
        // A color tag keeps its red, green and blue, but the label's alpha of 80 applies to it as
        // well.
        Assert.Equal("#FF000080", label.ColorsOf(1)[0].ToHex());
        Assert.Equal(Vector2.One, label.CornersOf(0)[0]);
    }

    [Theory]
    [InlineData(1.5f, 0.5f, "burn")]
    [InlineData(0.5f, 0.5f, null)]
    [InlineData(0.5f, 1.5f, "burn")]
    [InlineData(1.5f, 1.5f, "heal")]
    [InlineData(9, 0.5f, null)]
    public void Tell_the_link_under_a_point(float x, float y, string? link)
    {
        // Two signs to a line give 火燃, 烧恢 and 复, so the burn link runs across a line break. The y
        // of a point counts lines down from the top.
        Label label = Write("火<link=burn>燃烧</link><link=\"heal\">恢复</link>", 2);
        Rect box = label.Rect.Local;
        Assert.Equal(link, label.LinkAt(new Vector2(box.X + x * Size, box.Top - y * Size)));
    }

    [Fact]
    public void Of_the_world_are_a_hundredth_as_large()
    {
        var text = new SceneObject("Damage").Add<WorldText>();
        text.Text = "一二";
        // Two signs of size 50 are 100 wide, which is 1 in the world. Half that width holds one
        // sign, hence two lines of 0.5 in the last assertion.
        text.Style = new TextStyle { Size = 50, LineHeight = 50 };
        text.Rect.Size = new Vector2(1, 1);
        Assert.Equal(new Rect(-0.5f, -0.25f, 1, 0.5f), text.TextBounds);
        Assert.Equal(new Vector2(1, 0.5f), text.PreferredSize());
        Assert.Equal(new Vector2(0.5f, 1), text.PreferredSize(0.5f));
    }
}
