/*
 * Runs one command of the picture tools and turns its outcome into an exit code. Main wraps Run,
 * which matches the arguments and passes the work to Baker or ContactSheet; list and show choose
 * their pictures through Fitting.
 */
using System.Text.RegularExpressions;

namespace Art;

internal static class Program
{
    private const string Usage = """
        prepare               checks the recipes and puts typefaces, glyphs and the icon where the game looks for them
        bake                  the same, then draws the heavy pictures that are missing or stale
        list [PATTERN]        the addresses that fit a regular expression, with their places and sizes
        show PATTERN FILE     those pictures, or a whole shelf by its name, side by side in a PNG file
        """;

    private static int Main(string[] args)
    {
        // A ContentException counts even when other exceptions wrap it, as a static initialiser's
        // would; errors of another kind leave Main unhandled.
        try
        {
            return Run(args);
        }
        catch (Exception error) when (error.GetBaseException() is ContentException fault)
        {
            // The build recognises an error by this form.
            Console.Error.WriteLine($"Art : error ART001: {fault.Message}");
            return 1;
        }
    }

    private static int Run(string[] args)
    {
        switch (args)
        {
            case ["prepare"]:
                Baker.Prepare();
                return 0;
            case ["bake"]:
                Baker.Prepare();
                if (Baker.Bake() is > 0 and var count) Console.WriteLine($"Baked {count} pictures.");
                return 0;
            case ["list", .. var pattern]:
                foreach (var picture in Fitting(pattern.FirstOrDefault("")))
                    Console.WriteLine(Describe(picture));
                return 0;
            // A pattern that fits no picture fails this guard and falls to the usage text with
            // exit code 1, so ContactSheet is not called.
            case ["show", var pattern, var file] when Fitting(pattern) is [_, ..] pictures:
                ContactSheet.Write(pictures, file);
                return 0;
            default:
                Console.Error.WriteLine(Usage);
                return 1;
        }
    }

    private static string Describe(Picture picture) =>
        $"{picture.Address}  {picture.X},{picture.Y},{picture.Width:0},{picture.Height:0}{(picture.IsSliced ? "  sliced" : "")}";

    /// <summary>
    /// A shelf name must equal Kind exactly, case included, while the expression may match anywhere
    /// in an address unless anchored.
    /// </summary>
    private static Picture[] Fitting(string pattern) =>
        [.. Album.All.Where(picture => picture.Kind == pattern || Regex.IsMatch(picture.Address, pattern))];
}
