namespace Game;

/// <summary>Throws the <see cref="Activator"/> beside it when its name is called: fires, sirens, areas that count only from now on.</summary>
public sealed class TriggeredActivator : TriggeredComponent
{
    protected override void OnTrigger(int triggerIndex) => Get<Activator>()!.Trigger();
}
