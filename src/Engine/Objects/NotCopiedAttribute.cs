namespace Engine;

/// <summary>Keeps a public member of a component out of copies: it is derived, or belongs to the living object alone.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Event)]
public sealed class NotCopiedAttribute : Attribute;
