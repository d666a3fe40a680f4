namespace Game;

/// <summary>Nobody gets into what the <see cref="ActorSpawner"/> beside it has brought before its name is called.</summary>
public sealed class VehicleLock : TriggeredComponent
{
    protected override void OnTrigger(int triggerIndex) => Get<ActorSpawner>()!.vehicle!.isLocked = false;
}
