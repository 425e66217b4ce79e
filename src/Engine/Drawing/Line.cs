using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A line between two points or through many; with a sprite, a strip of that picture.</summary>
public sealed class Line : Band
{
    public List<Vector2> Points { get; set; } = [];

    /// <summary>The points are places in the world; otherwise they move with the object.</summary>
    public bool InWorld { get; set; } = true;

    internal override bool IsInWorldSpace => InWorld;

    /// <summary>Makes it the straight line between two points.</summary>
    public void Join(Vector2 from, Vector2 to)
    {
        Points.Clear();
        Points.Add(from);
        Points.Add(to);
    }

    public override void Draw(Painter painter) => Draw(painter, CollectionsMarshal.AsSpan(Points));
}
