using System.Collections.Concurrent;
using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Operations;

namespace Analyzers;

/// <summary>
/// Tells where an expression has its object from. The engine's searches answer only with living ones; what was kept in a field or a
/// collection may have been destroyed since, also when a property or a method just passes it on.
/// </summary>
internal sealed class KeptObjects(IAssemblySymbol game, IAssemblySymbol engine)
{
    private readonly ConcurrentDictionary<ISymbol, ImmutableArray<Source>> answers = new(SymbolEqualityComparer.Default);

    /// <summary>Notes what the member answers with.</summary>
    public void Read(IMethodSymbol member, ImmutableArray<IOperation> blocks) => answers[AskedFor(member)] =
    [
        .. blocks.SelectMany(StepsOf).OfType<IReturnOperation>().Select(answer => WithoutConversions(answer.ReturnedValue))
            .Where(answer => !IsGotInThisCall(answer))
            .Select(SourceOf),
    ];

    public Source SourceOf(IOperation? value) => WithoutConversions(value) switch
    {
        IFieldReferenceOperation or ILocalReferenceOperation or IParameterReferenceOperation => Source.Kept,
        IArrayElementReferenceOperation => Source.Kept,
        IConditionalAccessOperation access => SourceOf(access.WhenNotNull),
        IAwaitOperation wait when !IsGotInThisCall(WithoutConversions(wait.Operation)) => SourceOf(wait.Operation),
        IPropertyReferenceOperation asked => Of(asked.Property, asked.Instance),
        IInvocationOperation { TargetMethod: var method } asked =>
            Of(method, method.IsExtensionMethod ? asked.Arguments[0].Value : asked.Instance),
        _ => Source.Fresh,
    };

    /// <summary>Can be asked only once all members are read.</summary>
    public bool IsKept(Source source) => IsKept(source, []);

    private bool IsKept(Source source, ImmutableHashSet<ISymbol> asked)
    {
        if (source.Member is not { } member)
            return source.IsKept;
        if (asked.Contains(member))
            return false;
        return answers.TryGetValue(member, out ImmutableArray<Source> sources)
            ? sources.Any(one => IsKept(one, asked.Add(member)))
            : HasField(member);
    }

    private Source Of(ISymbol member, IOperation? holder)
    {
        if (IsIn(game, member))
            return new Source(AskedFor(member.OriginalDefinition));
        // A holder of any type, such as a GameLocal, keeps what it is given.
        if (IsIn(engine, member))
            return member.OriginalDefinition is IPropertySymbol { Type.TypeKind: TypeKind.TypeParameter } ? Source.Kept : Source.Fresh;
        return IsGotInThisCall(WithoutConversions(holder)) ? Source.Fresh : SourceOf(holder);
    }

    private static bool HasField(ISymbol member) => member.ContainingType.GetMembers().Any(
        one => one is IFieldSymbol field && SymbolEqualityComparer.Default.Equals(field.AssociatedSymbol, member));

    private static bool IsGotInThisCall(IOperation? value) => value is null or ILocalReferenceOperation or IParameterReferenceOperation;

    private static bool IsIn(IAssemblySymbol assembly, ISymbol member) =>
        SymbolEqualityComparer.Default.Equals(member.ContainingAssembly, assembly);

    private static ISymbol AskedFor(ISymbol member) =>
        member is IMethodSymbol { AssociatedSymbol: IPropertySymbol property } ? property : member;

    // What a lambda answers, its method does not.
    private static IEnumerable<IOperation> StepsOf(IOperation block) => block is IAnonymousFunctionOperation or ILocalFunctionOperation
        ? []
        : block.ChildOperations.SelectMany(StepsOf).Append(block);

    private static IOperation? WithoutConversions(IOperation? value) =>
        value is IConversionOperation conversion ? WithoutConversions(conversion.Operand) : value;

    /// <summary>Kept, fresh, or whatever a member of the game answers with.</summary>
    public readonly struct Source(ISymbol? member, bool isKept = false)
    {
        public static readonly Source Kept = new(null, isKept: true);
        public static readonly Source Fresh = new(null);

        public ISymbol? Member { get; } = member;

        public bool IsKept { get; } = isKept;
    }
}
