namespace Game;

/// <summary>Marks the base of behaviour scripts: all copies of a definition refer to the same one.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class SharedByCopiesAttribute : Attribute;
