/*
 * Decides whether a variable of a given type could hold an engine object. An instance exists only
 * when the compilation resolves the engine's root class. Contains then follows base types for
 * classes and constraints for type parameters, while interfaces are looked up in a set built on
 * first need by running Contains over the compilation's own classes.
 */
using Microsoft.CodeAnalysis;

namespace Analyzers;

/// <summary>
/// The types through which an engine object can be held: its classes, and the game's interfaces that only such classes have.
/// </summary>
internal sealed class EngineTypes
{
    private readonly INamedTypeSymbol engineObject;
    private readonly Lazy<HashSet<ISymbol>> interfaces;

    private EngineTypes(Compilation compilation, INamedTypeSymbol engineObject)
    {
        this.engineObject = engineObject;
        interfaces = new Lazy<HashSet<ISymbol>>(() => InterfacesOfEngineObjects(compilation.Assembly));
    }

    public IAssemblySymbol Engine => engineObject.ContainingAssembly;

    /// <summary>Null for code that does not know the engine.</summary>
    public static EngineTypes? Of(Compilation compilation) =>
        compilation.GetTypeByMetadataName("Engine.EngineObject") is { } engineObject ? new EngineTypes(compilation, engineObject) : null;

    public bool Contains(ITypeSymbol? type) => type switch
    {
        null => false,
        ITypeParameterSymbol open => open.ConstraintTypes.Any(Contains),
        { TypeKind: TypeKind.Interface } => interfaces.Value.Contains(type.OriginalDefinition),
        _ => SymbolEqualityComparer.Default.Equals(type, engineObject) || Contains(type.BaseType),
    };

    private HashSet<ISymbol> InterfacesOfEngineObjects(IAssemblySymbol assembly)
    {
        // Only classes may go through Contains here: an interface would ask for the lazy set while
        // it is still being built, which throws.
        ILookup<bool, INamedTypeSymbol> classes =
            TypesIn(assembly.GlobalNamespace).Where(type => type.TypeKind == TypeKind.Class).ToLookup(Contains);
        var found = new HashSet<ISymbol>(InterfacesOf(classes[true]), SymbolEqualityComparer.Default);
        // One other class is enough to rule an interface out: with A : EngineObject, IHit and B :
        // IHit, IHit is dropped.
        found.ExceptWith(InterfacesOf(classes[false]));
        found.RemoveWhere(one => !SymbolEqualityComparer.Default.Equals(one.ContainingAssembly, assembly));
        return found;
    }

    private static IEnumerable<ISymbol> InterfacesOf(IEnumerable<INamedTypeSymbol> classes) =>
        classes.SelectMany(type => type.AllInterfaces).Select(one => one.OriginalDefinition);

    /// <summary>
    /// A type is searched as a container too, so nested classes are found.
    /// </summary>
    private static IEnumerable<INamedTypeSymbol> TypesIn(INamespaceOrTypeSymbol container) =>
        container.GetMembers().OfType<INamespaceOrTypeSymbol>()
            .SelectMany(member => member is INamedTypeSymbol type ? TypesIn(type).Append(type) : TypesIn(member));
}
