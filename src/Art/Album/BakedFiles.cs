namespace Art;

/// <summary>The files that heavy pictures are baked into.</summary>
internal static class BakedFiles
{
    private const int Quality = 96;

    public static string Folder => Path.Combine(Sources.Baked, "pictures");

    public static string NameOf(Picture picture) =>
        string.Concat(picture.Address.Select(sign => char.IsAsciiLetterOrDigit(sign) || sign is '-' or '_' ? sign : '.')) + ".webp";

    public static string PathOf(Picture picture) => Path.Combine(Folder, NameOf(picture));

    /// <summary>Null when there is no file, or one that does not fit the picture's measures.</summary>
    public static SKImage? Read(Picture picture)
    {
        if (!File.Exists(PathOf(picture))) return null;
        using var codec = SKCodec.Create(PathOf(picture));
        if (codec is null || codec.Info.Width != picture.PixelWidth || codec.Info.Height != picture.PixelHeight) return null;
        var alpha = codec.Info.IsOpaque ? SKAlphaType.Opaque : SKAlphaType.Premul;
        using var pixels = new SKBitmap(new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, alpha));
        if (codec.GetPixels(pixels.Info, pixels.GetPixels()) != SKCodecResult.Success) return null;
        pixels.SetImmutable();
        return SKImage.FromBitmap(pixels);
    }

    public static void Write(Picture picture, SKImage image)
    {
        using var pixels = image.PeekPixels();
        using var file = pixels.Encode(new SKWebpEncoderOptions(SKWebpEncoderCompression.Lossy, Quality))!;
        Replace(PathOf(picture), draft => File.WriteAllBytes(draft, file.AsSpan()));
    }

    /// <summary>Copies a file of a package to where the game looks for it.</summary>
    public static void Ship(string packaged, string shipped)
    {
        FileInfo source = new(Path.Combine(Sources.Packages, packaged)), target = new(shipped);
        if (!source.Exists) throw new ContentException($"{packaged} is missing from node_modules: run \"npm ci\"");
        if (!target.Exists || target.Length != source.Length) Replace(shipped, draft => source.CopyTo(draft));
    }

    /// <summary>Whoever reads the file meanwhile sees the old one or the new one, never a half.</summary>
    public static void Replace(string path, Action<string> write)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var draft = $"{path}.{Guid.NewGuid():N}.draft";
        write(draft);
        File.Move(draft, path, overwrite: true);
    }
}
