using System.Globalization;
using System.Xml.Linq;

namespace Engine;

/// <summary>
/// Reads controllers from XML:
/// <code>
/// &lt;animator model="models/soldier-moves.glb"&gt;
///   &lt;parameters bool="dead, moving" float="movement x, movement y" int="seated type" trigger="hurt"/&gt;
///   &lt;layer name="base"&gt;
///     &lt;state name="dead" when="dead" clip="lie" fade="0.3"/&gt;
///     &lt;state name="hurt" when="hurt, not crouched" clip="flinch" once="true"/&gt;
///     &lt;state name="stand" when=""&gt;
///       &lt;blend x="movement x" y="movement y" steps="true" clips="stand, walk-*, run-*"/&gt;
///     &lt;/state&gt;
///   &lt;/layer&gt;
///   &lt;layer name="aim" weight="1" mask="LeftShoulder, RightShoulder"&gt; … &lt;/layer&gt;
/// &lt;/animator&gt;
/// </code>
/// In each layer the first state whose conditions hold is played; what stands higher goes first. A condition is a name, "not" and a name,
/// or a name with &lt;, &gt;, = or != and a number. A state that plays "once" gives way only to states above it until it is over.
/// A state without "when" begins only when a script asks for it, one without clips leaves the body to the layers below.
/// Blends place each clip "at" one or two numbers; with "steps" these are velocities, which clips know themselves. "steady" keeps an aim
/// on its line while legs and hips move, "speedBy" names a parameter that multiplies the speed.
/// <c>&lt;animator from="animators/rifle" model="models/pistol.glb"/&gt;</c> takes over everything but what it says itself: in layers of
/// the same name its states take the places of those that are called alike.
/// </summary>
public sealed class AnimatorControllerReader
{
    private readonly List<(string Name, ParameterKind Kind, float Start)> parameters = [];
    private readonly Dictionary<string, PackedClip> packed = [];
    private readonly AnimationClip[] clips;
    private readonly Rig rig;

    private AnimatorControllerReader(XElement root, string[] paths)
    {
        var models = paths.Select(path => Content.Load<Model>(path) ?? throw new ContentException($"there is no model \"{path}\"", root)).ToArray();
        if (models.Length == 0)
            throw new ContentException("<animator> names no model", root);
        rig = new Rig(models[0]);
        clips = [.. models.SelectMany(model => model.Clips)];
    }

    public static AnimatorController Read(string file)
    {
        var root = Open(file);
        var models = List(root, "model");
        var reader = new AnimatorControllerReader(root, models);
        foreach (var attribute in root.Elements("parameters").Attributes())
            reader.Declare(attribute);
        return new AnimatorController(reader.rig, [.. reader.parameters], [.. root.Elements("layer").Select(reader.ReadLayer)])
        {
            Name = Path.GetFileNameWithoutExtension(file),
        };
    }

    /// <summary>Reads a file, together with all that it takes over from another one.</summary>
    private static XElement Open(string file, int depth = 0)
    {
        var root = TemplateReader.Open(file);
        if (root.Attribute("from") is not { } from)
            return root;
        if (depth == 16)
            throw new ContentException("controllers are built on each other without an end", from);
        var whole = Open(Content.Find<AnimatorController>(from.Value) ?? throw new ContentException($"there is no controller \"{from.Value}\"", from), depth + 1);
        whole.SetAttributeValue("model", root.Attribute("model")?.Value ?? whole.Attribute("model")?.Value);
        foreach (var element in root.Elements())
            if (element.Name != "layer" || Same(whole, element) is not { } layer)
                whole.Add(element);
            else
                foreach (var state in element.Elements("state"))
                    if (Same(layer, state) is { } old)
                        old.ReplaceWith(state);
                    else
                        layer.Add(state);
        return whole;

        static XElement? Same(XElement parent, XElement wanted) =>
            parent.Elements(wanted.Name).FirstOrDefault(other => other.Attribute("name")?.Value == wanted.Attribute("name")?.Value);
    }

