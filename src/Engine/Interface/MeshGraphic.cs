namespace Engine;

/// <summary>A graphic of one's own triangles: gradients, rings, arrows, charts.</summary>
public abstract class MeshGraphic : Graphic
{
    /// <summary>What the triangles show; their colours alone when absent.</summary>
    public Sprite? Sprite { get; set; }

    public sealed override void Draw(Painter painter)
    {
        Mesh mesh = painter.NewMesh();
        Fill(mesh);
        painter.Draw(mesh, Sprite, ShownColor);
    }

    /// <summary>Adds the triangles in the object's space; called whenever it is drawn. Its colour is laid over theirs.</summary>
    protected abstract void Fill(Mesh mesh);
}
