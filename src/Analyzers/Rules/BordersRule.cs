using System.Collections.Immutable;
using System.Linq;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;
using SyntaxKind = Microsoft.CodeAnalysis.CSharp.SyntaxKind;

namespace Analyzers;

/// <summary>
/// Reports code in the battle's folders of src/Game that refers to the folders for screens, services or anything else around a battle. A battle
/// must work whether anybody watches it or not, so it only raises events that the other folders listen to.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class BordersRule : DiagnosticAnalyzer
{
    private static readonly string[] guarded = ["Toolbox", "Modes", "Ui", "Mobile", "Ads", "League", "Campaign", "MapEditor"];

    private static bool MayKnow(string room, string other) => other switch
    {
        "Toolbox" => room == other,     // only for authors: what the game itself uses belongs elsewhere
        "Modes" => room is not "Points",
        "Ui" => room is not ("Actors" or "Ai" or "Weapons" or "Vehicles" or "Points" or "Haunted"),     // modes may name them: each brings its own HUD elements
        "Mobile" or "Ads" or "League" or "Campaign" or "MapEditor" => MayKnow(room, "Ui") && room is not ("Modes" or "World" or "Scripting" or "Secrets"),
        _ => true,
    };

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => [Rule.Border];

    public override void Initialize(AnalysisContext context)
    {
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.EnableConcurrentExecution();
        context.RegisterCompilationStartAction(static start =>
        {
            var names = start.Compilation.SyntaxTrees.Where(tree => guarded.Contains(Room(tree)))
                .SelectMany(tree => tree.GetRoot(start.CancellationToken).DescendantNodes(node => node is not MemberDeclarationSyntax or BaseNamespaceDeclarationSyntax))
                .OfType<BaseTypeDeclarationSyntax>().ToLookup(type => type.Identifier.Text, type => Room(type.SyntaxTree));
            if (names.Count > 0)
                start.RegisterSyntaxNodeAction(found => Check(found, names), SyntaxKind.IdentifierName, SyntaxKind.GenericName);
        });
    }

    private static void Check(SyntaxNodeAnalysisContext found, ILookup<string, string> names)
    {
        var name = (SimpleNameSyntax)found.Node;
        var room = Room(name.SyntaxTree);
        if (names[name.Identifier.Text].All(other => MayKnow(room, other)))
            return;
        if (found.SemanticModel.GetSymbolInfo(name, found.CancellationToken).Symbol is not INamedTypeSymbol type)
            return;
        var rooms = type.DeclaringSyntaxReferences.Select(part => Room(part.SyntaxTree)).ToList();
        if (rooms.Count > 0 && rooms.TrueForAll(other => !MayKnow(room, other)))
            found.ReportDiagnostic(Diagnostic.Create(Rule.Border, name.GetLocation(), room, type.Name, rooms[0]));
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
