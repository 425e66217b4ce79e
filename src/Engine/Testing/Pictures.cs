namespace Engine.Testing;

/// <summary>Keeping and judging pictures of the screen.</summary>
public static class Pictures
{
    public static void SavePng(this SKImage picture, string file)
    {
        if (Path.GetDirectoryName(Path.GetFullPath(file)) is { } folder)
            Directory.CreateDirectory(folder);
        using SKData png = picture.Encode(SKEncodedImageFormat.Png, 100);
        using FileStream stream = File.Create(file);
        png.SaveTo(stream);
    }

    /// <summary>True when all of it has one colour: nothing was drawn.</summary>
    public static bool IsBlank(this SKImage picture)
    {
        using SKBitmap pixels = SKBitmap.FromImage(picture);
        ReadOnlySpan<int> colors = System.Runtime.InteropServices.MemoryMarshal.Cast<byte, int>(pixels.GetPixelSpan());
        return colors.IndexOfAnyExcept(colors[0]) < 0;
    }
}
