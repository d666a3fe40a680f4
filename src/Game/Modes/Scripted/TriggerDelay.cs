namespace Game;

/// <summary>
/// Passes a trigger on after a delay: some seconds after one of this component's own triggers was called, it calls the one that <c>then</c>
/// names.
/// </summary>
public sealed class TriggerDelay : TriggeredComponent
{
    public float seconds;
    public string then = "";

    protected override void OnTrigger(int triggerIndex) => Schedule(then, () => ScriptedMode.Trigger(then), seconds);
}
