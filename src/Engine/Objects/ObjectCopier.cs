/*
 * Copies in two passes that share the map from each original to its twin. CopyTree first builds
 * the objects and components, and only then does CopyValues carry over the members, because a
 * reference can be redirected only once its twin exists. Translate decides for each value whether
 * it is swapped, rebuilt or shared, and passes delegates on to TranslateCall and TranslateTarget.
 * Copy runs the passes in order, lets the caller place the result, and releases the root last.
 */
using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>
/// Copies a tree of objects. The public fields, writable properties and events of each component are carried over;
/// what pointed into the old tree points into the new one.
/// </summary>
internal sealed class ObjectCopier
{
    private static readonly ConcurrentDictionary<Type, Member[]> members = new();

    /// <summary>
    /// Compared by reference, since captured values of any type are looked up here and their own
    /// Equals must not decide.
    /// </summary>
    private readonly Dictionary<object, object> copies = new(ReferenceEqualityComparer.Instance);

    public static SceneObject Copy(SceneObject original, SceneObject? parent, Action<SceneObject>? place = null)
    {
        var copier = new ObjectCopier();
        SceneObject copy = copier.CopyTree(original, parent);
        copier.CopyValues();
        place?.Invoke(copy);
        copy.Release();
        return copy;
    }

    private SceneObject CopyTree(SceneObject original, SceneObject? parent)
    {
        var copy = new SceneObject(original.Name, parent);
        // The map is empty only for the root, so the root alone is held; this test must come
        // before copies.Add.
        if (copies.Count == 0)
            copy.Hold();
        copies.Add(original, copy);
        copy.Tag = original.Tag;
        copy.Layer = original.Layer;
        copy.Active = original.Active;
        foreach (Component component in original.ComponentList)
        {
            if (component.IsDestroyed)
                continue;
            // Needs a parameterless constructor, public or not, and throws without one. Members
            // that are not copied keep what that constructor gave them.
            var twin = (Component)Activator.CreateInstance(component.GetType(), nonPublic: true)!;
            copy.Attach(twin);
            copies.Add(component, twin);
        }
        copy.LocalScale = original.LocalScale;
        copy.LocalRotation = original.LocalRotation;
        foreach (SceneObject child in original.ChildList)
            CopyTree(child, copy);
        // A rectangle is placed by its own members.
        if (original.Rect is null)
            copy.LocalPosition = original.LocalPosition;
        return copy;
    }

    private void CopyValues()
    {
        // Works on a snapshot, because TranslateTarget adds closures to the map meanwhile and a
        // dictionary must not grow while it is enumerated.
        foreach ((object original, object copy) in copies.ToArray())
        {
            if (original is not Component component)
                continue;
            foreach (Member member in members.GetOrAdd(original.GetType(), FindMembers))
                member.Write(copy, Translate(member.Read(original), member.IsEvent));
            ((Component)copy).Enabled = component.Enabled;
        }
    }

    private object? Translate(object? value, bool isEvent)
    {
        switch (value)
        {
            case null or string:
                return value;
            case EngineObject { IsDestroyed: true }:
                return null;
            case EngineObject:
                // Inside the tree this gives the twin; outside it the same object, which both
                // trees then share.
                return copies.GetValueOrDefault(value, value);
            case Delegate call:
                // Combine skips nulls: an event with one listener inside the tree and one outside
                // keeps one call, and with outside listeners alone it becomes null.
                return Delegate.Combine([.. call.GetInvocationList().Select(one => TranslateCall(one, isEvent))]);
            case Array array:
                var newArray = (Array)array.Clone();
                if (array.Rank == 1)
                {
                    for (int i = 0; i < array.Length; i++)
                        newArray.SetValue(Translate(array.GetValue(i), isEvent), i);
                }
                return newArray;
            case IList list when IsPlainCollection(value):
                var newList = (IList)Activator.CreateInstance(value.GetType())!;
                foreach (object? item in list)
                    newList.Add(Translate(item, isEvent));
                return newList;
            case IDictionary map when IsPlainCollection(value):
                var newMap = (IDictionary)Activator.CreateInstance(value.GetType())!;
                foreach (DictionaryEntry entry in map)
                    newMap.Add(Translate(entry.Key, isEvent)!, Translate(entry.Value, isEvent));
                return newMap;
            default:
                return value;
        }
    }

