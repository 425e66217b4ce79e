/*
 * Checks the pictures that the album draws from addresses and recipes. The first tests go through
 * the album itself: what an address draws, how large it is, and which addresses are refused. The
 * others compare two ways of painting a figure, read the messages of wrong content, and look at
 * the written icon and the paths of baked files. Pixels are read straight from image memory, so
 * the image has to stay alive for as long as a span is in use.
 */
using System.Collections.Concurrent;
using System.Text.Json;

namespace Art.Tests;

public sealed class AlbumTests
{
    public static TheoryData<string> Kinds => new(Album.All.Select(picture => picture.Kind).Distinct());

    [Theory]
    [MemberData(nameof(Kinds))]
    public void Every_address_gives_a_picture_of_its_size_that_shows_something(string kind)
    {
        var faulty = new ConcurrentBag<string>();
        // The pictures are drawn on several threads, hence the concurrent bag. Asserting after the
        // loop names the faulty addresses together instead of stopping at the first.
        Parallel.ForEach(Album.All.Where(picture => picture.Kind == kind), picture =>
        {
            var image = picture.Image();
            using var view = image.PeekPixels();
            var pixels = view.GetPixelSpan<uint>();
            // IndexOfAnyExcept gives -1 when all pixels equal the first, so a picture in one flat
            // colour is faulty too, not just an empty one.
            if (pixels.IndexOfAnyExcept(pixels[0]) < 0 || (image.Width, image.Height) != (picture.PixelWidth, picture.PixelHeight))
                faulty.Add(picture.Address);
            GC.KeepAlive(image);
        });
        Assert.Empty(faulty);
    }

    /// <summary>
    /// The size asked for need not be the size given: icon_ex2@200x300 comes out as 200 by 200. An
    /// address without a size, such as mark/Red/used/123, still has one, here 154 by 154.
    /// </summary>
    [Theory]
    [InlineData("ui/button/brass@540x148", 540, 148)]
    [InlineData("icon_ex2@200x300", 200, 200)]
    [InlineData("coin/ankh #F6DC9A@50x50", 50, 50)]
    [InlineData("EnemyHead-810001@140x140", 140, 140)]
    [InlineData("mark/Red/used/123", 154, 154)]
    [InlineData("figure/810003/bear-head/Blue", 440, 440)]
    [InlineData("figure/tentacle/Red", 150, 150)]
    public void An_address_may_say_what_it_shows_and_how_large(string address, float width, float height)
    {
        var picture = Album.Find(address)!;
        Assert.Equal((address, width, height), (picture.Address, picture.Width, picture.Height));
        Assert.Equal(picture.PixelWidth, picture.Image().Width);
    }

    [Theory]
    [InlineData("")]
    [InlineData("nothing@10x10")]
    [InlineData("ui/card@0x0")]
    [InlineData("ui/bar/fill/red")]
    [InlineData("ui/card/red")]
    [InlineData("coin/no-such-glyph #FFFFFF")]
    [InlineData("mark/Red/many")]
    [InlineData("item/1")]
    [InlineData("figure/1")]
    [InlineData("figure/810001/Green")]
    public void A_wrong_address_finds_nothing(string address) => Assert.Null(Album.Find(address));

    [Theory]
    [InlineData(MarkColor.Red)]
    [InlineData(MarkColor.Blue)]
    internal void A_figure_mixed_from_its_sheets_looks_like_one_painted_in_that_colour(MarkColor colour)
    {
        var unit = new Unit("imp #C9B8F0 #5A4E8C");
        using var painted = new Figure(unit.Motif, 200).Paint(colour.Live());
        var body = new Body("test", unit, 200);
        body.Sheets.IsHeavy = false;
        using var mixed = body.Lit("test", colour).Render();

        // The feet fade, so only the upper half is the same.
        var differences = Bytes(painted).Zip(Bytes(mixed), (a, b) => Math.Abs(a - b)).Take(painted.Info.BytesSize / 2);
        // The limit is on the average, so single bytes may differ by more than 1.5 as long as the
        // upper half agrees as a whole.
        Assert.InRange(differences.Average(), 0, 1.5);
    }

    [Fact]
    public void A_missing_glyph_is_one_line_that_names_the_picture()
    {
        var fault = Assert.Throws<ContentException>(() => Baker.Check([Icons.Tile("icon_buff_7", "no-such-glyph #FFFFFF")]));
        Assert.Equal("icon_buff_7: there is no glyph named no-such-glyph", fault.Message);
    }

    [Theory]
    [InlineData("""{ "id": 7 }""", "items/bags.json: 7 has no \"art\"")]
    [InlineData("""{ "id": 7, "art": "ankh gold" }""", "items/bags.json: 7 has a wrong \"art\"")]
    public void A_wrong_recipe_is_one_line_that_names_the_entry(string json, string line)
    {
        // Built outside the assertion, so it is the reading of Motif that has to throw. StartsWith
        // lets the message go on after the tested part.
        var entry = new Entry("items/bags.json", JsonDocument.Parse(json).RootElement);
        Assert.StartsWith(line, Assert.Throws<ContentException>(() => entry.Motif).Message);
    }

    [Fact]
    public void The_icon_that_the_build_wrote_is_read_in_its_largest_size_on_a_clear_ground()
    {
        using var icon = IconFile.Read()!;

        Assert.Equal((256, 256), (icon.Width, icon.Height));
        Assert.Equal((0, 255), (icon.GetPixel(0, 0).Alpha, icon.GetPixel(128, 128).Alpha));
    }

    [Fact]
    public void No_two_pictures_are_baked_into_one_file()
    {
        // Case is ignored because two paths that differ in case alone are one file on some file
        // systems.
        string[] files = [.. Album.All.Where(picture => picture.IsHeavy).Select(BakedFiles.PathOf)];
        Assert.Equal(files.Length, files.Distinct(StringComparer.OrdinalIgnoreCase).Count());
    }

    private static byte[] Bytes(SKImage image)
    {
        using var pixels = image.PeekPixels();
        // Copied while the image lives, so the caller may dispose of the image and keep the bytes.
        var bytes = pixels.GetPixelSpan().ToArray();
        GC.KeepAlive(image);
        return bytes;
    }
}
