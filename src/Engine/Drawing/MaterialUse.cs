namespace Engine;

/// <summary>A material on one visual: keeps the shader that was made for its picture and values until one of them changes.</summary>
internal sealed class MaterialUse
{
    private static readonly GameLocal<HashSet<Shader>> reported = new(() => []);

    private State made;
    private bool readsGlobals;
    private SKRuntimeEffectUniforms? uniforms;
    private SKRuntimeEffectChildren? children;
    private SKShader? shader;

    /// <summary>Paints the picture over a unit square with y upwards; null when the material has no shader that works.</summary>
    public SKShader? ShaderFor(Material material, ShaderValues? overrides, SKShader picture)
    {
        if (material.Shader is not { } source || !IsSound(source))
            return null;
        ShaderValues globals = Material.Globals;
        var state = new State(material, material.Version, overrides, overrides?.Version ?? 0, picture,
            readsGlobals ? globals.Version : 0, source.ReadsTime ? Time.UnscaledNow : 0);
        if (shader is not null && state == made)
            return shader;
        if (!ReferenceEquals(made.Material?.Shader, source))
        {
            uniforms?.Dispose();
            children?.Dispose();
            uniforms = new SKRuntimeEffectUniforms(source.Effect!);
            children = new SKRuntimeEffectChildren(source.Effect!);
        }
        made = state;
        shader?.Dispose();
        shader = Make(source, material, overrides, picture);
        return shader;
    }

    private static bool IsSound(Shader source)
    {
        if (source.Effect is not null)
            return true;
        if (reported.Value.Add(source))
            Log.Error($"[Shader] \"{source.Name}\" does not compile; pictures are shown without it: {source.Errors}");
        return false;
    }

    private SKShader Make(Shader source, Material material, ShaderValues? overrides, SKShader picture)
    {
        readsGlobals = false;
        Span<float> numbers = stackalloc float[4];
        foreach (Shader.Uniform uniform in source.Uniforms)
        {
            ShaderValue value = Find(uniform.Name, material, overrides);
            if (uniform.IsPicture)
            {
                children![uniform.Name] = value.Sprite?.Shader ?? (uniform.Name == Shader.PictureName ? picture : Sprite.White.Shader);
                continue;
            }
            Vector4 shown = uniform.Name == Shader.TimeName ? new Vector4(Time.UnscaledNow) : value.Numbers;
            shown.CopyTo(numbers);
            uniforms![uniform.Name] = uniform.Length == 1 ? numbers[0] : numbers[..uniform.Length];
        }
        return source.Effect!.ToShader(uniforms!, children!);
    }

    private ShaderValue Find(string name, Material material, ShaderValues? overrides)
    {
        if (overrides is not null && overrides.TryGet(name, out ShaderValue value) || material.TryGet(name, out value))
            return value;
        readsGlobals = true;
        Material.Globals.TryGet(name, out value);
        return value;
    }

    private readonly record struct State(
        Material? Material, int MaterialVersion, ShaderValues? Overrides, int OverridesVersion, SKShader? Picture, int GlobalsVersion, float Time);
}
