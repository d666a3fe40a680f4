/*
 * Registers two checks for each compilation that knows Engine.EngineObject. CheckNullTest looks at
 * null operators and patterns, which never call an overloaded operator, and CheckEquality at ==
 * and != where the compiler chose plain reference comparison. Both receive the EngineObject symbol
 * of that compilation and decide by the static type of what is tested, so a type that only may
 * hide an engine object matters to the second check alone.
 */
using System.Collections.Immutable;
using System.Linq;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Analyzers;

/// <summary>
/// Reports null checks on engine objects that bypass their operators, such as "is null" and "?.". A destroyed object still exists as a reference,
/// and only these operators treat it as null.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class EngineObjectRules : DiagnosticAnalyzer
{
    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => [Rule.NullTest, Rule.ReferenceEquality];

    public override void Initialize(AnalysisContext context)
    {
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        // Callbacks may run in parallel; they are static and share only the engineObject symbol,
        // so keep changeable state out of them.
        context.EnableConcurrentExecution();
        context.RegisterCompilationStartAction(static start =>
        {
            // The symbol is looked up anew for each compilation because symbols of different
            // compilations are not interchangeable. Without the type, nothing is registered.
            if (start.Compilation.GetTypeByMetadataName("Engine.EngineObject") is not { } engineObject)
                return;
            start.RegisterOperationAction(found => CheckNullTest(found, engineObject), OperationKind.ConditionalAccess, OperationKind.Coalesce,
                OperationKind.CoalesceAssignment, OperationKind.ConstantPattern, OperationKind.RecursivePattern, OperationKind.DeclarationPattern);
            start.RegisterOperationAction(found => CheckEquality(found, engineObject), OperationKind.Binary);
        });
    }

    private static void CheckNullTest(OperationAnalysisContext found, INamedTypeSymbol engineObject)
    {
        // Pairs the type under test with the text for {0} in the message. The constant pattern is
        // also found inside "is not null". A property pattern counts only if it is empty and names
        // no type, and a declaration pattern only if input and matched type are equal, since it
        // then tests for nothing but null; a test of a Component for a derived type passes.
        var (tested, what) = found.Operation switch
        {
            IConditionalAccessOperation access => (access.Operation.Type, "?."),
            ICoalesceOperation coalesce => (coalesce.Value.Type, "??"),
            ICoalesceAssignmentOperation assignment => (assignment.Target.Type, "??="),
            IConstantPatternOperation { Value.ConstantValue: { HasValue: true, Value: null } } pattern => (pattern.InputType, "The pattern null"),
            IRecursivePatternOperation { Syntax: RecursivePatternSyntax { Type: null, PropertyPatternClause.Subpatterns.Count: 0 } } pattern => (pattern.InputType, "The pattern { }"),
            IDeclarationPatternOperation { MatchesNull: false } pattern when SymbolEqualityComparer.Default.Equals(pattern.InputType, pattern.MatchedType) => (pattern.InputType, "A pattern of the same type"),
            _ => (null, ""),
        };
        // Operations that fell to the last arm have a null type, for which IsEngineObject returns
        // false.
        if (tested.IsEngineObject(engineObject))
            found.ReportDiagnostic(Diagnostic.Create(Rule.NullTest, found.Operation.Syntax.GetLocation(), what));
    }

    private static void CheckEquality(OperationAnalysisContext found, INamedTypeSymbol engineObject)
    {
        var operation = (IBinaryOperation)found.Operation;
        // An operator method means that an overloaded operator runs, such as that of the engine
        // objects.
        if (operation.OperatorKind is not (BinaryOperatorKind.Equals or BinaryOperatorKind.NotEquals) || operation.OperatorMethod is not null)
            return;
        // The literal null has no type, so it passes the test for value types below and leaves the
        // decision to the other operand.
        var (left, right) = (Written(operation.LeftOperand), Written(operation.RightOperand));
        if (left is { IsValueType: true } || right is { IsValueType: true })
            return;
        if (left.IsEngineObject(engineObject) || right.IsEngineObject(engineObject) || MayHide(left, engineObject) || MayHide(right, engineObject))
            found.ReportDiagnostic(Diagnostic.Create(Rule.ReferenceEquality, operation.Syntax.GetLocation()));
    }

    /// <summary>
    /// Returns the type of an operand as the source shows it. For a comparison by reference the
    /// compiler converts both sides to object, which would make every operand look as if it may
    /// hide an engine object. Explicit casts stay, so (object)x counts as object.
    /// </summary>
    private static ITypeSymbol? Written(IOperation operand)
    {
        while (operand is IConversionOperation { IsImplicit: true } conversion)
            operand = conversion.Operand;
        return operand.Type;
    }

    /// <summary>
    /// Whether a value of this type may be an engine object although its type doesn't show it: object, type parameters, and the interfaces of this
    /// code.
    /// </summary>
    private static bool MayHide(ITypeSymbol? type, INamedTypeSymbol engineObject) => type switch
    {
        null => false,
        ITypeParameterSymbol => true,
        { SpecialType: SpecialType.System_Object } => true,
        { TypeKind: TypeKind.Interface } => type.ContainingAssembly is { } home && (IsHome(home) || home.Modules.First().ReferencedAssemblies.Any(name => name.Name == engineObject.ContainingAssembly.Name)),
        _ => false,
    };

    /// <summary>
    /// Recognizes the assembly that declares EngineObject itself, which MayHide must ask separately
    /// because an assembly is not among its own references.
    /// </summary>
    private static bool IsHome(IAssemblySymbol assembly) => assembly.GetTypeByMetadataName("Engine.EngineObject") is not null;
}
