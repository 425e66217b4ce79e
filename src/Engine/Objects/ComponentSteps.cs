/*
 * Finds by reflection which of the four frame steps a component type overrides, and keeps the
 * answer per type as flags. ObjectWorld.Register asks whenever a component begins to run.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

/// <summary>Which frame steps a component type has, so that the others are never called.</summary>
[Flags]
internal enum ComponentSteps
{
    None = 0,
    Fixed = 1,
    Frame = 2,
    Late = 4,
    Follow = 8,
}

internal static class ComponentStepsOf
{
    private static readonly ConcurrentDictionary<Type, ComponentSteps> known = new();

    public static ComponentSteps Type(Type type) => known.GetOrAdd(type, Read);

    private static ComponentSteps Read(Type type) =>
        (Overrides(type, nameof(Component.OnFixedStep)) ? ComponentSteps.Fixed : 0)
        | (Overrides(type, nameof(Component.OnStep)) ? ComponentSteps.Frame : 0)
        | (Overrides(type, nameof(Component.OnLateStep)) ? ComponentSteps.Late : 0)
        | (Overrides(type, nameof(Component.OnFollowStep)) ? ComponentSteps.Follow : 0);

    /// <summary>
    /// GetMethod finds the most derived version, so a step overridden in a base class between
    /// Component and this type counts too.
    /// </summary>
    private static bool Overrides(Type type, string step) =>
        type.GetMethod(step, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)!.DeclaringType != typeof(Component);
}
