namespace Game;

/// <summary>Locks the vehicle that the <see cref="ActorSpawner"/> on the same object brings, until its name is called.</summary>
public sealed class VehicleLock : TriggeredComponent
{
    protected override void OnTrigger(int triggerIndex) => Get<ActorSpawner>()!.vehicle!.isLocked = false;
}
