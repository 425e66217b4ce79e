/*
 * Lays the pictures out row by row in equal cells, each scaled to fit above its address, and
 * writes the sheet as a PNG.
 */
namespace Art;

/// <summary>Many pictures side by side in one file, for whoever works on them. They are drawn anew, never read from a baked file.</summary>
internal static class ContactSheet
{
    private const float Wide = 1800, Caption = 22;

    public static void Write(IReadOnlyList<Picture> pictures, string file)
    {
        // Average throws on an empty list, so at least one picture is needed.
        var tallness = Math.Clamp(pictures.Average(picture => picture.Height / picture.Width), .4f, 2.2f);
        // Twelve square pictures give the root of 15.6, rounded up to 4 columns, hence 3 rows of
        // cells 450 wide.
        var columns = (int)MathF.Ceiling(MathF.Sqrt(pictures.Count * tallness * 1.3f));
        columns = Math.Min(columns, pictures.Count);
        float width = Wide / columns, height = MathF.Min(width * tallness, 1400) + Caption;
        using var sheet = new Stage(Wide, height * MathF.Ceiling(pictures.Count / (float)columns));
        sheet.Fill(Shape.Rect(sheet.All), "#333C46");
        foreach (var (i, picture) in pictures.Index())
        {
            var cell = new Box(i % columns * width, i / columns * height, width, height - Caption);
            using var image = picture.Render();
            var zoom = MathF.Min(1.5f, MathF.Min((cell.W - 6) / image.Width, cell.H / image.Height));
            sheet.Image(image, Box.Around(cell.Cx, cell.Cy, image.Width * zoom, image.Height * zoom));
            // The text box is as wide as the sheet; the clip keeps a long address out of the next
            // cell.
            sheet.Clip(Shape.Rect((cell.X, cell.Bottom, cell.W - 4, Caption)), () =>
                sheet.Text(picture.Address, (cell.X + 4, cell.Bottom, Wide, Caption), Style.Label.At(14), Align.Left));
        }
        using var all = sheet.Snapshot();
        using var png = all.Encode();
        File.WriteAllBytes(file, png.AsSpan());
    }
}
