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

    /// <summary>
    /// Draws triangles with a picture on them, through the visual's material, whose blend rule may be replaced. They keep the tint.
    /// </summary>
    public void Draw(Mesh triangles, Sprite? sprite, Color color, Blend? blend = null)
    {
        sprite ??= Sprite.White;
        // In the corners the colour costs no second shader, which would be compiled in the middle of a fade.
        triangles.Tint(color with { A = color.A * Alpha });
        SKPaint brush = Brush(Color.White);
        brush.Color = SKColors.White;
        if (visual.Material is { Shader: not null } material && visual.ShaderFor(material, sprite) is { } shader)
            shader.ApplyTo(brush);
        else
            brush.Shader = sprite.Shader;
        if (blend is { } rule)
            brush.BlendMode = ModeOf(rule);
        triangles.Draw(Canvas, brush);
        brush.Shader = null;
    }
}
