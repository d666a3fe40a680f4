namespace Game;

/// <summary>Waits for a name of the <see cref="ScriptedMode"/>, and calls another one some time later.</summary>
public sealed class TriggerDelay : TriggeredComponent
{
    public float seconds;
    public string then = "";

    protected override void OnTrigger(int triggerIndex) => Schedule(then, () => ScriptedMode.Trigger(then), seconds);
}
