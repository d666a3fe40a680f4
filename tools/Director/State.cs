using System.Reflection;
using System.Text.Json.Nodes;
using Game;

namespace Director;

/// <summary>The state of the game: what the Director itself knows, and every value that the game reports.</summary>
internal static class State
{
    private static readonly (string Field, MethodInfo Read)[] reported = [..
        from type in typeof(ReportedAttribute).Assembly.GetTypes()
        from member in type.GetMembers(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
        let mark = member.GetCustomAttribute<ReportedAttribute>()
        where mark is not null
        orderby mark.Field
        select (mark.Field, member as MethodInfo ?? ((PropertyInfo)member).GetMethod!)];

    private static int errors;

    /// <summary>Where a thing of the scene is, and how far its other shapes are mixed in; null when it is gone.</summary>
    public static JsonNode? Of(string thing) => Scenes.FindObject(thing) is not { IsAlive: true } found ? null : Json.Node(new
    {
        found.Name,
        found.Transform.Position,
        found.Transform.Angles,
        Shapes = found.Get<SkinnedRenderer>() is { IsAlive: true } body ? new[] { body.GetBlendShapeWeight(0), body.GetBlendShapeWeight(1) } : null,
    });

    public static void CountErrors() => Log.Written += (level, _) => errors += level == LogLevel.Error ? 1 : 0;

    public static JsonObject Read()
    {
        var state = new JsonObject
        {
            ["scene"] = Scenes.Active.Name,
            ["time"] = Json.Node(Clock.Time),
            ["frames"] = Clock.Frame,
        };
        foreach (var (field, read) in reported)
            state[field] = Json.Node(read.Invoke(null, BindingFlags.DoNotWrapExceptions, null, null, null));
        state["exceptions"] = Log.FailureCount;
        state["errors"] = errors;
        state["msMedian"] = Json.Node(Session.Measured.Median);
        state["msP99"] = Json.Node(Session.Measured.P99);
        state["bytesPerFrame"] = Session.Measured.BytesPerFrame;
        return state;
    }
}
