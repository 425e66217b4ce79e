/*
 * Finds the concrete StepScene types in assemblies by reflection and creates one by its short
 * name. Create and NamesIn both go through NameOf, so a listed name is one that Create
 * understands.
 */
using System.Reflection;

namespace Engine.Testing;

/// <summary>All step scenes of the game's assemblies, by name.</summary>
public static class StepScenes
{
    private const string Suffix = "Scene";

    public static StepScene? Create(string name) =>
        App.Current.Options.AllAssemblies.SelectMany(TypesIn).FirstOrDefault(type => NameOf(type) == name) is { } found
            ? (StepScene)Activator.CreateInstance(found)!
            : null;

    public static IEnumerable<string> NamesIn(Assembly assembly) => TypesIn(assembly).Select(NameOf).Order();

    /// <summary>
    /// "ShopScene" gives "Shop"; a name without the suffix stays whole.
    /// </summary>
    internal static string NameOf(Type type) => type.Name.EndsWith(Suffix) ? type.Name[..^Suffix.Length] : type.Name;

    private static IEnumerable<Type> TypesIn(Assembly assembly) =>
        assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(StepScene)) && !type.IsAbstract);
}
