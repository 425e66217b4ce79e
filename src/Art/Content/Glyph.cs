using System.Text.Json;
using System.Text.RegularExpressions;

namespace Art;

/// <summary>Silhouettes by name, each in a box of 512.</summary>
internal static partial class Glyph
{
    public const float Size = 512;
    public const string Package = "@iconify-json/game-icons/icons.json";

    private static readonly Lazy<Dictionary<string, ReadOnlyMemory<byte>>> icons = new(() => Index(File.ReadAllBytes(Shipped)));
    private static readonly Kept<string, SKPath> outlines = new(Trace);

    public static string Shipped => Path.Combine(Sources.Baked, "glyphs.json");

    public static bool Exists(string name) => name.Split('+').All(icons.Value.ContainsKey);

    /// <summary>"totem-head+crown" sets a crown on a head.</summary>
    public static SKPath Outline(string name) => outlines[name];

    private static SKPath Trace(string name)
    {
        if (name.Split('+') is [var head, var hat])
            return new Pen().Add(In(head, new Box(76, 142, 360, 360), true)).Add(Plain(In(hat, new Box(131, 6, 250, 160), true), 36));
        return icons.Value.TryGetValue(name, out var icon)
            ? CloseUps.Finish(name, SKPath.ParseSvgPathData(Data().Match(BodyOf(icon)).Groups[1].Value))
            : throw new ArgumentException($"there is no glyph named {name}");
    }

    // A document of the whole file would borrow a table as large as the file, and its pool would keep that for a minute.
    private static Dictionary<string, ReadOnlyMemory<byte>> Index(byte[] file)
    {
        Dictionary<string, ReadOnlyMemory<byte>> found = [];
        var reader = new Utf8JsonReader(file);
        reader.Read();
        while (reader.Read() && !reader.ValueTextEquals("icons"))
            reader.Skip();
        reader.Read();
        while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
        {
            var name = reader.GetString()!;
            var start = (int)reader.BytesConsumed;
            reader.Skip();
            found[name] = file.AsMemory(start..(int)reader.BytesConsumed);
        }
        return found;
    }

    private static string BodyOf(ReadOnlyMemory<byte> icon) => JsonElement.Parse(icon.Span).GetProperty("body").GetString()!;

    /// <summary>The place of the drawing in its box of 512.</summary>
    public static SKRect Bounds(string name) => Outline(name).TightBounds;

    // Without jewels and holes: on a head they would look like a second pair of eyes.
    private static SKPath Plain(SKPath path, float size)
    {
        var plain = new Pen();
        foreach (var outline in path.ToSvgPathData().Split('M', StringSplitOptions.RemoveEmptyEntries))
        {
            var part = SKPath.ParseSvgPathData("M" + outline);
            if (MathF.Max(part.TightBounds.Width, part.TightBounds.Height) > size) plain.Add(part);
        }
        return plain;
    }

    /// <summary>The glyph scaled into a box, by its own outline when tight.</summary>
    public static SKPath In(string name, Box box, bool tight = false)
    {
        var source = Outline(name);
        var from = tight ? source.TightBounds : new SKRect(0, 0, Size, Size);
        var k = Math.Min(box.W / from.Width, box.H / from.Height);
        return source.By(SKMatrix.CreateTranslation(-from.MidX, -from.MidY)
            .PostConcat(SKMatrix.CreateScale(k, k))
            .PostConcat(SKMatrix.CreateTranslation(box.Cx, box.Cy)));
    }

    /// <summary>The middle of the box of a glyph that stands on a line, in a width.</summary>
    public static float Middle(string name, float foot, float width) => foot + width / 2 - width * Bounds(name).Bottom / Size;

    /// <summary>The glyph by its foot and height.</summary>
    public static SKPath Standing(string name, float x, float foot, float height)
    {
        var b = Bounds(name);
        var k = height / b.Height;
        return In(name, new Box(x - b.MidX * k, foot - b.Bottom * k, Size * k, Size * k));
    }

    [GeneratedRegex(" d=\"([^\"]+)\"")]
    private static partial Regex Data();
}
