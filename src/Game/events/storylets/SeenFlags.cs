/*
 * Keeps one flag per storylet id, with key and scope built in one place so that HasSeen finds what
 * MarkSeen wrote. A missing flag counts as not seen.
 */
namespace Narrative;

/// <summary>Which storylets have been told.</summary>
public static class SeenFlags
{
    public const string Scope = "Global";

    public static string KeyOf(string? storyletId) => $"seen.{storyletId}";

    public static bool HasSeen(this IBlackboard blackboard, string? storyletId) => blackboard.GetScoped(KeyOf(storyletId), Scope, false);

    public static void MarkSeen(this IBlackboard blackboard, string storyletId) => blackboard.SetScoped(KeyOf(storyletId), true, Scope);
}
