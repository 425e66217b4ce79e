using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;

namespace Game;

/// <summary>
/// Copies a definition so that no change to the copy reaches the master. Plain objects, lists and arrays are copied all the way
/// down, maps one level deep. Shared are assets, other definitions, scripts, callbacks, whatever is held by an interface and
/// whatever can't be made without arguments. What a base class keeps private starts afresh.
/// </summary>
public static class DefinitionCopier
{
    private const BindingFlags OfInstance = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    private static readonly ConcurrentDictionary<Type, FieldInfo[]> fields = new();
    private static readonly ConcurrentDictionary<Type, Func<object, object>> copiers = new();

    public static T Copy<T>(T master) where T : BaseSO => (T)Fill(master, CopyValue);

    /// <summary>Lists and plain objects stay shared with the master.</summary>
    public static T ShallowCopy<T>(T master) where T : BaseSO => (T)Fill(master, value => value);

    private static object Fill(object master, Func<object?, object?> copyValue)
    {
        object copy = Activator.CreateInstance(master.GetType(), nonPublic: true)!;
        foreach (FieldInfo field in fields.GetOrAdd(master.GetType(), type => type.GetFields(OfInstance)))
            field.SetValue(copy, field.FieldType.IsInterface ? field.GetValue(master) : copyValue(field.GetValue(master)));
        return copy;
    }

    private static object? CopyValue(object? value) => value is null ? null : copiers.GetOrAdd(value.GetType(), CopierOf)(value);

    private static Func<object, object> CopierOf(Type type)
    {
        if (type.IsArray)
            return array => CopyElements((IList)((Array)array).Clone());
        if (IsShared(type))
            return value => value;
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>))
            return list => CopyElements((IList)Activator.CreateInstance(type, list)!);
        if (type.IsGenericType && type.IsAssignableTo(typeof(IDictionary)))
            return map => Activator.CreateInstance(type, map)!;
        return plain => Fill(plain, CopyValue);
    }

    private static IList CopyElements(IList elements)
    {
        for (int i = 0; i < elements.Count; i++)
            elements[i] = CopyValue(elements[i]);
        return elements;
    }

    private static bool IsShared(Type type) =>
        type.IsValueType || type.GetConstructor(OfInstance, []) is null || type.Assembly == typeof(App).Assembly
        || type.IsAssignableTo(typeof(EngineObject)) || type.IsAssignableTo(typeof(BaseSO))
        || type.IsDefined(typeof(SharedByCopiesAttribute));
}
