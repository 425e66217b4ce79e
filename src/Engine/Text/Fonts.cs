namespace Engine;

/// <summary>The typefaces of the game by the names of their files.</summary>
internal sealed class Fonts
{
    private static readonly GameLocal<Fonts> current = new(() => new Fonts());

    private readonly Dictionary<string, FontFace> faces = [];
    private readonly string? folder = FindFolder();

    public static Fonts Current => current.Value;

    public FontFace this[string name]
    {
        get
        {
            if (!faces.TryGetValue(name, out FontFace? face))
                faces[name] = face = new FontFace(name, Open(name));
            return face;
        }
    }

    private SKTypeface Open(string name)
    {
        if (folder is not null && SKTypeface.FromFile(Path.Combine(folder, name + ".ttf")) is { } found)
            return found;
        Log.Warning($"[Fonts] There is no typeface \"{name}\"");
        return SKTypeface.Default;
    }

    // A published build carries them beside the program, a clone in the folder of baked pictures.
    private static string? FindFolder() =>
        new[] { "art/fonts", "../../../art/fonts" }
            .Select(place => Path.Combine(AppContext.BaseDirectory, place))
            .FirstOrDefault(Directory.Exists);
}
