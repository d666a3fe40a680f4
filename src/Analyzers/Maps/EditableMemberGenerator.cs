using System.Linq;
using System.Text;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Analyzers;

/// <summary>
/// Writes a table of what the authors of maps can set: name, order, range and access of each member of the classes that offer them
/// settings. The map editor reads these values in each frame, and map files find the members by name.
/// </summary>
[Generator]
public sealed class EditableMemberGenerator : IIncrementalGenerator
{
    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        var tables = context.SyntaxProvider
            .CreateSyntaxProvider(static (node, _) => node is ClassDeclarationSyntax { BaseList: not null }, static (found, _) => Write(found))
            .Where(static table => table is not null);
        context.RegisterSourceOutput(tables.Collect(), static (output, all) =>
        {
            if (all.Length > 0)
                output.AddSource("EditableMembers.g.cs", $$"""
                    #nullable disable
                    #pragma warning disable
                    namespace Engine.Generated;

                    internal static class EditableMembers
                    {
                        [global::System.Runtime.CompilerServices.ModuleInitializer]
                        internal static void Register()
                        {
                    {{string.Join("", all.Distinct())}}    }
                    }

                    """);
        });
    }

    /// <summary>
    /// Writes the table of one class; null for abstract and generic classes, and for those that offer the authors of maps no settings.
    /// </summary>
    private static string? Write(GeneratorSyntaxContext found)
    {
        if (found.SemanticModel.GetDeclaredSymbol(found.Node) is not INamedTypeSymbol { IsAbstract: false, IsGenericType: false } type
            || !type.AllInterfaces.Any(face => face.Name is "IPropertyContainer" or "IPropertyChangeNotify" && face.ContainingNamespace.Name == "Game") || !type.IsReachable())
            return null;
        var text = new StringBuilder($"        global::Game.EditableMember.Register(typeof({type.Spelled()}),\n        [\n");
        for (INamedTypeSymbol? at = type; at is { SpecialType: SpecialType.None }; at = at.BaseType)
            foreach (var member in at.GetMembers())
                if (TypeOf(member) is { } value && (SymbolEqualityComparer.Default.Equals(at, type) || Find(member, "ShowInMapEditorAttribute") is not null || member.Name == "Name"))
                    WriteMember(text, type.Spelled(), member, value.WithNullableAnnotation(NullableAnnotation.None).Spelled());
        return text.Append("        ]);\n").ToString();
    }

    private static void WriteMember(StringBuilder text, string type, ISymbol member, string value)
    {
        text.Append($"            new(\"{member.Name}\", typeof({value}), static target => (({type})target).@{member.Name}, static (target, value) => (({type})target).@{member.Name} = ({value})value)\n            {{\n");
        if (Find(member, "ShowInMapEditorAttribute") is { } mark)
            text.Append($"                Mark = new({string.Join(", ", mark.ConstructorArguments.Select(argument => argument.ToCSharpString()))}) {{ {string.Join(", ", mark.NamedArguments.Select(argument => $"{argument.Key} = {argument.Value.ToCSharpString()}"))} }},\n");
        if (Find(member, "RangeAttribute") is { } ends)
            text.Append($"                Range = ({string.Join(", ", ends.ConstructorArguments.Select(argument => "(float)" + argument.ToCSharpString()))}),\n");
        if (Find(member, "HideInMapEditorAttribute") is not null)
            text.Append("                IsHidden = true,\n");
        text.Append("            },\n");
    }

    /// <summary>
    /// The type of a member; null if maps cannot set it, because it is static, not public or read-only, or holds state that changes while the
    /// game runs.
    /// </summary>
    private static ITypeSymbol? TypeOf(ISymbol member) =>
        member.IsStatic || member.DeclaredAccessibility != Accessibility.Public || member.Has("StateAttribute") ? null : member switch
        {
            IFieldSymbol { IsReadOnly: false, IsConst: false } field => field.Type,
            IPropertySymbol { IsIndexer: false, GetMethod.DeclaredAccessibility: Accessibility.Public, SetMethod: { IsInitOnly: false, DeclaredAccessibility: Accessibility.Public } } property => property.Type,
            _ => null,
        };

    private static AttributeData? Find(ISymbol member, string attribute) =>
        member.GetAttributes().FirstOrDefault(mark => mark.AttributeClass is { } found && found.Name == attribute && found.ContainingNamespace.Name == "Game");
}
