/*
 * Runs the project's own Roslyn analyzers over small pieces of C# and compares the rule ids they
 * report with an expected string. Each theory builds source text from its inline data, either by
 * wrapping a snippet or by placing two classes under made-up paths, and hands it to Check with one
 * analyzer. Check compiles the text in memory, insists that it has no errors, and only then runs
 * the analyzer. An empty expected string means that the rule must stay silent, so each theory
 * tests both sides of its rule.
 */
using System.Collections.Immutable;
using Analyzers;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Engine.Tests;

public sealed class HouseRuleTests
{
    /// <summary>
    /// Probes compile against the assemblies that the test process itself runs with, which is how
    /// they can name engine types such as Component. The runtime gives their paths as one string,
    /// joined by the platform's path separator.
    /// </summary>
    private static readonly MetadataReference[] references =
        [.. ((string)AppContext.GetData("TRUSTED_PLATFORM_ASSEMBLIES")!).Split(Path.PathSeparator).Select(path => MetadataReference.CreateFromFile(path))];

    /// <summary>"a" and "b" are components, "unit" stands behind an interface, "thing" is an object, "item" a type parameter.</summary>
    [Theory]
    [InlineData("a?.Destroy();", "HOUSE001")]
    [InlineData("a = a ?? b;", "HOUSE001")]
    [InlineData("a ??= b;", "HOUSE001")]
    [InlineData("if (a is null) return;", "HOUSE001")]
    [InlineData("if (a is not null) return;", "HOUSE001")]
    [InlineData("if (a is { } c) return;", "HOUSE001")]
    [InlineData("if (a is Component c) return;", "HOUSE001")]
    [InlineData("_ = a switch { null => 1, _ => 2 };", "HOUSE001")]
    [InlineData("if (bounded is null) return;", "HOUSE001")]
    [InlineData("if (a is { IsAlive: true } c) return;", "")]
    [InlineData("if (a is Transform t) return;", "")]
    [InlineData("if (a == null || a != b || !a || bounded == null) return;", "")]
    [InlineData("if (unit == null) return;", "HOUSE002")]
    [InlineData("if (unit != a) return;", "HOUSE002")]
    [InlineData("if (thing == a) return;", "HOUSE002")]
    [InlineData("if (item == null) return;", "HOUSE002")]
    [InlineData("if (unit is null || thing is null || ReferenceEquals(thing, a)) return;", "")]
    [InlineData("if (text == null || list == null || number == 3) return;", "")]
    public void Engine_objects_are_asked_by_their_own_operators(string statement, string rule)
    {
        // With two dollar signs, single braces stay literal and only the doubled ones are filled
        // in. The constraints matter: bounded must be a Component, while item may be of any class,
        // so comparing each with null gives different results.
        var code = $$"""
            using System.Collections.Generic;
            using Engine;
            interface IUnit { }
            class Soldier : Component, IUnit { }
            static class Probe
            {
                static void Ask<T, TComponent>(Component a, Component b, IUnit unit, object thing, T item, TComponent bounded, string text, IList<int> list, int number)
                    where T : class where TComponent : Component
                {
                    {{statement}}
                }
            }
            """;
        Assert.Equal(rule, Check(code, new EngineObjectRules()));
    }

    /// <summary>
    /// An empty readonly list is reported, but one filled where it is declared passes as a table.
    /// </summary>
    [Theory]
    [InlineData("static int count;", "HOUSE003")]
    [InlineData("public static int Count { get; set; }", "HOUSE003")]
    [InlineData("static readonly List<int> all = [];", "HOUSE003")]
    [InlineData("static readonly Dictionary<int, int> all = new();", "HOUSE003")]
    [InlineData("static event System.Action Changed;", "HOUSE003")]
    [InlineData("static int count; [ResetsStatics] static void Reset() => count = 0;", "")]
    [InlineData("[ProcessWide] static int count;", "")]
    [InlineData("static readonly int[] table = [1, 2]; const int size = 3; static int Half => size / 2;", "")]
    [InlineData("static readonly List<int> table = [1, 2];", "")]
    [InlineData("static Transform instance; static SceneObject Other { get; set; }", "")]
    public void Changeable_statics_say_how_they_are_reset(string members, string rule) =>
        Assert.Equal(rule, Check($"using System.Collections.Generic; using Engine; class Probe {{ {members} }}", new StaticsRule()));

    /// <summary>
    /// Soldier calls Board, so the reference runs from room to other, and direction counts: Actors
    /// to Ui is reported, Ui to Actors is not. The code is the same in every case, so the rule can
    /// only go by the paths.
    /// </summary>
    [Theory]
    [InlineData("Actors", "Ui", "HOUSE004")]
    [InlineData("Weapons/Close", "Mobile/Panels", "HOUSE004")]
    [InlineData("Modes", "MapEditor", "HOUSE004")]
    [InlineData("Modes", "Ui", "")]         // a mode brings its own signs
    [InlineData("Points", "Modes", "HOUSE004")]
    [InlineData("Vehicles", "Toolbox/Vehicles", "HOUSE004")]     // what the game uses lies elsewhere
    [InlineData("Toolbox/Vehicles", "Toolbox/Looks", "")]
    [InlineData("Player", "Ui", "")]
    [InlineData("Ui", "Actors", "")]
    [InlineData("Actors", "Match", "")]
    public void The_battle_names_nobody_who_watches_it(string room, string other, string rule) => Assert.Equal(rule, Check(new BordersRule(),
        ($"/home/me/game/src/Game/{room}/Soldier.cs", "class Soldier { void Die() => Board.Count(); }"),
        ($"/home/me/game/src/Game/{other}/Board.cs", "static class Board { public static void Count() { } }")));

    private static string Check(string code, DiagnosticAnalyzer rule) => Check(rule, ("", code));

    private static string Check(DiagnosticAnalyzer rule, params (string Path, string Code)[] files)
    {
        var compilation = CSharpCompilation.Create("Probe", files.Select(file => CSharpSyntaxTree.ParseText(file.Code, path: file.Path)), references, new CSharpCompilationOptions(OutputKind.DynamicallyLinkedLibrary));
        // Without this, a misspelt snippet could leave the analyzer nothing to find, and a case
        // that expects silence would pass for the wrong reason. Warnings, such as for unused
        // fields, are let through.
        Assert.Empty(compilation.GetDiagnostics().Where(found => found.Severity == DiagnosticSeverity.Error));
        var found = compilation.WithAnalyzers([rule]).GetAnalyzerDiagnosticsAsync().GetAwaiter().GetResult();
        // Two reports of HOUSE002 become one "HOUSE002", and no report becomes the empty string.
        return string.Join(" ", found.Select(diagnostic => diagnostic.Id).Distinct());
    }
}
