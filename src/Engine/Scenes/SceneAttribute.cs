namespace Engine;

/// <summary>Marks a static method <c>(Scene scene)</c> that puts a scene together, under one name or several.</summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public sealed class SceneAttribute(string name) : Attribute
{
    public string Name { get; } = name;
}
