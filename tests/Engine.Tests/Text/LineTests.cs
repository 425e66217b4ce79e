/*
 * Checks how a label breaks, cuts, shrinks, aligns and measures its lines, with sizes counted in
 * signs of 40 units, which makes the expected numbers simple products. LinesOf shows the layout as
 * text with a bar between lines, including spaces and line feeds at their ends. VisibleLinesOf
 * leaves out hidden characters and so shows what overflow does.
 */
namespace Engine.Tests.Text;

public sealed class LineTests : TextTests
{
    /// <summary>
    /// Closing marks do not begin a line and opening ones do not end it; words, numbers and nobr
    /// text stay whole. A paragraph avoids a lone last sign if the line above can spare one: four
    /// signs at width 3 break as two and two. 五 stays alone at width 2, where taking 四 would strand
    /// 三. A space may hang over the edge. Where no break is allowed, as between commas, or the
    /// width is 0, lines break anyway.
    /// </summary>
    [Theory]
    [InlineData("一二三四五", 3, "一二三|四五")]
    [InlineData("一二三，四五", 3, "一二|三，|四五")]
    [InlineData("一二三四。", 3, "一二|三四。")]
    [InlineData("一二三四\n五六七八", 3, "一二|三四\n|五六|七八")]
    [InlineData("一二三）。四五", 3, "一二|三）。|四五")]
    [InlineData("一二（三四）", 3, "一二|（三|四）")]
    [InlineData("一二《三》四", 3, "一二|《三》|四")]
    [InlineData("一二 三四五", 2, "一二 |三四|五")]
    [InlineData("一二\n三四五", 3, "一二\n|三四五")]
    [InlineData("一\n\n二", 3, "一\n|\n|二")]
    [InlineData("一二abc三", 2.5f, "一二|abc|三")]
    [InlineData("一二1,000.5%", 5, "一二|1,000.5%")]
    [InlineData("一二×3", 2.4f, "一二|×3")]
    [InlineData("一二三<nobr>四五</nobr>", 4, "一二三|四五")]
    [InlineData("，，，，", 2, "，，|，，")]
    [InlineData("一二三四", 0, "一|二|三|四")]
    public void End_where_Chinese_allows_it(string text, float width, string lines) =>
        Assert.Equal(lines, LinesOf(Write(text, width)));

    [Fact]
    public void Go_on_without_end_when_they_are_not_wrapped()
    {
        Label label = Write("一二三四五", 2);
        label.Wrap = false;
        Assert.Equal("一二三四五", LinesOf(label));
    }

    /// <summary>
    /// The dots need room of their own: the last line that fits gives up 六 for them, and a single
    /// unwrapped line gives up 三.
    /// </summary>
    [Theory]
    [InlineData(TextOverflow.Show, true, "一二三|四五六|七八九")]
    [InlineData(TextOverflow.Cut, true, "一二三|四五六")]
    [InlineData(TextOverflow.Ellipsis, true, "一二三|四五…")]
    [InlineData(TextOverflow.Ellipsis, false, "一二…")]
    public void Without_room_are_shown_cut_or_end_in_dots(TextOverflow overflow, bool wrap, string seen)
    {
        Label label = Write("一二三四五六七八九", 3, 2);
        label.Wrap = wrap;
        label.Overflow = overflow;
        Assert.Equal(seen, VisibleLinesOf(label));
        // Twelve signs by eight lines hold the whole text, so what was cut or replaced by dots has
        // to come back.
        label.Rect.Size *= 4;
        Assert.Equal("一二三四五六七八九", VisibleLinesOf(label));
    }

    /// <summary>
    /// The box is 160 wide: five signs fit at 160 / 5 = 32, while twelve would need 13.3 and stop
    /// at the minimum of 20.
    /// </summary>
    [Theory]
    [InlineData("一二三四", 40)]
    [InlineData("一二三四五", 32)]
    [InlineData("一二三四五六七八九十一二", 20)]
    public void Shrink_to_their_box_but_not_below_the_smallest_size(string text, float size)
    {
        Label label = Write(text, 4, 1);
        label.Style = label.Style with { MinSize = 20 };
        label.Wrap = false;
        Assert.Equal(size, label.ShownSize);
        Assert.Equal(size, label.Characters[0].Box.Width, 0.01);
    }

