using System.Linq;
using System.Text;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Analyzers;

/// <summary>
/// Writes for each component type the code that sets its fields from a template and copies them, and registers it by its class name. Generated
/// code costs nothing at the start of the game, where reflection over some hundred types would cost noticeable time.
/// </summary>
[Generator]
public sealed class ComponentGenerator : IIncrementalGenerator
{
    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        var components = context.SyntaxProvider
            .CreateSyntaxProvider(
                static (node, _) => node is ClassDeclarationSyntax { BaseList: not null },
                static (found, _) => ComponentCode.Write(found))
            .Where(static code => code is not null);
        context.RegisterSourceOutput(components, static (output, code) => output.AddSource(code!.Class + ".g.cs", code.Source));

        var others = context.CompilationProvider.Select(static (compilation, _) => RegistersOfReferences(compilation));
        context.RegisterSourceOutput(components.Collect().Combine(others), static (output, all) =>
        {
            var kinds = all.Left.Where(code => code!.IsRegistered).Select(code => code!.Class).OrderBy(name => name, System.StringComparer.Ordinal).ToArray();
            var text = new StringBuilder("namespace Engine.Generated;\n\n");
            text.Append("public static class ").Append(all.Right.Own).Append("\n{\n    private static bool done;\n\n");
            text.Append("    [global::System.Runtime.CompilerServices.ModuleInitializer]\n    internal static void Start() => Register();\n\n");
            text.Append("    public static void Register()\n    {\n        if (done)\n            return;\n        done = true;\n");
            foreach (var other in all.Right.Others.Split([' '], System.StringSplitOptions.RemoveEmptyEntries))
                text.Append("        ").Append(other).Append(".Register();\n");
            foreach (var kind in kinds)
                text.Append("        global::Engine.ComponentKind.Register(").Append(kind).Append("_Kind.Title, static () => new ").Append(kind).Append("_Kind());\n");
            text.Append("    }\n}\n");
            if (all.Right.Own.Length > 0)
                output.AddSource("Registration.g.cs", text.ToString());
        });
    }

    /// <summary>
    /// The names of the classes that register components: this assembly's own, and those of the assemblies that it references. An assembly
    /// registers its components when its first code runs; whoever references it makes sure that this happens.
    /// </summary>
    private static (string Own, string Others) RegistersOfReferences(Compilation compilation)
    {
        if (compilation.GetTypeByMetadataName("Engine.Component") is null)
            return ("", "");
        var others = compilation.SourceModule.ReferencedAssemblySymbols
            .Select(assembly => RegisterName(assembly.Name))
            .Where(name => compilation.GetTypeByMetadataName("Engine.Generated." + name) is not null);
        return (RegisterName(compilation.AssemblyName ?? ""), string.Join(" ", others));
    }

    private static string RegisterName(string assembly) => "ComponentsOf_" + assembly.Replace('.', '_').Replace('-', '_');
}
