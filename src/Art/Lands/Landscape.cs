namespace Art;

/// <summary>The lands from the sky to the enemy's feet: what backdrops, events, cards and doors are drawn upon.</summary>
internal static class Landscape
{
    public const float W = 1200, H = 1400;

    public static string AddressOf(Land land) => $"land/{land}";

    public static SKImage Of(Land land) => Album.Find(AddressOf(land))!.Image();
}
