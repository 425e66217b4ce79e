namespace Engine;

/// <summary>
/// Marks a static method <c>(SceneObject root)</c> that puts an object together; it stands beside the component
/// that it builds.
/// </summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public sealed class TemplateAttribute(string address) : Attribute
{
    public string Address { get; } = address;
}