    // Listeners from outside the tree listen to the original only; a callback that was set as a value stays.
    private Delegate? TranslateCall(Delegate call, bool isEvent)
    {
        // A static method has no target to swap, so it stays, even in an event.
        if (call.Target is null)
            return call;
        object? target = TranslateTarget(call.Target);
        if (ReferenceEquals(target, call.Target))
            return isEvent ? null : call;
        return Delegate.CreateDelegate(call.GetType(), target, call.Method);
    }

    private object TranslateTarget(object target)
    {
        if (copies.TryGetValue(target, out object? known))
            return known;
        if (!target.GetType().IsDefined(typeof(CompilerGeneratedAttribute)))
            return target;
        // What a lambda captured: it follows into the copy when it holds something of the tree.
        FieldInfo[] captured = target.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic);
        if (!captured.Any(field => field.GetValue(target) is { } value && copies.ContainsKey(value)))
            return target;
        object closure = RuntimeHelpers.GetUninitializedObject(target.GetType());
        // Entered in the map so that two lambdas over the same captured variables share one new
        // closure, as they do in the original.
        copies.Add(target, closure);
        foreach (FieldInfo field in captured)
            field.SetValue(closure, field.GetValue(target) is { } value ? copies.GetValueOrDefault(value, value) : null);
        return closure;
    }

    /// <summary>
    /// Matches exactly List and Dictionary; a class derived from them falls to the default case of
    /// Translate and is shared.
    /// </summary>
    private static bool IsPlainCollection(object value) =>
        value.GetType() is { IsGenericType: true } type
        && (type.GetGenericTypeDefinition() == typeof(List<>) || type.GetGenericTypeDefinition() == typeof(Dictionary<,>));

    private static Member[] FindMembers(Type type)
    {
        var found = new List<Member>();
        // Climbs level by level with DeclaredOnly, since reflection on a derived type leaves out
        // the private fields of its bases, where events keep their listeners.
        for (Type at = type; at != typeof(Component); at = at.BaseType!)
        {
            const BindingFlags own = BindingFlags.Instance | BindingFlags.DeclaredOnly | BindingFlags.Public | BindingFlags.NonPublic;
            found.AddRange(at.GetFields(own).Where(IsCopied).Select(field => new Member(field.GetValue, field.SetValue, IsEvent: false)));
            // An event with its own add and remove may have no field of its name; OfType drops
            // that null.
            found.AddRange(at.GetEvents(own).Where(one => one.AddMethod!.IsPublic && !one.IsDefined(typeof(NotCopiedAttribute)))
                .Select(one => at.GetField(one.Name, own)).OfType<FieldInfo>()
                .Select(field => new Member(field.GetValue, field.SetValue, IsEvent: true)));
            found.AddRange(at.GetProperties(own).Where(IsCopied)
                .Select(property => new Member(property.GetValue, property.SetValue, IsEvent: false)));
        }
        return [.. found];
    }

    private static bool IsCopied(FieldInfo field) =>
        field is { IsPublic: true, IsInitOnly: false } && !field.IsDefined(typeof(NotCopiedAttribute));

    /// <summary>
    /// GetBaseDefinition finds where a property was first declared, so an override of Name is left
    /// out although a subclass declares it.
    /// </summary>
    private static bool IsCopied(PropertyInfo property) =>
        property is { GetMethod.IsPublic: true, SetMethod.IsPublic: true }
        && property.GetMethod.GetBaseDefinition().DeclaringType is { } owner && owner != typeof(Component) && owner != typeof(EngineObject)
        && property.GetIndexParameters().Length == 0
        && !property.IsDefined(typeof(NotCopiedAttribute));

    private readonly record struct Member(Func<object, object?> Read, Action<object, object?> Write, bool IsEvent);
}
