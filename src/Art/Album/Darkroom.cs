namespace Art;

/// <summary>Turns pictures into pixels, once for the whole process. Any thread may ask.</summary>
internal static class Darkroom
{
    /// <summary>Larger images are kept only while somebody shows them.</summary>
    private const int KeptPixels = 400_000;

    private static readonly Kept<string, Print> prints = new(_ => new Print());

    public static SKImage Develop(Picture picture)
    {
        var print = prints[picture.Address];
        lock (print)
        {
            if (print.Shown.TryGetTarget(out var image)) return image;
            image = picture.IsHeavy ? BakedFiles.Read(picture) ?? DrawAndKeep(picture) : picture.Render();
            print.Shown.SetTarget(image);
            if (image.Width * image.Height <= KeptPixels) print.Kept = image;
            return image;
        }
    }

    private static SKImage DrawAndKeep(Picture picture)
    {
        var image = picture.Render();
        try
        {
            BakedFiles.Write(picture, image);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // An installed game may not write beside itself; it draws the picture again at its next start.
        }
        return image;
    }

    private sealed class Print
    {
        public WeakReference<SKImage> Shown { get; } = new(null!);
        public SKImage? Kept { get; set; }
    }
}
