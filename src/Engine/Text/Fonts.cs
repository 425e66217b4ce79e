/*
 * Opens typefaces from the font folder and joins them into chains for labels. Chain looks in its
 * cache first; otherwise Create picks the main face, a bolder relative if asked, and leaves the
 * others to a callback. Faces are cached by name and shared between chains, so a typeface is
 * opened once per name and game.
 */
namespace Engine;

/// <summary>The typefaces of the game. Their names are those of their files, such as "NotoSansSC-Bold".</summary>
internal sealed class Fonts
{
    private const int BoldWeight = 700;

    private static readonly GameLocal<Fonts> current = new(() => new Fonts());

    private readonly Dictionary<string, FontFace> faces = [];
    private readonly Dictionary<(string, string, bool), FontChain> chains = [];
    private readonly string[] files = FindFiles();

    private Fonts()
    {
        if (files.Length == 0)
            Log.Warning("[Fonts] The game's typefaces are missing; text is shown in one of this machine");
    }

    public static Fonts Current => current.Value;

    public int LoadedCount => faces.Count;

    /// <summary>The faces for text in a font: its own, the fallback's, then any that has a sign.</summary>
    public FontChain Chain(string font, string fallback, bool isBold)
    {
        if (!chains.TryGetValue((font, fallback, isBold), out FontChain? chain))
            chains[(font, fallback, isBold)] = chain = Create(font, fallback, isBold);
        return chain;
    }

    private FontChain Create(string font, string fallback, bool isBold)
    {
        FontFace face = Face(font);
        FontFace? bolder = isBold && face.Weight < BoldWeight ? Bolder(face) : face;
        // Bolder is null only when bold was asked for, the face is lighter than 700 and its family
        // has no bold file; then the chain thickens the letters of the plain face instead.
        return new FontChain(bolder ?? face, isThickened: bolder is null, () => Others(fallback));
    }

    private FontFace Face(string name)
    {
        if (!faces.TryGetValue(name, out FontFace? face))
            faces[name] = face = new FontFace(name, Open(name));
        return face;
    }

    private SKTypeface Open(string name)
    {
        if (files.Length == 0)
            return SKTypeface.Default;
        string? file = files.FirstOrDefault(file => NameOf(file) == name);
        if (file is null)
            Log.Warning($"[Fonts] There is no typeface \"{name}\"");
        // An unknown name gets the first file, yet Face caches it under the name asked for, so the
        // warning comes once per name.
        return SKTypeface.FromFile(file ?? files[0]) ?? SKTypeface.Default;
    }

    // The lightest bold face of the same family.
    private FontFace? Bolder(FontFace face)
    {
        // "NotoSansSC-Bold" gives "NotoSansSC-"; the hyphen keeps out families whose names merely
        // begin alike.
        string family = face.Name.Split('-')[0] + "-";
        return files.Select(NameOf).Where(name => name.StartsWith(family)).Select(Face)
            .Where(other => other.Weight >= BoldWeight).MinBy(other => other.Weight);
    }

    /// <summary>
    /// True sorts before false, so the fallback leads and the rest keep their file order. Select is
    /// lazy: a face is opened only when the search for a sign gets that far.
    /// </summary>
    private IEnumerable<FontFace> Others(string fallback) =>
        files.Select(NameOf).OrderByDescending(name => name == fallback).Select(Face);

    private static string NameOf(string file) => Path.GetFileNameWithoutExtension(file);

    // A published build carries them beside the program, a clone among its baked pictures.
    private static string[] FindFiles() =>
        new[] { "art/fonts", "../../../art/fonts" }
            .Select(place => Path.Combine(AppContext.BaseDirectory, place))
            .Where(Directory.Exists)
            .Select(folder => Directory.GetFiles(folder, "*.ttf").Order(StringComparer.Ordinal).ToArray())
            .FirstOrDefault([]);
}
