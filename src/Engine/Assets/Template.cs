namespace Engine;

/// <summary>A template as an asset: something to make objects of.</summary>
public sealed class Template(string name, Action<SceneObject> build)
{
    public string Name { get; } = name;

    public SceneObject Create(SceneObject? parent = null) => Templates.Create(Name, build, parent);
}
