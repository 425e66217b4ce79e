using System.Globalization;
using System.Reflection;
using System.Text.RegularExpressions;

namespace Art;

/// <summary>Every picture of the game by its address.</summary>
public static partial class Album
{
    private static readonly Lazy<Shelf>[] everyShelf =
    [
        .. typeof(Shelf).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(Shelf))).OrderBy(type => type.Name)
            .Select(type => new Lazy<Shelf>(() => (Shelf)Activator.CreateInstance(type)!)),
    ];

    // A shelf whose content file is damaged must not take away the pictures with which the game says so.
    private static readonly Lazy<Shelf[]> shelves = new(() => [.. everyShelf.Where(IsSound).Select(shelf => shelf.Value)]);

    private static readonly Lazy<Dictionary<string, Picture>> listed =
        new(() => shelves.Value.SelectMany(shelf => shelf.Pictures).ToDictionary(picture => picture.Address));

    /// <summary>All listed pictures, shelf by shelf; of a pattern only its examples. Fails when a shelf can't be read.</summary>
    public static IEnumerable<Picture> All => everyShelf.SelectMany(shelf => shelf.Value.Pictures);

    /// <summary>Null when nothing has that address. With "@540x148" behind it, the picture comes in that size.</summary>
    public static Picture? Find(string address)
    {
        if (listed.Value.TryGetValue(address, out var picture)) return picture;
        if (WithSize().Match(address) is { Success: true, Groups: var parts })
            return Find(parts[1].Value)?.Sized(address, Number(parts[2]), Number(parts[3]));
        try
        {
            picture = shelves.Value.Select(shelf => shelf.Match(address)).FirstOrDefault(match => match != null);
            return picture != null && picture.Glyphs.All(Glyph.Exists) ? picture : null;
        }
        catch (Exception error) when (error is FormatException or OverflowException)
        {
            return null;
        }
    }

    private static int Number(Group digits) => int.Parse(digits.ValueSpan, CultureInfo.InvariantCulture);

    private static bool IsSound(Lazy<Shelf> shelf)
    {
        try
        {
            return shelf.Value is not null;
        }
        catch (TargetInvocationException)
        {
            return false;
        }
    }

    [GeneratedRegex(@"^(.+)@([1-9]\d{0,3})x([1-9]\d{0,3})$")]
    private static partial Regex WithSize();
}
