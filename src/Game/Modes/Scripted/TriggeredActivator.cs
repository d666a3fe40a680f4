namespace Game;

/// <summary>
/// Triggers the <see cref="Activator"/> on the same object when the game mode announces one of the trigger names set here, for instance to
/// start fires or sirens.
/// </summary>
public sealed class TriggeredActivator : TriggeredComponent
{
    protected override void OnTrigger(int triggerIndex) => Get<Activator>()!.Trigger();
}
