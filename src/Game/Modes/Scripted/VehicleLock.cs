namespace Game;

/// <summary>
/// Keeps the vehicle from the <see cref="ActorSpawner"/> on the same object locked until one of this component's triggers is called.
/// </summary>
public sealed class VehicleLock : TriggeredComponent
{
    protected override void OnTrigger(int triggerIndex) => Get<ActorSpawner>()!.vehicle!.isLocked = false;
}
