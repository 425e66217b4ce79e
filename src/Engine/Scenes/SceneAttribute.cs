namespace Engine;

/// <summary>Marks a static method <c>(Scene scene)</c> that puts a scene together.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class SceneAttribute(string name) : Attribute
{
    public string Name { get; } = name;
}
