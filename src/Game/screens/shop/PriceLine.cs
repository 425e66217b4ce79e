/*
 * Lays out pictures and texts in one centred row, in the order in which they are added, so callers
 * must add them as they should be read.
 */
namespace Game;

/// <summary>Fills a centred line with pictures and amounts, from the left.</summary>
public sealed class PriceLine(SceneObject parent, Zone zone)
{
    public static string CrystalPicture => $"item/{Currencies.CrystalOid}";

    private readonly SceneObject line = parent.Box("Price", zone).Add<HorizontalLayout>(row =>
    {
        row.ChildAlignment = Alignment.MiddleCenter;
        row.Spacing = 10;
        row.ControlsWidth = true;
    }).Object;

    public Label Words(string text, Lettering lettering) => line.Label("Text", (0, 0, 100, 64), lettering.OnOneLine, text);

    public Image Icon(string address, float size)
    {
        SceneObject place = line.Box("Icon", (0, 0, size, size));
        // The row controls the widths of its children, so the picture asks for a minimum to keep
        // its size.
        place.Add<LayoutElement>(element => element.MinWidth = size);
        return place.Picture("Picture", Zone.Whole, address);
    }

    /// <returns>The label for the number after the picture.</returns>
    public Label Amount(string address, float size, Lettering lettering, string text = "")
    {
        // The picture goes in first, which puts it left of its number.
        Icon(address, size);
        return Words(text, lettering);
    }
}
