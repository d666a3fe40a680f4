namespace Game;

/// <summary>Calls another name of the <see cref="ScriptedMode"/> some time after its own.</summary>
public sealed class TriggerDelay : TriggeredComponent
{
    public float seconds;
    public string then = "";

    protected override void OnTrigger(int triggerIndex) => Schedule(then, () => ScriptedMode.Trigger(then), seconds);
}
