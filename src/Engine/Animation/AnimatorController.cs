namespace Engine;

public enum ParameterKind { Bool, Float, Int, Trigger }

/// <summary>
/// The rules by which a body moves: the game sets parameters, and these choose the current state in each layer. All animators that use a
/// controller share it. <see cref="AnimatorControllerReader"/> shows how one is written.
/// </summary>
[Asset]
public sealed class AnimatorController : ILasting
{
    internal readonly Rig Rig;
    internal readonly (string Name, ParameterKind Kind, float Start)[] Parameters;
    internal readonly ControllerLayer[] Layers;
    private readonly Dictionary<string, int> byName = [];
    private readonly Dictionary<int, string> names = [];

    internal AnimatorController(Rig rig, (string Name, ParameterKind, float)[] parameters, ControllerLayer[] layers)
    {
        (Rig, Parameters, Layers) = (rig, parameters, layers);
        for (var i = 0; i < parameters.Length; i++)
            byName[parameters[i].Name] = i;
        foreach (var name in parameters.Select(parameter => parameter.Name).Concat(layers.SelectMany(layer => layer.States).Select(state => state.Name)))
            names[Maths.HashOf(name)] = name;
    }

    public string Name { get; set; } = "";

    public Action Remember()
    {
        var name = Name;
        return () => Name = name;
    }

    public int FindParameter(string name) => byName.GetValueOrDefault(name, -1);

    public int FindLayer(string name) => Array.FindIndex(Layers, layer => layer.Name == name);

    /// <summary>The parameter or state whose name has this hash; empty if there is none.</summary>
    public string NameOf(int hash) => names.GetValueOrDefault(hash, "");
}

/// <summary>A layer of a controller: the states of the whole body or of a part of it. One of them plays at a time.</summary>
internal sealed record ControllerLayer(string Name, float Weight, float[] Mask, bool Adds, ControllerState[] States)
{
    public int Find(string state) => Array.FindIndex(States, s => s.Name == state);
}

/// <summary>A state of a layer: what the body does, and when.</summary>
/// <param name="Motion">The clips; null for a state that leaves the body to the layers below.</param>
/// <param name="When">Conditions that must all hold for the state to begin by itself; null if only scripts may begin it.</param>
/// <param name="From">States after which this one may begin; empty for all.</param>
/// <param name="Once">Whether the state plays to its end before states below it in the list get their turn.</param>
/// <param name="Steady">At 1, the layer's part of the body keeps its direction whatever hips and spine below it do; at 0 it turns with them.</param>
/// <param name="SpeedBy">Number of a parameter that multiplies the speed, or −1.</param>
internal sealed record ControllerState(string Name, Blend? Motion, Condition[]? When, string[] From, bool Once, float Fade, float Steady, float Speed,
    int SpeedBy)
{
    /// <summary>How many seconds the state takes to fade in after certain other states, by their names; after all others it takes Fade.</summary>
    public required Dictionary<string, float> Fades { get; init; }

    public float FadeFrom(ControllerState before) => Fades.GetValueOrDefault(before.Name, Fade);
}

/// <summary>A condition for a state: compares a parameter with a number.</summary>
internal readonly record struct Condition(int Parameter, char Sign, float Value, bool IsTrigger)
{
    public bool Holds(ReadOnlySpan<float> parameters)
    {
        var value = parameters[Parameter];
        return Sign switch
        {
            '>' => value > Value,
            '<' => value < Value,
            '!' => value != Value,
            _ => value == Value,
        };
    }
}
