namespace Game;

/// <summary>
/// Warns a vehicle's crew: one object is shown while somebody aims a guided missile at the vehicle, another while a missile follows it.
/// </summary>
[ForAuthors("Vehicles")]
public sealed class ActivateWhenLocked : Component
{
    public SceneObject? isBeingLockedObject, isTrackedByMissileObject;
    private Vehicle? vehicle;

    protected override void OnCreated() => vehicle = GetInParents<Vehicle>(includeInactive: true);

    protected override void OnLateFrame()
    {
        if (!vehicle)
            return;
        var tracked = vehicle.IsBeingTrackedByMissile();
        isTrackedByMissileObject.Switch(tracked);
        isBeingLockedObject.Switch(!tracked && vehicle.IsBeingLocked());
    }
}
