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
    private static readonly DiagnosticDescriptor rule = new(
        "ENG001",
        "Null test that misses destroyed objects",
        "{0} takes a destroyed {1} for alive; compare the engine object with == null or != null",
        "Correctness",
        DiagnosticSeverity.Error,
        isEnabledByDefault: true);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => [rule];

    public override void Initialize(AnalysisContext context)
    {
        context.EnableConcurrentExecution();
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.RegisterCompilationStartAction(start =>
        {
            if (EngineTypes.Of(start.Compilation) is not { } types)
                return;
            start.RegisterOperationAction(
                operation => Check(operation, types),
                OperationKind.ConditionalAccess, OperationKind.Coalesce, OperationKind.CoalesceAssignment, OperationKind.IsPattern,
                OperationKind.Binary);
        });
    }

    private static void Check(OperationAnalysisContext context, EngineTypes types)
    {
        if (ReferenceTest(context.Operation) is not var (name, tested))
            return;
        ITypeSymbol? type = WithoutConversions(tested).Type;
        if (types.Contains(type))
            context.ReportDiagnostic(Diagnostic.Create(rule, context.Operation.Syntax.GetLocation(), name, type!.Name));
    }

    private static (string Name, IOperation Tested)? ReferenceTest(IOperation operation) => operation switch
    {
        IConditionalAccessOperation access => ("?.", access.Operation),
        ICoalesceOperation coalesce => ("??", coalesce.Value),
        ICoalesceAssignmentOperation assignment => ("??=", assignment.Target),
        IIsPatternOperation test when TestsNull(test.Pattern, IsKept(test.Value)) => ("This pattern", test.Value),
        IBinaryOperation { OperatorMethod: null } comparison when IsNull(comparison.RightOperand) =>
            ("This comparison", comparison.LeftOperand),
        IBinaryOperation { OperatorMethod: null } comparison when IsNull(comparison.LeftOperand) =>
            ("This comparison", comparison.RightOperand),
        _ => null,
    };

    // `Find(name) is { } found` names a fresh answer, and searches never answer with destroyed objects.
    private static bool TestsNull(IPatternOperation pattern, bool isKept) => pattern switch
    {
        IConstantPatternOperation constant => IsNull(constant.Value),
        INegatedPatternOperation negated => TestsNull(negated.Pattern, isKept),
        IBinaryPatternOperation both => TestsNull(both.LeftPattern, isKept) || TestsNull(both.RightPattern, isKept),
        IRecursivePatternOperation => isKept,
        _ => false,
    };

    private static bool IsKept(IOperation value) =>
        WithoutConversions(value) is IFieldReferenceOperation or ILocalReferenceOperation or IParameterReferenceOperation;

    private static bool IsNull(IOperation value) => WithoutConversions(value).ConstantValue is { HasValue: true, Value: null };

    private static IOperation WithoutConversions(IOperation value) =>
        value is IConversionOperation { IsTryCast: false } conversion ? WithoutConversions(conversion.Operand) : value;
}
