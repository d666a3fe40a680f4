namespace Game;

/// <summary>
/// Triggers the <see cref="Activator"/> on the same object when its name is called: for fires, sirens, or areas that count only from then on.
/// </summary>
public sealed class TriggeredActivator : TriggeredComponent
{
    protected override void OnTrigger(int triggerIndex) => Get<Activator>()!.Trigger();
}
