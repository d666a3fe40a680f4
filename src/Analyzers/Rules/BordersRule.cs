using System.Collections.Generic;
using System.Collections.Immutable;
using System.Linq;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;
using SyntaxKind = Microsoft.CodeAnalysis.CSharp.SyntaxKind;

namespace Analyzers;

/// <summary>
/// The battle goes on whoever watches it: its rooms do not name the screens, the services or what is played around it. They raise events,
/// and those rooms listen. A room is a folder of src/Game.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class BordersRule : DiagnosticAnalyzer
{
    private static readonly string[] around = ["Mobile", "Ads", "Campaign", "MapEditor"];
    private static readonly string[] aroundAndScreens = ["Ui", .. around];

    private static string[] ClosedTo(string room) => room switch
    {
        "Actors" or "Ai" or "Weapons" or "Vehicles" => aroundAndScreens,
        "Modes" or "Points" => around,      // a mode brings its own signs
        _ => [],
    };

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => [Rule.Border];

    public override void Initialize(AnalysisContext context)
    {
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.EnableConcurrentExecution();
        context.RegisterCompilationStartAction(static start =>
        {
            var guarded = new HashSet<string>(start.Compilation.SyntaxTrees.Where(tree => aroundAndScreens.Contains(Room(tree)))
                .SelectMany(tree => tree.GetRoot(start.CancellationToken).DescendantNodes(node => node is not MemberDeclarationSyntax or BaseNamespaceDeclarationSyntax))
                .OfType<BaseTypeDeclarationSyntax>().Select(type => type.Identifier.Text));
            if (guarded.Count > 0)
                start.RegisterSyntaxNodeAction(found => Check(found, guarded), SyntaxKind.IdentifierName, SyntaxKind.GenericName);
        });
    }

    private static void Check(SyntaxNodeAnalysisContext found, HashSet<string> guarded)
    {
        var name = (SimpleNameSyntax)found.Node;
        if (!guarded.Contains(name.Identifier.Text) || ClosedTo(Room(name.SyntaxTree)) is not { Length: > 0 } closed)
            return;
        if (found.SemanticModel.GetSymbolInfo(name, found.CancellationToken).Symbol is not INamedTypeSymbol type)
            return;
        var rooms = type.DeclaringSyntaxReferences.Select(part => Room(part.SyntaxTree)).ToList();
        if (rooms.Count > 0 && rooms.TrueForAll(closed.Contains))
            found.ReportDiagnostic(Diagnostic.Create(Rule.Border, name.GetLocation(), Room(name.SyntaxTree), type.Name, rooms[0]));
    }

    private static string Room(SyntaxTree tree)
    {
        const string game = "/src/Game/";
        var path = tree.FilePath.Replace('\\', '/');
        var start = path.LastIndexOf(game, System.StringComparison.Ordinal) + game.Length;
        var end = start < game.Length ? -1 : path.IndexOf('/', start);
        return end < 0 ? "" : path.Substring(start, end - start);
    }
}