    private static string[] List(XElement element, string attribute) =>
        element.Attribute(attribute)?.Value.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries) ?? [];

    private static float Number(XElement element, string attribute, float otherwise)
    {
        if (element.Attribute(attribute) is not { } given)
            return otherwise;
        return Parse(given.Value, given);
    }

    private static float Parse(string text, XObject place) =>
        float.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : throw new ContentException($"\"{text}\" is no number", place);

    /// <summary>Adds the parameters of one kind, each written as "name" or "name=start".</summary>
    private void Declare(XAttribute attribute)
    {
        if (!Enum.TryParse<ParameterKind>(attribute.Name.LocalName, ignoreCase: true, out var kind))
            throw new ContentException($"there are no parameters of the kind \"{attribute.Name}\"", attribute);
        foreach (var text in attribute.Value.Split(',', StringSplitOptions.TrimEntries))
        {
            var parts = text.Split('=', StringSplitOptions.TrimEntries);
            if (parameters.Count == 64)
                throw new ContentException("a controller has at most 64 parameters", attribute);
            parameters.Add((parts[0], kind, parts.Length > 1 ? Parse(parts[1], attribute) : 0));
        }
    }

    private ControllerLayer ReadLayer(XElement element)
    {
        var mask = List(element, "mask");
        if (Array.Find(mask, name => rig.Find(name) < 0) is { } unknown)
            throw new ContentException($"the model has no node \"{unknown}\"", element);
        return new ControllerLayer(element.Attribute("name")?.Value ?? "", Number(element, "weight", 1), rig.Mask(mask),
            (bool?)element.Attribute("adds") ?? false, [.. element.Elements("state").Select(ReadState)]);
    }

    private ControllerState ReadState(XElement element)
    {
        var speedBy = element.Attribute("speedBy") is { } by ? Parameter(by.Value, by) : -1;
        return new ControllerState(element.Attribute("name")?.Value ?? "", ReadMotion(element),
            element.Attribute("when") is null ? null : ReadConditions(element),
            List(element, "from"), (bool?)element.Attribute("once") ?? false, Number(element, "fade", 0.2f), Number(element, "steady", 0),
            Number(element, "speed", 1), speedBy)
        {
            Fades = element.Elements("fade").ToDictionary(fade => fade.Attribute("from")!.Value, fade => Number(fade, "time", 0.2f)),
        };
    }

    private Condition[] ReadConditions(XElement element) => [.. List(element, "when").Select(text =>
    {
        var place = element.Attribute("when")!;
        var sign = text.IndexOfAny(['<', '>', '=', '!']);
        if (sign > 0)
        {
            var number = text[(sign + 1)..].TrimStart('=');
            return new Condition(Parameter(text[..sign].Trim(), place), text[sign], Parse(number, place), false);
        }
        var isNot = text.StartsWith("not ", StringComparison.Ordinal);
        var index = Parameter(isNot ? text[4..].Trim() : text, place);
        return new Condition(index, isNot ? '=' : '!', 0, parameters[index].Kind == ParameterKind.Trigger && !isNot);
    })];

    private int Parameter(string name, XObject place) =>
        parameters.FindIndex(parameter => parameter.Name == name) is var index and >= 0
            ? index
            : throw new ContentException($"there is no parameter \"{name}\"", place);

    private Blend? ReadMotion(XElement state)
    {
        if (state.Attribute("clip") is { } clip)
            return new Blend(Clip(clip.Value, clip));
        if (state.Element("blend") is not { } blend)
            return null;
        var steps = (bool?)blend.Attribute("steps") ?? false;
        var x = Parameter(blend.Attribute("x")?.Value ?? throw new ContentException("<blend> names no parameter x", blend), blend);
        var y = blend.Attribute("y") is { } second ? Parameter(second.Value, second) : -1;
        var entries = new List<(PackedClip Clip, Vector2 Point)>();
        foreach (var pattern in List(blend, "clips"))
            foreach (var found in Matching(pattern, blend))
                entries.Add((found, new Vector2(found.Velocity.X, found.Velocity.Z)));
        foreach (var item in blend.Elements("clip"))
            entries.Add((Clip(item.Attribute("name")?.Value ?? "", item), Point(item)));
        if (entries.Count == 0)
            throw new ContentException("<blend> has no clips", blend);
        return new Blend([.. entries.Select(entry => entry.Clip)], [.. entries.Select(entry => entry.Point)], x, y, steps);
    }

    private static Vector2 Point(XElement item)
    {
        var numbers = (item.Attribute("at")?.Value ?? "0").Split(' ', StringSplitOptions.RemoveEmptyEntries);
        return new Vector2(Parse(numbers[0], item), numbers.Length > 1 ? Parse(numbers[1], item) : 0);
    }

    private PackedClip[] Matching(string pattern, XObject place)
    {
        if (!pattern.EndsWith('*'))
            return [Clip(pattern, place)];
        var names = clips.Select(clip => clip.Name).Where(name => name.StartsWith(pattern[..^1], StringComparison.Ordinal)).ToArray();
        return names.Length > 0 ? [.. names.Select(name => Clip(name, place))] : throw new ContentException($"no clip is called \"{pattern}\"", place);
    }

    private PackedClip Clip(string name, XObject place)
    {
        if (packed.TryGetValue(name, out var known))
            return known;
        var clip = Array.Find(clips, clip => clip.Name == name) ?? throw new ContentException($"there is no clip \"{name}\"", place);
        return packed[name] = new PackedClip(clip, rig);
    }
}
