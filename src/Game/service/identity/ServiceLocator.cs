namespace ServiceTool;

/// <summary>The long-lived services, each found by exactly the type under which it was registered.</summary>
public static class ServiceLocator
{
    private static readonly GameLocal<Dictionary<Type, object>> services = new(() => []);

    /// <returns>False when the place is taken; the first service stays.</returns>
    public static bool RegisterService<T>(T service) where T : class
    {
        if (services.Value.TryAdd(typeof(T), service))
            return true;
        Log.Warning($"Service of type {typeof(T).FullName} is already registered and cannot be replaced!");
        return false;
    }

    public static void RegisterServiceReplace<T>(T service) where T : class => services.Value[typeof(T)] = service;

    public static T? GetService<T>() where T : class =>
        services.Value.GetValueOrDefault(typeof(T)) is T service and not EngineObject { IsDestroyed: true } ? service : null;

    public static void RemoveService<T>() => services.Value.Remove(typeof(T));

    public static void ClearAllServices() => services.Value.Clear();

    /// <summary>
    /// Registers a tagged component for the life of the game. A second one, or one without the tag, takes its object away.
    /// </summary>
    public static void KeepAsTheOnlyOne<T>(T service, string tag) where T : Component
    {
        if (service.Object.Tag == tag && GetService<T>() == null && RegisterService(service))
            service.Object.KeepAcrossScenes();
        else
            service.Object.Destroy();
    }
}
