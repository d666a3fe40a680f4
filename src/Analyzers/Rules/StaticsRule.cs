/*
 * Checks each class and struct of a compilation that knows Engine.EngineObject, and reports the
 * first static member that can change. Check walks the members and applies the exemptions,
 * CanChange judges a member by its storage, and BeginsEmpty reads the syntax of a readonly
 * collection to see whether it is there to be filled later.
 */
using System.Collections.Immutable;
using System.Linq;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Analyzers;

/// <summary>
/// Reports a type with changeable statics that does not say how they are reset: a process holds only one game, and tests need a fresh one.
/// Collections count if they begin empty; one that is filled where it is declared never changes. Engine objects do not count: a reset destroys
/// them all, and a destroyed object counts as null.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class StaticsRule : DiagnosticAnalyzer
{
    /// <summary>
    /// Compared with the simple type name. A readonly field of a type not listed here is never
    /// reported.
    /// </summary>
    private static readonly string[] collections = ["List", "Dictionary", "HashSet", "Queue", "Stack", "PriorityQueue", "SortedDictionary", "SortedSet", "SortedList", "LinkedList", "ConcurrentDictionary", "ConcurrentQueue", "ConcurrentBag"];

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => [Rule.Statics];

    public override void Initialize(AnalysisContext context)
    {
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.EnableConcurrentExecution();
        context.RegisterCompilationStartAction(static start =>
        {
            if (start.Compilation.GetTypeByMetadataName("Engine.EngineObject") is { } engineObject)
                start.RegisterSymbolAction(found => Check(found, engineObject), SymbolKind.NamedType);
        });
    }

    private static void Check(SymbolAnalysisContext found, INamedTypeSymbol engineObject)
    {
        var type = (INamedTypeSymbol)found.Symbol;
        // One method marked [ResetsStatics] silences the whole type; whether it resets each member
        // is not checked.
        if (type.TypeKind is not (TypeKind.Class or TypeKind.Struct) || type.GetMembers().Any(member => member.Has("ResetsStaticsAttribute")))
            return;
        foreach (var member in type.GetMembers())
        {
            // An auto-property is stored in a hidden field. The property stands in for it, because
            // it has the name, the place and the attributes that the author wrote.
            var shown = (member as IFieldSymbol)?.AssociatedSymbol ?? member;
            if (!member.IsStatic || !CanChange(member, shown, engineObject) || shown.Has("ProcessWideAttribute") || type.Has("ProcessWideAttribute"))
                continue;
            found.ReportDiagnostic(Diagnostic.Create(Rule.Statics, shown.Locations[0], type.Name, shown.Name));
            // One report for a type is enough, since one reset method answers for all its statics.
            return;
        }
    }

    /// <summary>
    /// Properties fall to the last arm and are judged by their hidden fields, which are readonly if
    /// there is no setter. An event counts only if declared like a field; one with its own add and
    /// remove has no storage.
    /// </summary>
    private static bool CanChange(ISymbol member, ISymbol shown, INamedTypeSymbol engineObject) => member switch
    {
        IFieldSymbol field => !field.IsConst && (!field.IsReadOnly || BeginsEmpty(field, shown)) && !field.Type.IsEngineObject(engineObject),
        IEventSymbol => member.DeclaringSyntaxReferences.Any(part => part.GetSyntax() is VariableDeclaratorSyntax),
        _ => false,
    };

    private static bool BeginsEmpty(IFieldSymbol field, ISymbol shown)
    {
        if (!collections.Contains(field.Type.Name))
            return false;
        var value = shown.DeclaringSyntaxReferences.FirstOrDefault()?.GetSyntax() switch
        {
            VariableDeclaratorSyntax variable => variable.Initializer?.Value,
            PropertyDeclarationSyntax property => property.Initializer?.Value,
            _ => null,
        };
        // Numbers as arguments, such as a capacity, leave a collection empty: [], new() and
        // new(16) count, while new(names) or any initializer in braces does not.
        return value switch
        {
            CollectionExpressionSyntax list => list.Elements.Count == 0,
            BaseObjectCreationExpressionSyntax made => made.Initializer is null && made.ArgumentList?.Arguments.Any(a => !a.Expression.IsKind(SyntaxKind.NumericLiteralExpression)) != true,
            _ => false,
        };
    }
}
