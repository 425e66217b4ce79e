namespace Art;

/// <summary>The lands and their places as opaque pictures, and what stands before the enemy's feet.</summary>
internal sealed class BackdropsShelf : Shelf
{
    /// <summary>Wider than the screen, so that a shaking camera sees no edge; the cork board covers what lies below.</summary>
    private static readonly Box whole = new(-80, -85, 1360, 2400);

    public BackdropsShelf()
    {
        foreach (var land in Enum.GetValues<Land>())
            Add(Landscape.AddressOf(land), Landscape.W, Landscape.H, (s, _) => Backdrops.Scenery(s, land)).Heavy();
        foreach (var land in Enum.GetValues<Land>())
        {
            foreach (var place in Enum.GetValues<Place>())
                AddWhole($"BG_{land}_{place}", world => NearGround.WholeWorld(world, land, place));
            Add($"land/{land}/front", (40, 1070, 1120, 220), (s, _) => Backdrops.Foreground(s, land)).Heavy();
        }
        AddWhole("Background2DBase", world => Backdrops.EmptyBottle(world));
    }

    private void AddWhole(string address, Action<Stage> draw) => Add(address, whole, (s, box) =>
    {
        using var world = new Stage(Landscape.W, box.Bottom);
        draw(world);
        world.Gradient((0, 2240, world.W, box.Bottom - 2240), (0, Palette.Ink950.Alpha(0)), (.3f, Palette.Ink950));
        using var image = world.Snapshot();
        s.Fill(Shape.Rect(box), image.ToShader(SKShaderTileMode.Mirror, SKShaderTileMode.Mirror));
    }).Heavy();
}