    /// <summary>
    /// The box reaches from -100 to 100 both ways with y pointing up, and the text is 80 by 40. At
    /// the top left its lower left corner is therefore at -100 and 100 - 40 = 60.
    /// </summary>
    [Theory]
    [InlineData(TextAlign.Left, VerticalAlign.Top, -100, 60)]
    [InlineData(TextAlign.Center, VerticalAlign.Middle, -40, -20)]
    [InlineData(TextAlign.Right, VerticalAlign.Bottom, 20, -100)]
    public void Stand_where_they_are_aligned(TextAlign align, VerticalAlign vertical, float x, float y)
    {
        Label label = Write("一二", 5, 5);
        label.Align = align;
        label.VerticalAlign = vertical;
        Assert.Equal(new Rect(x, y, 2 * Size, Size), label.Lines[0].Box);
        Assert.Equal(label.Lines[0].Box, label.TextBounds);
    }

    /// <summary>
    /// Three signs leave half a sign of room, which is spread so that the third touches the edge.
    /// The last line keeps its natural width of two signs.
    /// </summary>
    [Fact]
    public void Reach_both_edges_when_justified_but_for_the_last()
    {
        Label label = Write("一二三四五", 3.5f);
        label.Align = TextAlign.Justified;
        Assert.Equal(label.Rect.Local.Right, label.Characters[2].Box.Right, 0.01);
        Assert.Equal(label.Rect.Local.X + 2 * Size, label.Characters[4].Box.Right, 0.01);
    }

    /// <summary>
    /// Measures a text other than the label's own. Line height grows with the size tag, so 200% and
    /// a plain line need 2 + 1 = 3, and two lines of 60 also make 3. A space at the end adds no
    /// width.
    /// </summary>
    [Theory]
    [InlineData("", 100, 0, 0)]
    [InlineData("一二三", 100, 3, 1)]
    [InlineData("一二三四五", 3, 3, 2)]
    [InlineData("一<size=200%>二</size>\n三", 100, 3, 3)]
    [InlineData("<line-height=60px>一\n二</line-height>", 100, 1, 3)]
    [InlineData("一 ", 100, 1, 1)]
    public void Tell_the_room_they_need(string text, float width, float signs, float lines)
    {
        Label label = Write("", 1);
        Assert.Equal(new Vector2(signs, lines) * Size, label.PreferredSize(text, width * Size));
    }

    [Fact]
    public void Need_more_room_with_spacing_and_margins()
    {
        Label label = Write("一二\n三四");
        label.Style = label.Style with { CharacterSpacing = 10, LineSpacing = 20, ParagraphSpacing = 5 };
        label.Margins = new Edges(1, 2, 3, 4);
        // Spacing counts in hundredths of the size. One gap between two signs adds 4 to the width;
        // the line break adds 8 + 2 to the height. The margins add 1 + 3 across and 2 + 4 down.
        Assert.Equal(new Vector2(2.1f * Size + 4, 2.25f * Size + 6), label.PreferredSize());
    }

    [Fact]
    public void Grow_what_is_fitted_around_them()
    {
        Label label = Write("一");
        label.Object.Add<SizeFitter>(fitter => fitter.Horizontal = fitter.Vertical = FitMode.PreferredSize);
        Game.Step();
        Assert.Equal(new Vector2(Size), label.Rect.Size);
        // The box is now one sign wide, and the new text must widen it instead of wrapping inside
        // it.
        label.Text = "一二\n三";
        Game.Step();
        Assert.Equal(new Vector2(2 * Size), label.Rect.Size);
    }

    private static string LinesOf(Label label)
    {
        var lines = new List<string>();
        foreach (TextLine line in label.Lines)
            lines.Add(Read(label.Characters[line.Start..line.End]));
        return string.Join('|', lines);
    }

    private static string VisibleLinesOf(Label label)
    {
        var seen = new List<TextCharacter>();
        foreach (TextCharacter character in label.Characters)
        {
            if (character.IsVisible)
                seen.Add(character);
        }
        return string.Join('|', seen.GroupBy(one => one.Line).Select(line => Read(line.ToArray())));
    }
}
