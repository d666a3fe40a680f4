namespace Game;

/// <summary>Looks for something that a guided weapon can lock on to.</summary>
public sealed class TargetTracker : Component
{
    [State] public Vehicle? vehicleTarget;

    public void OnEquip() { }
    public bool CanFire() => true;
    public bool TargetIsLocked() => false;
    public bool HasPointTarget() => false;
}
