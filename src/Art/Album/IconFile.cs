namespace Art;

/// <summary>The game's emblem in the sizes that desktops ask for: the build puts it into the exe, a window elsewhere reads it.</summary>
public static class IconFile
{
    private const int HeaderBytes = 6, EntryBytes = 16;

    private static readonly int[] sizes = [16, 24, 32, 48, 64, 256];

    private static string Place => Path.Combine(Sources.Baked, "icon.ico");

    /// <summary>The largest size, as red, green, blue and alpha that is not multiplied in. Null when the file is missing.</summary>
    public static SKBitmap? Read()
    {
        using var codec = SKCodec.Create(Place);
        if (codec is null) return null;
        return SKBitmap.Decode(codec, codec.Info.WithColorType(SKColorType.Rgba8888).WithAlphaType(SKAlphaType.Unpremul));
    }

    internal static void Write() => BakedFiles.Replace(Place, draft =>
    {
        byte[][] images = [.. sizes.Select(Png)];
        using var file = new BinaryWriter(File.Create(draft));
        file.Write([0, 0, 1, 0, (byte)sizes.Length, 0]);
        var offset = HeaderBytes + EntryBytes * sizes.Length;
        foreach (var (size, image) in sizes.Zip(images))
        {
            // Width and height, where 0 stands for 256; no palette; one plane of 32 bits.
            file.Write([(byte)size, (byte)size, 0, 0, 1, 0, 32, 0]);
            file.Write(image.Length);
            file.Write(offset);
            offset += image.Length;
        }
        foreach (var image in images) file.Write(image);
    });

    private static byte[] Png(int size)
    {
        using var image = Album.Find($"start/emblem@{size}x{size}")!.Render();
        using var png = image.Encode();
        return png.ToArray();
    }
}
