namespace Game;

/// <summary>Repairs its own vehicle while the soldier in its seat holds the trigger.</summary>
public sealed class AutoRepairVehicleWeapon : MountedWeapon
{
    public float repairAmount = 100;

    protected override bool SoundsInBursts => false;

    public override bool Shoot(Vector3 direction, bool useMuzzleDirection)
    {
        if (user && user.seat && user.seat.vehicle is { IsAlive: true } vehicle)
            vehicle.Repair(repairAmount);
        if (audio)
            audio.Play();
        lastFiredTimestamp = Clock.Time;
        return true;
    }
}
