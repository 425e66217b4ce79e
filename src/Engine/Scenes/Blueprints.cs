/*
 * Finds the static methods marked with SceneAttribute or TemplateAttribute by reflection and hands
 * them out as delegates. An assembly is scanned when a lookup first reaches it, and the result is
 * kept in a static dictionary that later lookups share. They go through the assemblies in the
 * order of the options, and the first match wins.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

/// <summary>The scenes and templates that the game's assemblies define, by name.</summary>
internal sealed class Blueprints
{
    private static readonly ConcurrentDictionary<Assembly, Blueprints> known = new();

    private readonly Dictionary<string, Action<Scene>> scenes = [];
    private readonly Dictionary<string, Action<SceneObject>> templates = [];

    private Blueprints(Assembly assembly)
    {
        IEnumerable<MethodInfo> methods = assembly.GetTypes()
            .SelectMany(
                type => type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly));
        foreach (MethodInfo method in methods)
        {
            // Add throws when a name occurs twice in one assembly, and CreateDelegate when the
            // signature doesn't fit; the assembly is then not cached.
            foreach (SceneAttribute scene in method.GetCustomAttributes<SceneAttribute>())
                scenes.Add(scene.Name, method.CreateDelegate<Action<Scene>>());
            foreach (TemplateAttribute template in method.GetCustomAttributes<TemplateAttribute>())
                templates.Add(template.Address, method.CreateDelegate<Action<SceneObject>>());
        }
    }

    public static Action<Scene>? Scene(string name) => Find(blueprints => blueprints.scenes.GetValueOrDefault(name));

    public static Action<SceneObject>? Template(string address) => Find(blueprints => blueprints.templates.GetValueOrDefault(address));

    public static IEnumerable<string> TemplateAddresses => All.SelectMany(blueprints => blueprints.templates.Keys);

    /// <summary>
    /// Evaluated lazily: Find stops at the first hit, so assemblies behind it stay unscanned until
    /// a lookup needs them.
    /// </summary>
    private static IEnumerable<Blueprints> All =>
        App.Current.Options.AllAssemblies.Select(assembly => known.GetOrAdd(assembly, one => new Blueprints(one)));

    private static T? Find<T>(Func<Blueprints, T?> find) where T : class => All.Select(find).FirstOrDefault(found => found is not null);
}
