using System.Linq;
using System.Text;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Analyzers;

/// <summary>The generated C# source for one component type, which sets its fields from a template and copies them.</summary>
internal sealed record ComponentCode(string Class, bool IsRegistered, string Source)
{
    public static ComponentCode? Write(GeneratorSyntaxContext found)
    {
        if (found.SemanticModel.GetDeclaredSymbol(found.Node) is not INamedTypeSymbol type
            || found.SemanticModel.Compilation.GetTypeByMetadataName("Engine.Component") is not { } component
            || type.Name == "Transform" || type.IsGenericType || !type.IsBelow(component) || !type.IsReachable()
            || !IsFirstDeclaration(type, found.Node))
            return null;

        var name = type.Spelled();
        var class_ = ClassName(type);
        var access = type.IsPublic() ? "public" : "internal";
        var code = new FieldCode(component);
        var text = new StringBuilder("#nullable disable\n#pragma warning disable\nnamespace Engine.Generated;\n\n");
        text.Append($"{access} static class {class_}_Fields\n{{\n");

        // The members of generic base classes are written into the code of this type: the types of their fields depend on the type
        // arguments.
        var members = Members.Of(type).ToList();
        var above = type.BaseType!;
        while (above.IsGenericType)
        {
            members.AddRange(Members.Of(above));
            above = above.BaseType!;
        }
        var parent = SymbolEqualityComparer.Default.Equals(above, component) ? null : $"global::Engine.Generated.{ClassName(above)}_Fields";
        code.WriteFields(text, name, members, parent);
        code.WriteRecords(text);
        text.Append("}\n");

        var isRegistered = !type.IsAbstract && type.HasOpenConstructor();
        var help = type.Attribute("ForAuthorsAttribute")?.ConstructorArguments.FirstOrDefault().Value is string group ? $"\n        public override global::Engine.ComponentHelp Help => {code.Help(type, group)};" : "";
        var missing = string.Concat(Members.OfWhole(type).Where(member => member.IsNeeded)
            .Select(member => $"\n            (({name})component).@{member.Name} is null ? \"{member.Name}\" :"));
        if (missing.Length > 0)
            missing = $"\n        public override string Missing(global::Engine.Component component) =>{missing} null;";
        if (isRegistered)
            text.Append($$"""

                internal sealed class {{class_}}_Kind : global::Engine.ComponentKind
                {
                    public const string Title = "{{Title(type)}}";
                    public override string Name => Title;
                    public override global::System.Type Type => typeof({{name}});
                    public override bool IsService => {{(IsService(type) ? "true" : "false")}};
                    public override global::Engine.Component Make() => new {{name}}();{{help}}
                    public override bool Set(global::Engine.Component target, string field, global::Engine.FieldValue value) =>
                        {{class_}}_Fields.Set(({{name}})target, field, value);
                    public override void Copy(global::Engine.Component from, global::Engine.Component to) =>
                        {{class_}}_Fields.Copy(({{name}})from, ({{name}})to);{{missing}}
                }

                """);
        return new ComponentCode(class_, isRegistered, text.ToString());
    }

    /// <summary>
    /// Whether there is only one such component in the game: the type or one of its base types keeps it in a static field named "instance" or
    /// "ins". Types marked [ForAuthors] never count as such, since authors may add components of them.
    /// </summary>
    private static bool IsService(INamedTypeSymbol type)
    {
        if (type.Has("ForAuthorsAttribute"))
            return false;
        for (var at = type; at is { SpecialType: SpecialType.None }; at = at.BaseType)
            if (at.GetMembers().Any(member => member.IsStatic && member.Name is "instance" or "ins"))
                return true;
        return false;
    }

    /// <summary>
    /// Whether this is the part of a partial class that counts: the first one with a base list. The generator is called for each part.
    /// </summary>
    private static bool IsFirstDeclaration(INamedTypeSymbol type, SyntaxNode node) =>
        type.DeclaringSyntaxReferences.Select(r => r.GetSyntax()).First(s => s is ClassDeclarationSyntax { BaseList: not null }) == node;

    private static string ClassName(INamedTypeSymbol type) => type.OriginalDefinition.ToDisplayString().Replace('.', '_');

    /// <summary>The name of a component in templates: the class name, after that of its outer class if it has one.</summary>
    private static string Title(INamedTypeSymbol type) => type.ContainingType is { } outer ? Title(outer) + "." + type.Name : type.Name;
}
