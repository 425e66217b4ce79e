using System.Globalization;

namespace Art;

/// <summary>
/// A family of pictures. The album finds every class that derives from this one, so a new picture is one line:
/// <c>Add("shop/awning", 968, 170, (s, box) => s.Cork(Shape.Rect(box, 12))).Bleeds(30);</c>
/// </summary>
internal abstract class Shelf
{
    private readonly List<Picture> pictures = [];
    private readonly List<(string Prefix, Func<string, string, Picture> Make)> patterns = [];

    public IReadOnlyList<Picture> Pictures => pictures;

    /// <summary>The class's name without "Shelf".</summary>
    private string Kind => GetType().Name.Replace(nameof(Shelf), "");

    /// <summary>The picture of one of its patterns, if the address fits one.</summary>
    public Picture? Match(string address) => patterns
        .Where(pattern => address.StartsWith(pattern.Prefix, StringComparison.Ordinal))
        .Select(pattern => pattern.Make(address, address[pattern.Prefix.Length..]) with { Kind = Kind })
        .FirstOrDefault();

    protected static int Number(string digits) => int.Parse(digits, CultureInfo.InvariantCulture);

    protected Picture Add(string address, float width, float height, Action<Stage, Box> draw) => Add(address, (0, 0, width, height), draw);

    /// <summary>A piece of a whole screen, drawn in the screen's own coordinates.</summary>
    protected Picture Add(string address, Box place, Action<Stage, Box> draw) => Add(new Picture(address, place, draw));

    protected Picture Add(Picture picture)
    {
        picture.Kind = Kind;
        pictures.Add(picture);
        return picture;
    }

    /// <summary>
    /// Pictures whose address says what they show: <c>make</c> gets the address and what follows the prefix. The examples are
    /// listed.
    /// </summary>
    protected void AddPattern(string prefix, Func<string, string, Picture> make, params string[] examples)
    {
        patterns.Add((prefix, make));
        foreach (var example in examples) Add(make(prefix + example, example));
    }
}
