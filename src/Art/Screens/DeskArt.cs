namespace Art;

internal static class DeskArt
{
    public const float DeskTop = 1296;

    private const float Wide = 1200;

    /// <summary>The lamp-lit desk before the bottle: its glass foot, then oiled wood.</summary>
    public static void Desk(Stage s, (Tint Deep, Tint Bright) light)
    {
        Pen Edge(float drop) => new Pen(-240, DeskTop - 85 + drop).QuadTo(600, DeskTop + 85 + drop, Wide + 240, DeskTop - 85 + drop);
        SKPath Below(float drop) => Edge(drop).LineTo(Wide + 240, 2470).LineTo(-240, 2470).Close();
        SKPath Mat(float inset) => Shape.Rounded(new Pen(inset, DeskTop - 18 + inset * .9f).QuadTo(600, DeskTop + 48 + inset * .9f,
            Wide - inset, DeskTop - 18 + inset * .9f)
            .LineTo(Wide - inset, 2470).LineTo(inset, 2470).Close(), 26);

        // Thick glass: what lies behind is bent and brightened.
        s.Fill(Below(-26), Down((0, DeskTop - 60, Wide, 90), (0, light.Deep.Alpha(0)), (1, light.Bright.Alpha(.38f))));
        s.Line(Edge(-26), Palette.Glass200.Alpha(.55f), 2.5f);
        s.Line(Edge(-22), Palette.Glass200.Alpha(.20f), 8, 4, SKBlendMode.Plus);

        s.Shadow(Below(0), -10, 30, .7f);
        s.Wood(Below(0), "#6A4426", "#2A190E", 7, 4);
        s.Line(Edge(3), "#E0B47A".Fade(.75f), 3);

        // A writing mat let into the wood, tooled in gold.
        s.Line(Mat(22), Palette.Black.Alpha(.7f), 8, 4);
        s.Leather(Mat(24), seed: 6);
        s.Clip(Mat(24), () =>
        {
            // The world's light spills over the edge; the lamp warms the rest.
            s.Line(Mat(24), Palette.Black.Alpha(.8f), 26, 12);
            s.Glow(600, DeskTop - 10, 800, light.Deep.Mix(light.Bright, .57f), .42f, .36f);
            s.Glow(600, 2200, 820, "#FFB062", .16f, .6f);
        });
        s.Line(Mat(40), "#C99A4E".Fade(.55f), 3);
        s.Line(Mat(49), "#C99A4E".Fade(.35f), 1.5f);
    }
}
