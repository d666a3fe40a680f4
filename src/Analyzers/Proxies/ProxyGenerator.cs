using System.Linq;
using Microsoft.CodeAnalysis;

namespace Analyzers;

/// <summary>
/// Writes for each class marked [Proxy] what scripts need to use the type that it declares: the look-up of its members, checks of all
/// arguments, the choice among the forms of one name, and the facts for the authors' reference. So a member is declared once.
/// </summary>
[Generator]
public sealed class ProxyGenerator : IIncrementalGenerator
{
    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        var proxies = context.SyntaxProvider.ForAttributeWithMetadataName("Engine.ProxyAttribute", static (_, _) => true, static (found, _) => ProxyCode.Write((INamedTypeSymbol)found.TargetSymbol));
        context.RegisterSourceOutput(proxies, static (output, proxy) => output.AddSource(proxy.Class + ".g.cs", proxy.Source));
        context.RegisterSourceOutput(proxies.Collect(), static (output, all) =>
        {
            if (all.Length > 0)
                output.AddSource("Proxies.g.cs", $$"""
                    namespace Engine.Generated;

                    internal static class Proxies
                    {
                        public static global::Engine.Proxy[] Make() =>
                        [
                            {{string.Join(",\n        ", all.Select(proxy => $"new {proxy.Class}()"))}},
                        ];
                    }

                    """);
        });
    }
}
