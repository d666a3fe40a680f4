/*
 * Each lifecycle override passes a word to Note, which records it with the component's name in one
 * static list and then runs the action that In holds for that word. Tests read the record through
 * Take, which empties it as well. The list is shared by all witnesses, so it also shows the order
 * of calls between objects.
 */
namespace Engine.Tests;

/// <summary>Writes down each call that it gets, and can do something in one of them.</summary>
public class Witness : Component
{
    public static readonly List<string> Heard = [];

    [State] public Dictionary<string, Action<Witness>> In { get; } = [];

    public static string Take()
    {
        var text = string.Join(" ", Heard);
        Heard.Clear();
        return text;
    }

    public void WantFramesAndSteps(bool wants) => WantsFrames = WantsPhysicsSteps = wants;

    protected override void OnCreated() => Note("created");
    protected override void OnEnabled() => Note("enabled");
    protected override void OnStarted() => Note("started");
    protected internal override void OnFrame() => Note("frame");
    protected internal override void OnLateFrame() => Note("late");
    protected internal override void OnPhysicsStep() => Note("step");
    protected override void OnDisabled() => Note("disabled");
    protected override void OnDestroyed() => Note("destroyed");

    public void Note(string call)
    {
        // The entry goes in first, so calls that the action sets off are listed after it.
        Heard.Add($"{Name}.{call}");
        if (In.TryGetValue(call, out var act))
            act(this);
    }
}

[Order(-5)]
public sealed class EarlyWitness : Witness;

[Order(5, LateFrame = -5)]
public sealed class LateWitness : Witness;
