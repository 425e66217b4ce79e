/*
 * Reports null tests that bypass the engine's own equality operators. Tests that spell out null,
 * and the operators ?., ?? and ??=, are reported at once by Check. Patterns that merely name an
 * object, such as `is { } found`, are suspects: they are collected while KeptObjects reads what
 * members return, and judged when the compilation ends. ReferenceTest and NamesObject recognise
 * the two kinds, and FaultOf makes the diagnostic for both if the tested value has an engine type.
 */
using System.Collections.Concurrent;
using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Analyzers;

/// <summary>
/// A destroyed engine object equals null only for its own <c>==</c> and <c>!=</c>.
/// Every other null test sees just the reference and takes the object for alive, so it is an error.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class DestroyedObjectAnalyzer : DiagnosticAnalyzer
{
    /// <summary>
    /// The custom tag tells the compiler that this rule also reports at the end of a compilation,
    /// as the suspects below do.
    /// </summary>
    private static readonly DiagnosticDescriptor rule = new(
        "ENG001",
        "Null test that misses destroyed objects",
        "{0} takes a destroyed {1} for alive; compare the engine object with == null or != null",
        "Correctness",
        DiagnosticSeverity.Error,
        isEnabledByDefault: true,
        customTags: WellKnownDiagnosticTags.CompilationEnd);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => [rule];

    public override void Initialize(AnalysisContext context)
    {
        context.EnableConcurrentExecution();
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.RegisterCompilationStartAction(start =>
        {
            // Without the engine's types in the compilation there is nothing to test, so no
            // further action is registered.
            if (EngineTypes.Of(start.Compilation) is not { } types)
                return;
            var objects = new KeptObjects(start.Compilation.Assembly, types.Engine);
            // Actions may run at the same time, since concurrent execution is enabled, so the
            // suspects need a collection that several threads can add to.
            ConcurrentBag<(KeptObjects.Source Tested, Diagnostic Fault)> named = [];
            start.RegisterOperationBlockAction(block =>
            {
                // Property getters come here as methods too. Members that return nothing are
                // passed over, as they hand no object to a test.
                if (block.OwningSymbol is IMethodSymbol { ReturnsVoid: false } member)
                    objects.Read(member, block.OperationBlocks);
            });
            // These need no knowledge of other members, so they can be reported while the code is
            // still being read.
            start.RegisterOperationAction(
                operation => Check(operation, types),
                OperationKind.ConditionalAccess, OperationKind.Coalesce, OperationKind.CoalesceAssignment, OperationKind.IsPattern,
                OperationKind.Binary);
            start.RegisterOperationAction(
                operation =>
                {
                    var test = (IIsPatternOperation)operation.Operation;
                    // The fault is made now, while the operation is at hand, but kept back
                    // together with the source of its value.
                    if (NamesObject(test.Pattern) && FaultOf(test, "This pattern", test.Value, types) is { } fault)
                        named.Add((objects.SourceOf(test.Value), fault));
                },
                OperationKind.IsPattern);
            start.RegisterCompilationEndAction(end =>
            {
                // Not until here has every member been read, so asking earlier could miss a source
                // that turns out to be kept.
                foreach ((_, Diagnostic fault) in named.Where(test => objects.IsKept(test.Tested)))
                    end.ReportDiagnostic(fault);
            });
        });
    }

    private static void Check(OperationAnalysisContext context, EngineTypes types)
    {
        // The pattern with two names also fails on null, so operations that are no reference test
        // end here.
        if (ReferenceTest(context.Operation) is var (name, tested) && FaultOf(context.Operation, name, tested, types) is { } fault)
            context.ReportDiagnostic(fault);
    }

    /// <summary>
    /// The type is taken from beneath the conversions: in `(object)enemy == null` the comparison
    /// sees an object, but the type of `enemy` decides.
    /// </summary>
    private static Diagnostic? FaultOf(IOperation test, string name, IOperation tested, EngineTypes types) =>
        WithoutConversions(tested).Type is { } type && types.Contains(type)
            ? Diagnostic.Create(rule, test.Syntax.GetLocation(), name, type.Name)
            : null;

    /// <summary>
    /// No operator method means the built-in comparison of references; the engine's own == and !=
    /// have one and pass. Null may stand on either side, so both operands are tried and the other
    /// one is returned as tested.
    /// </summary>
    private static (string Name, IOperation Tested)? ReferenceTest(IOperation operation) => operation switch
    {
        IConditionalAccessOperation access => ("?.", access.Operation),
        ICoalesceOperation coalesce => ("??", coalesce.Value),
        ICoalesceAssignmentOperation assignment => ("??=", assignment.Target),
        IIsPatternOperation test when TestsNull(test.Pattern) => ("This pattern", test.Value),
        IBinaryOperation { OperatorMethod: null } comparison when IsNull(comparison.RightOperand) =>
            ("This comparison", comparison.LeftOperand),
        IBinaryOperation { OperatorMethod: null } comparison when IsNull(comparison.LeftOperand) =>
            ("This comparison", comparison.RightOperand),
        _ => null,
    };

    /// <summary>
    /// Looks through `not`, `and` and `or`: `is not null` is a negation around the constant null,
    /// so it counts just as `is null` does.
    /// </summary>
    private static bool TestsNull(IPatternOperation pattern) => pattern switch
    {
        IConstantPatternOperation constant => IsNull(constant.Value),
        INegatedPatternOperation negated => TestsNull(negated.Pattern),
        IBinaryPatternOperation both => TestsNull(both.LeftPattern) || TestsNull(both.RightPattern),
        _ => false,
    };

    // `Find(name) is { } found` names a fresh answer, which is alive.
    private static bool NamesObject(IPatternOperation pattern) => pattern switch
    {
        INegatedPatternOperation negated => NamesObject(negated.Pattern),
        IBinaryPatternOperation both => NamesObject(both.LeftPattern) || NamesObject(both.RightPattern),
        IRecursivePatternOperation => true,
        _ => false,
    };

    /// <summary>
    /// The null literal is often wrapped in a conversion to the type of the other side, which has
    /// to come off before its constant is read.
    /// </summary>
    private static bool IsNull(IOperation value) => WithoutConversions(value).ConstantValue is { HasValue: true, Value: null };

    /// <summary>
    /// Peels nested casts one by one until something else is left. An `as` stays, because it can
    /// give null itself, and so its target type is the one that is examined.
    /// </summary>
    private static IOperation WithoutConversions(IOperation value) =>
        value is IConversionOperation { IsTryCast: false } conversion ? WithoutConversions(conversion.Operand) : value;
}
