using System.Collections.Generic;
using System.Linq;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Analyzers;

/// <summary>A field or property that templates can set, and that is copied with its object.</summary>
/// <param name="IsBornWithOne">Whether the member is initialised with a new object of its own.</param>
/// <param name="IsNeeded">Whether the member is initialised with <c>null!</c>, which means that templates must set it.</param>
/// <param name="Source">Name of the member from which copies read the value.</param>
internal readonly record struct Member(string Name, ITypeSymbol Type, bool IsShared, bool IsContentName, bool IsBornWithOne, bool IsNeeded, string Source);

/// <summary>
/// Finds the settings of a type: its public fields, and those public properties that only keep a value. A computed property may need a
/// living component behind it, so it counts only when it is marked [Setting]. Members marked [State] never count.
/// </summary>
internal static class Members
{
    public static IEnumerable<Member> Of(INamedTypeSymbol type)
    {
        foreach (var member in type.GetMembers())
        {
            if (member.IsStatic || member.DeclaredAccessibility != Accessibility.Public || member.IsImplicitlyDeclared || member.Has("StateAttribute"))
                continue;
            var isShared = member.Has("SharedRecordAttribute");
            var isContentName = member.Has("ContentNameAttribute");
            var initial = member.DeclaringSyntaxReferences.FirstOrDefault()?.GetSyntax() switch
            {
                VariableDeclaratorSyntax field => field.Initializer?.Value,
                PropertyDeclarationSyntax property => property.Initializer?.Value,
                _ => null,
            };
            var isBornWithOne = initial is BaseObjectCreationExpressionSyntax;
            var isNeeded = initial.IsKind(SyntaxKind.SuppressNullableWarningExpression);
            if (member is IFieldSymbol { IsReadOnly: false, IsConst: false } variable)
                yield return new Member(variable.Name, variable.Type, isShared, isContentName, isBornWithOne, isNeeded, variable.Name);
            else if (member is IPropertySymbol { IsIndexer: false, GetMethod.DeclaredAccessibility: Accessibility.Public, SetMethod: { IsInitOnly: false, DeclaredAccessibility: Accessibility.Public } } value
                && (member.Has("SettingAttribute") || KeepsValue(value)))
                yield return new Member(value.Name, value.Type, isShared, isContentName, isBornWithOne, isNeeded, SourceOf(value));
        }
    }

    /// <summary>The members of a type and of all its base types.</summary>
    public static IEnumerable<Member> OfWhole(INamedTypeSymbol type) =>
        type.BaseType is { SpecialType: SpecialType.None } above ? OfWhole(above).Concat(Of(type)) : Of(type);

    /// <summary>
    /// Name of the member from which copies read a property's value: the property itself, or the one that [Setting("Other")] names.
    /// </summary>
    private static string SourceOf(IPropertySymbol property) =>
        property.GetAttributes().FirstOrDefault(mark => mark.AttributeClass?.Name == "SettingAttribute")?.ConstructorArguments.FirstOrDefault().Value as string ?? property.Name;

    private static bool KeepsValue(IPropertySymbol property)
    {
        if (property.IsAbstract)
            return false;
        if (property.DeclaringSyntaxReferences.FirstOrDefault()?.GetSyntax() is not PropertyDeclarationSyntax syntax)
            return true;    // from another assembly; only records are asked there
        var getter = syntax.AccessorList?.Accessors.FirstOrDefault(a => a.IsKind(SyntaxKind.GetAccessorDeclaration));
        if (getter is null)
            return false;
        var value = getter.ExpressionBody?.Expression
            ?? (getter.Body is { Statements: { Count: 1 } statements } && statements[0] is ReturnStatementSyntax back ? back.Expression : null);
        if (getter.Body is null && getter.ExpressionBody is null)
            return true;
        return value is FieldExpressionSyntax
            || value is IdentifierNameSyntax name && property.ContainingType.GetMembers(name.Identifier.ValueText).OfType<IFieldSymbol>().Any();
    }
}
