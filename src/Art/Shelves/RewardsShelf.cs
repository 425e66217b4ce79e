namespace Art;

/// <summary>What lies before the gate of a finished room. The layers of a bell hang at the middle of its foot.</summary>
internal sealed class RewardsShelf : Shelf
{
    private const float Foot = 370, High = 440;

    public RewardsShelf()
    {
        AddLayer("reward/slab", RewardArt.Slab).Heavy();
        AddLayer("reward/inside", RewardArt.Inside);
        AddLayer("reward/light", RewardArt.Light);
        AddLayer("reward/glass", RewardArt.Glass).Heavy();
        Add("reward/shadow", 280, 256, RewardArt.Shadow).Bleeds(30);
        Add("reward/marks", 300, 250, (s, box) => RewardArt.NewMarks(s, box.Cx, box.Cy)).Bleeds(40).Heavy();
        Add("reward/amount", 96, 56, (s, box) =>
        {
            s.Fill(Shape.Rect(box, 28), Palette.Ink950.Alpha(.92f));
            s.Line(Shape.Rect(box, 28), Palette.Brass600, 2);
        }).Bleeds(4);
    }

    private Picture AddLayer(string address, Action<Stage, float, float> draw) =>
        Add(address, 320, High, (s, box) => draw(s, box.Cx, Foot)).HungAt(() => (.5f, 1 - Foot / High));
}
