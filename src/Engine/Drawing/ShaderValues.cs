/*
 * Keeps a shader's values by name, each as four floats and an optional sprite. The public setters
 * pack their argument into that form and meet in one private Set, which writes and raises Version
 * only if the stored value differs, so an unchanged Version means unchanged values.
 */
namespace Engine;

/// <summary>Named values for a shader: numbers, colours, vectors and pictures.</summary>
public class ShaderValues
{
    private readonly Dictionary<string, ShaderValue> values = [];

    /// <summary>Rises with every change.</summary>
    internal int Version { get; private set; }

    public void Set(string name, float value) => Set(name, new ShaderValue(new Vector4(value, 0, 0, 0), null));

    public void Set(string name, Vector2 value) => Set(name, new ShaderValue(new Vector4(value, 0, 0), null));

    public void Set(string name, Vector4 value) => Set(name, new ShaderValue(value, null));

    public void Set(string name, Color value) => Set(name, new ShaderValue(new Vector4(value.R, value.G, value.B, value.A), null));

    public void Set(string name, Sprite? value) => Set(name, new ShaderValue(default, value));

    /// <summary>
    /// Gives 0 for an unknown name or a picture, and the first component of a vector or colour.
    /// </summary>
    public float GetFloat(string name) => Find(name).Numbers.X;

    public void Clear()
    {
        values.Clear();
        Version++;
    }

    internal bool TryGet(string name, out ShaderValue value) => values.TryGetValue(name, out value);

    /// <summary>
    /// Laid over what is here: names that the other lacks stay, and Version rises even if nothing
    /// differs.
    /// </summary>
    private protected void CopyFrom(ShaderValues other)
    {
        foreach ((string name, ShaderValue value) in other.values)
            values[name] = value;
        Version++;
    }

    private ShaderValue Find(string name) => values.GetValueOrDefault(name);

    private void Set(string name, ShaderValue value)
    {
        if (values.TryGetValue(name, out ShaderValue old) && old == value)
            return;
        values[name] = value;
        Version++;
    }
}

internal readonly record struct ShaderValue(Vector4 Numbers, Sprite? Sprite);
