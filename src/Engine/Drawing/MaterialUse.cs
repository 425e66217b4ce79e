/*
 * Builds the shader for one visual and reuses it until something it was made from changes.
 * ShaderFor packs material, overrides, picture, versions and time into a State and calls Make only
 * when that differs from the last one. Make collects the values through Find and refills the one
 * slot, so the next build replaces a shader handed out earlier.
 */
namespace Engine;

/// <summary>A material on one visual: keeps the shader that was made for its picture and values until one of them changes.</summary>
internal sealed class MaterialUse
{
    private static readonly GameLocal<HashSet<Shader>> reported = new(() => []);

    private readonly NativeSkia.ShaderSlot shader = new();
    private State made;
    private bool readsGlobals;

    /// <summary>Paints the picture over a unit square with y upwards; null when the material has no shader that works.</summary>
    public NativeSkia.ShaderSlot? ShaderFor(Material material, ShaderValues? overrides, SKShader picture)
    {
        if (material.Shader is not { } source || !IsSound(source))
            return null;
        // Globals and time stand as 0 unless the shader reads them, so their changes then force no
        // rebuild.
        var state = new State(material, material.Version, overrides, overrides?.Version ?? 0, picture,
            readsGlobals ? Material.Globals.Version : 0, source.ReadsTime ? Time.UnscaledNow : 0);
        if (state != made)
            Make(source, material, overrides, picture);
        made = state;
        return shader.IsInvalid ? null : shader;
    }

    private static bool IsSound(Shader source)
    {
        if (source.Effect is not null)
            return true;
        // Add answers true only the first time, which keeps a broken shader from being logged at
        // every call.
        if (reported.Value.Add(source))
            Log.Error($"[Shader] \"{source.Name}\" does not compile; pictures are shown without it: {source.Errors}");
        return false;
    }

    private void Make(Shader source, Material material, ShaderValues? overrides, SKShader picture)
    {
        readsGlobals = false;
        // CopyTo writes four floats whatever the uniform's length, hence room for four each. With
        // lengths 1 and 2, the second starts at index 1 over the surplus, and three floats are
        // passed on.
        Span<float> numbers = stackalloc float[4 * source.Uniforms.Length];
        Span<nint> pictures = stackalloc nint[source.Uniforms.Length];
        (int numberCount, int pictureCount) = (0, 0);
        foreach (Shader.Uniform uniform in source.Uniforms)
        {
            ShaderValue value = Find(uniform.Name, material, overrides);
            if (uniform.IsPicture)
                pictures[pictureCount++] =
                    (value.Sprite?.Shader ?? (uniform.Name == Shader.PictureName ? picture : Sprite.White.Shader)).Handle;
            else
                (uniform.Name == Shader.TimeName ? new Vector4(Time.UnscaledNow) : value.Numbers).CopyTo(numbers[numberCount..]);
            numberCount += uniform.Length;
        }
        shader.Fill(source.Effect!, numbers[..numberCount], pictures[..pictureCount]);
    }

    private ShaderValue Find(string name, Material material, ShaderValues? overrides)
    {
        if (overrides is not null && overrides.TryGet(name, out ShaderValue value) || material.TryGet(name, out value))
            return value;
        // Set even if the globals lack the name, so that a value given there later causes a
        // rebuild.
        readsGlobals = true;
        Material.Globals.TryGet(name, out value);
        return value;
    }

    private readonly record struct State(
        Material? Material, int MaterialVersion, ShaderValues? Overrides, int OverridesVersion, SKShader? Picture,
        int GlobalsVersion, float Time);
}
