/*
 * Turns one class of declarations into the source of a proxy class. Write reads the [Proxy] mark
 * and the extension blocks, gathers the public members, feeds them to a MemberCode and sets its
 * text into a frame. NameOf decides under which name scripts see a member, and IsLowered keeps
 * extension methods from being written twice.
 */
using System.Collections.Generic;
using System.Linq;
using System.Text;
using Microsoft.CodeAnalysis;

namespace Analyzers;

/// <summary>The C# source of one generated proxy class, made from the declarations in a class marked [Proxy].</summary>
internal sealed record ProxyCode(string Class, string Source)
{
    public static ProxyCode Write(INamedTypeSymbol declarations)
    {
        var home = declarations.Spelled();
        // The values are read by position below, so the order of the attribute's parameters must
        // not change.
        var mark = declarations.GetAttributes().First(mark => mark.AttributeClass!.Name == "ProxyAttribute").ConstructorArguments;
        var extensions = declarations.GetTypeMembers().Where(type => type.IsExtension).ToList();
        // The first extension block sets the target for the members of all blocks. Without a block
        // it is null, and the proxy is written for NoObject.
        var target = extensions.FirstOrDefault()?.ExtensionParameter?.Type;
        var class_ = declarations.Name + "_Type";

        var members = declarations.GetMembers().Concat(extensions.SelectMany(block => block.GetMembers()))
            .Where(member => !member.IsImplicitlyDeclared && member.DeclaredAccessibility == Accessibility.Public).ToList();
        var code = new MemberCode(home, target, isMaths: mark[2].Value is true);
        foreach (var property in members.OfType<IPropertySymbol>())
            code.Add(property);
        foreach (var field in members.OfType<IFieldSymbol>())
            code.Add(field);
        // Only ordinary methods count, which leaves out accessors such as get_x, already covered
        // by their property. Grouping by script name makes overloads of methods with different C#
        // names if their marks give them the same one; static and instance methods stay in
        // separate groups.
        foreach (var forms in members.OfType<IMethodSymbol>().Where(method => method.MethodKind == MethodKind.Ordinary && !IsLowered(method, members)).GroupBy(method => (method.IsStatic, NameOf(method))))
            code.Add([.. forms], forms.Key.Item2, forms.Key.IsStatic);

        // Holes have two braces here, so single ones go into the source as they are. Booleans are
        // spelled out because C# would print them as "True" and "False". The code hole calls
        // ToString, so all members must have been added by now.
        return new ProxyCode(class_, $$"""
            #nullable disable
            #pragma warning disable
            namespace Engine.Generated;

            using DynValue = global::MoonSharp.Interpreter.DynValue;
            using Script = global::MoonSharp.Interpreter.Script;

            internal sealed class {{class_}}() : global::Engine.Proxy<{{target?.Spelled() ?? "global::Engine.NoObject"}}>("{{mark[0].Value}}", {{(mark[1].Value is true ? "true" : "false")}})
            {
            {{(mark[3].Value is true ? "    protected override bool IsCallable => true;\n" : "")}}{{code}}
                public override global::Engine.ProxyMember[] Members =>
                [
            {{code.Facts}}    ];
            }

            """);
    }

    /// <summary>The name by which scripts know a member.</summary>
    public static string NameOf(ISymbol member)
    {
        // A constructor mark gives "__call", a name mark its first argument, and no mark the C#
        // name. If a member bears both, the one found first wins.
        var mark = member.GetAttributes().FirstOrDefault(mark => mark.AttributeClass?.Name is "NameAttribute" or "ConstructorAttribute");
        return mark is null ? member.Name : mark.AttributeClass!.Name == "ConstructorAttribute" ? "__call" : (string)mark.ConstructorArguments[0].Value!;
    }

    /// <summary>
    /// Whether a method only repeats a member of an extension block: the compiler shows each of those a second time, as a static method
    /// with the target before its parameters.
    /// </summary>
    private static bool IsLowered(IMethodSymbol method, List<ISymbol> members) => method.IsStatic && method.AssociatedExtensionImplementation is null && members.OfType<IMethodSymbol>()
        .Any(other => SymbolEqualityComparer.Default.Equals(other.AssociatedExtensionImplementation, method));
}
