/*
 * Holds the descriptors that the analyzers list as supported and report with. The placeholders are
 * filled by position from the arguments of Diagnostic.Create, so a change to a message must match
 * the call in its rule.
 */
using Microsoft.CodeAnalysis;

namespace Analyzers;

/// <summary>The warnings for code that breaks one of the house rules, each with what to write instead.</summary>
internal static class Rule
{
    /// <summary>
    /// {0} is the operator or pattern found, such as "?.".
    /// </summary>
    public static readonly DiagnosticDescriptor NullTest = Make("HOUSE001", "Null tests that do not see destruction",
        "{0} does not see that an engine object was destroyed: write \"if (x)\" or \"x != null\"");

    public static readonly DiagnosticDescriptor ReferenceEquality = Make("HOUSE002", "Equality by reference where an engine object may hide",
        "This compares references and does not see that an engine object was destroyed: compare by a type below EngineObject, or write \"is null\" or ReferenceEquals if references are meant");

    /// <summary>
    /// {0} is the type and {1} its member.
    /// </summary>
    public static readonly DiagnosticDescriptor Statics = Make("HOUSE003", "Statics that the next game would inherit",
        "{0}.{1} can change: give the type a [ResetsStatics] method, or mark the member [ProcessWide] if every game may see the same");

    /// <summary>
    /// {0} is the room of the code, {1} the type it names and {2} that type's room.
    /// </summary>
    public static readonly DiagnosticDescriptor Border = Make("HOUSE004", "A border between the rooms of the game",
        "{0} may not know {1} from {2}: raise an event in MatchEvents and let {1} listen, or move what both need to the room whose subject it is");

    private static DiagnosticDescriptor Make(string id, string title, string message) =>
        new(id, title, message, "House", DiagnosticSeverity.Warning, isEnabledByDefault: true);
}
