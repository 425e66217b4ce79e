namespace Game;

/// <summary>A triangle that fills its rectangle and points to one side.</summary>
public sealed class HpDeathShardGraphic : MeshGraphic
{
    public bool pointRight;

    protected override void Fill(Mesh mesh)
    {
        Rect box = Rect.Local;
        (float foot, float tip) = pointRight ? (box.Min.X, box.Max.X) : (box.Max.X, box.Min.X);
        mesh.Triangle(Corner(foot, box.Min.Y), Corner(foot, box.Max.Y), Corner(tip, box.Center.Y));

        int Corner(float x, float y) => mesh.Add(new Vector2(x, y), Color.White);
    }
}
