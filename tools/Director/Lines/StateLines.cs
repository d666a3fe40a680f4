/*
 * Prints the game's state as JSON and checks single values in it. A check reads the state afresh,
 * follows a dotted path down through it, and compares what it finds, as text, with the value in
 * the script. Whatever does not fit is thrown as a ScriptException, which Script reports as the
 * failure of that line.
 */
using System.Globalization;
using System.Text.Json.Nodes;
using Game;

namespace Director.Lines;

/// <summary>Lines that print and check the state of the game.</summary>
internal static class StateLines
{
    [Directed("state")]
    private static void Print() => Console.WriteLine("STATE " + Json.Text(State.Read()));

    /// <summary>Prints where an active object of the scene is.</summary>
    [Directed("object")]
    private static void PrintObject(string name) => Console.WriteLine("OBJECT " + Json.Text(State.Of(name)));

    /// <summary>Checks a field of the state, or one of an object: <c>expect object.Rifle.position.1 &lt; 2</c>.</summary>
    [Directed("expect")]
    private static void Expect(string path, string comparison, string value)
    {
        var steps = path.Split('.');
        // "object.Rifle.position.1" asks State.Of for Rifle, then walks "position" and "1", the
        // second number of the list. Other paths are walked whole from State.Read.
        var isObject = steps is ["object", _, ..];
        var found = isObject ? State.Of(steps[1]) : State.Read();
        foreach (var step in isObject ? steps[2..] : steps)
            found = found switch
            {
                JsonObject fields when fields.TryGetPropertyValue(step, out var field) => field,
                JsonArray list when int.TryParse(step, out var index) && index >= 0 && index < list.Count => list[index],
                _ => throw new ScriptException($"the state has no {path}"),
            };
        // Text is taken without its JSON quotes, so that a script can write it plainly.
        var actual = found is JsonValue text && text.TryGetValue<string>(out var plain) ? plain : Json.Text(found);
        if (!Holds(actual, comparison, value))
            throw new ScriptException($"it is {actual}");
    }

    private static bool Holds(string actual, string comparison, string value)
    {
        // Numbers are compared as numbers, so 10 is more than 9. If either side is no number, the
        // characters decide, and "10" comes before "9".
        var order = Number(actual) is { } a && Number(value) is { } b ? a.CompareTo(b) : string.CompareOrdinal(actual, value);
        return comparison switch
        {
            "=" or "==" => order == 0,
            "!=" => order != 0,
            ">" => order > 0,
            "<" => order < 0,
            ">=" => order >= 0,
            "<=" => order <= 0,
            _ => throw new ScriptException($"{comparison} compares nothing; = != > < >= <= do"),
        };
    }

    private static double? Number(string text) => double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : null;
}
