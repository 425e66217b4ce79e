namespace Engine;

/// <summary>Triangles: the one routine behind particles, trails, lines and graphics of one's own.</summary>
public sealed partial class Painter
{
    private readonly Mesh mesh = new();

    /// <summary>An empty mesh to fill and draw; it holds until the next call.</summary>
    public Mesh NewMesh()
    {
        mesh.Clear();
        return mesh;
    }

    /// <summary>Draws triangles with a picture on them, through the visual's material, whose blend rule may be replaced.</summary>
    public void Draw(Mesh triangles, Sprite? sprite, Color color, Blend? blend = null)
    {
        sprite ??= Sprite.White;
        SKShader? shaded = visual.Material is { Shader: not null } material ? visual.ShaderFor(material, sprite) : null;
        SKPaint brush = TintBrush(color);
        brush.Shader = shaded ?? sprite.Shader;
        if (blend is { } rule)
            brush.BlendMode = ModeOf(rule);
        triangles.Draw(Canvas, brush);
        brush.Shader = null;
    }
}
