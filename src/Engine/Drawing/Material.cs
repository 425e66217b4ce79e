namespace Engine;

/// <summary>
/// How pictures are put on the screen: a blend rule and, where wanted, a shader with its values. It may be shared by
/// many visuals; each of them can lay values of its own over it (<see cref="Visual.Overrides"/>).
/// </summary>
public sealed class Material : ShaderValues
{
    private static readonly GameLocal<ShaderValues> globals = new(() => new ShaderValues());

    public Material(Blend blend) => Blend = blend;

    public Material(Shader shader, Blend blend = Blend.Normal)
    {
        Shader = shader;
        Blend = blend;
        foreach (Shader.Uniform uniform in shader.Uniforms)
            uniform.SetDefault(this);
    }

    /// <summary>A private copy.</summary>
    public Material(Material original)
    {
        Name = original.Name;
        Shader = original.Shader;
        Blend = original.Blend;
        CopyFrom(original);
    }

    /// <summary>Values that all shaders see where their material sets none.</summary>
    public static ShaderValues Globals => globals.Value;

    public string Name { get; set; } = "";

    public Shader? Shader { get; }

    public Blend Blend { get; }

    /// <summary>Whether its shader knows the value.</summary>
    public bool Has(string name) => Shader is not null && Shader.Has(name);
}
