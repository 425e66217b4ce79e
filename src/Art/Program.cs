using System.Text.RegularExpressions;

namespace Art;

internal static class Program
{
    private const string Usage = """
        bake                  draws the heavy pictures that are missing or stale, and puts typefaces and glyphs beside them
        list [PATTERN]        the addresses that fit a regular expression, with their places and sizes
        show PATTERN FILE     those pictures, or a whole shelf by its name, side by side in a PNG file
        """;

    private static int Main(string[] args)
    {
        switch (args)
        {
            case ["bake"]:
                Typefaces.Ship();
                return 0;
            case ["list", .. var pattern]:
                foreach (var picture in Fitting(pattern.FirstOrDefault("")))
                    Console.WriteLine($"{picture.Address}  {picture.X},{picture.Y},{picture.Width:0},{picture.Height:0}{(picture.IsSliced ? "  sliced" : "")}");
                return 0;
            case ["show", var pattern, var file] when Fitting(pattern) is [_, ..] pictures:
                ContactSheet.Write(pictures, file);
                return 0;
            default:
                Console.Error.WriteLine(Usage);
                return 1;
        }
    }

    private static Picture[] Fitting(string pattern) =>
        [.. Album.All.Where(picture => picture.Kind == pattern || Regex.IsMatch(picture.Address, pattern))];
}
