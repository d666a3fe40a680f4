using System.Linq;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Analyzers;

/// <summary>Answers questions about types and members that several rules and generators ask.</summary>
internal static class Symbols
{
    private static readonly SymbolDisplayFormat spelled = SymbolDisplayFormat.FullyQualifiedFormat
        .WithMiscellaneousOptions(SymbolDisplayMiscellaneousOptions.EscapeKeywordIdentifiers | SymbolDisplayMiscellaneousOptions.UseSpecialTypes);

    public static string Spelled(this ITypeSymbol type) => type.ToDisplayString(spelled);

    public static bool IsBelow(this ITypeSymbol type, ITypeSymbol ancestor)
    {
        for (var above = type.BaseType; above is not null; above = above.BaseType)
            if (SymbolEqualityComparer.Default.Equals(above, ancestor))
                return true;
        return false;
    }

    /// <summary>
    /// The summary of a symbol, escaped for use in a string of the generated code. For a class in several parts, it is that of the part with
    /// attributes.
    /// </summary>
    public static string Summary(this ISymbol symbol)
    {
        var places = symbol.DeclaringSyntaxReferences.Select(place => place.GetSyntax()).ToList();
        var main = places.Find(place => place is ClassDeclarationSyntax { AttributeLists.Count: > 0 }) ?? places.FirstOrDefault();
        var lines = $"{main?.FirstAncestorOrSelf<MemberDeclarationSyntax>()!.GetLeadingTrivia()}"
            .Split('\n').Select(line => line.Trim()).Where(line => line.StartsWith("///")).Select(line => line.Substring(3).Trim());
        return string.Join(" ", lines).Replace("<summary>", "").Replace("</summary>", "").Replace("\\", "\\\\").Replace("\"", "\\\"").Trim();
    }

    /// <summary>Whether a type is an engine object, or a type parameter that can only stand for one.</summary>
    public static bool IsEngineObject(this ITypeSymbol? type, INamedTypeSymbol engineObject) => type switch
    {
        null => false,
        ITypeParameterSymbol parameter => parameter.ConstraintTypes.Any(bound => bound.IsEngineObject(engineObject)),
        _ => SymbolEqualityComparer.Default.Equals(type, engineObject) || type.IsBelow(engineObject),
    };

    public static bool Has(this ISymbol symbol, string attribute) => symbol.Attribute(attribute) is not null;

    public static AttributeData? Attribute(this ISymbol symbol, string name) =>
        symbol.GetAttributes().FirstOrDefault(a => a.AttributeClass is { } found && found.Name == name && found.ContainingNamespace.Name == "Engine");

    /// <summary>Whether other classes of the same assembly can name the type.</summary>
    public static bool IsReachable(this INamedTypeSymbol type)
    {
        for (var at = type; at is not null; at = at.ContainingType)
            if (at.IsFileLocal || at.DeclaredAccessibility is not (Accessibility.Public or Accessibility.Internal or Accessibility.ProtectedOrInternal))
                return false;
        return true;
    }

    public static bool IsPublic(this INamedTypeSymbol type)
    {
        for (var at = type; at is not null; at = at.ContainingType)
            if (at.DeclaredAccessibility != Accessibility.Public)
                return false;
        return true;
    }

    public static bool HasOpenConstructor(this INamedTypeSymbol type) =>
        type.InstanceConstructors.Any(c => c.Parameters.Length == 0 && c.DeclaredAccessibility is Accessibility.Public or Accessibility.Internal);
}
