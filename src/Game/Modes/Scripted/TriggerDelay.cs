namespace Game;

/// <summary>
/// Passes a trigger on after a delay: when one of this component's triggers is called, it calls the trigger "then" some seconds later.
/// </summary>
public sealed class TriggerDelay : TriggeredComponent
{
    public float seconds;
    public string then = "";

    protected override void OnTrigger(int triggerIndex) => Schedule(then, () => ScriptedMode.Trigger(then), seconds);
}
