using System.Runtime.CompilerServices;

namespace Art;

/// <summary>Turns pictures into pixels, once for the whole process. Any thread may ask.</summary>
internal static class Darkroom
{
    private static readonly Kept<string, Print> prints = new(_ => new Print());
    private static readonly ConditionalWeakTable<SKImage, Weight> weights = [];

    public static SKImage Develop(Picture picture)
    {
        var print = prints[picture.Address];
        lock (print)
        {
            if (print.Shown.TryGetTarget(out var image)) return image;
            image = picture.IsHeavy ? BakedFiles.Read(picture) ?? DrawAndKeep(picture) : picture.Render();
            print.Shown.SetTarget(image);
            if (image.Width * image.Height <= Picture.LargePixels && !picture.IsPassing) print.Kept = image;
            else weights.Add(image, new Weight(image.Info.BytesSize));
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

    /// <summary>Tells the garbage collector of an image's pixels, which lie outside its heap, for as long as the image lives.</summary>
    private sealed class Weight
    {
        private readonly long bytes;

        public Weight(long bytes) => GC.AddMemoryPressure(this.bytes = bytes);

        ~Weight() => GC.RemoveMemoryPressure(bytes);
    }

    private sealed class Print
    {
        public WeakReference<SKImage> Shown { get; } = new(null!);
        public SKImage? Kept { get; set; }
    }
}
