namespace Engine;

/// <summary>For objects that were kept for a while: what comes out of these can be tested like anything else, also by <c>is { }</c>.</summary>
public static class LivingObjects
{
    /// <summary>Null once it has been destroyed.</summary>
    public static T? IfAlive<T>(this T? kept) where T : EngineObject => kept == null ? null : kept;

    public static IEnumerable<T> Living<T>(this IEnumerable<T?> kept) where T : EngineObject => kept.Where(one => one != null)!;
}
