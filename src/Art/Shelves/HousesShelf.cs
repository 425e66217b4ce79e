/*
 * Adds the interiors of the town's houses as bands of equal width, then the rows, stand, slip and
 * chapter strips used with them. AddBand gives each interior its place and hands the scene to
 * HouseBands.Band, which draws it.
 */
namespace Art;

/// <summary>The town's houses from inside, and the rule book.</summary>
internal sealed class HousesShelf : Shelf
{
    public HousesShelf()
    {
        AddBand("house/kitchen", 250, HouseBands.Kitchen);
        AddBand("house/shop", 170, HouseBands.Shop);
        AddBand("house/smithy", 170, HouseBands.Smithy);
        AddBand("house/cellar", 170, HouseBands.Cellar);
        AddBand("house/bottles", 170, HouseBands.Bottles);
        AddBand("house/censer", 170, HouseBands.Censer);
        Add("house/row", 540, 254, HouseBands.Row).Sliced(34).Bleeds(2);
        Add("house/stand", 400, 270, HouseBands.ArmourStand).Bleeds(30);
        Add("house/slip", 236, 84, HouseBands.Slip).Bleeds(40);
        Add("house/chapter", 200, 112, (s, box) => HouseBands.ChapterStrip(s, box, Palette.Ink800)).Sliced(24);
        // An open chapter is the same strip on a lighter ground, equal in size and slices.
        Add("house/chapter/open", 200, 112, (s, box) => HouseBands.ChapterStrip(s, box, Palette.Ink700.Lighten(.06f))).Sliced(24);
    }

    /// <summary>
    /// A house chooses only its height. Left, top and width are fixed, from 27 to 1173, which
    /// leaves 27 on each side of a screen 1200 wide.
    /// </summary>
    private void AddBand(string address, float height, Action<Stage, Box> scene) =>
        Add(address, (27, 63, 1146, height), (s, box) => HouseBands.Band(s, box, scene)).Heavy();
}
