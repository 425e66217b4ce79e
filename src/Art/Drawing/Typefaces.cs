/*
 * Ties each face to a file name in the baked fonts folder and to its place in the font package.
 * Setter opens fonts by the path from File, so the files must be there before a face is first
 * used; Ship passes both places to BakedFiles for that.
 */
namespace Art;

/// <summary>The typefaces of the game: only these weights are shipped.</summary>
internal static class Typefaces
{
    /// <summary>
    /// A new Face needs an entry here, or File throws for it.
    /// </summary>
    private static readonly Dictionary<Face, (string Shipped, string Package)> files = new()
    {
        [Face.Sans] = ("NotoSansSC-Regular.ttf", "noto-sans-sc/400Regular/NotoSansSC_400Regular.ttf"),
        [Face.SansMedium] = ("NotoSansSC-Medium.ttf", "noto-sans-sc/500Medium/NotoSansSC_500Medium.ttf"),
        [Face.SansBold] = ("NotoSansSC-Bold.ttf", "noto-sans-sc/700Bold/NotoSansSC_700Bold.ttf"),
        [Face.SansBlack] = ("NotoSansSC-Black.ttf", "noto-sans-sc/900Black/NotoSansSC_900Black.ttf"),
        [Face.Serif] = ("NotoSerifSC-Medium.ttf", "noto-serif-sc/500Medium/NotoSerifSC_500Medium.ttf"),
        [Face.SerifBlack] = ("NotoSerifSC-Black.ttf", "noto-serif-sc/900Black/NotoSerifSC_900Black.ttf"),
        [Face.Brush] = ("MaShanZheng-Regular.ttf", "ma-shan-zheng/400Regular/MaShanZheng_400Regular.ttf"),
    };

    private static string Folder => Path.Combine(Sources.Baked, "fonts");

    /// <summary>
    /// Only builds the path and does not look whether the file exists.
    /// </summary>
    public static string File(Face face) => Path.Combine(Folder, files[face].Shipped);

    /// <summary>Puts the typefaces where the game looks for them.</summary>
    public static void Ship()
    {
        foreach (var (face, (_, package)) in files) BakedFiles.Ship($"@expo-google-fonts/{package}", File(face));
    }
}
