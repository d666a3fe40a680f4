namespace Game;

/// <summary>A wrench that mends vehicles, and breaks those that an enemy drives. It hits soldiers as any other tool does.</summary>
[ForAuthors("Weapons and shots")]
public class Wrench : MeleeWeapon
{
    /// <summary>Health that one stroke gives a vehicle, or takes from an enemy's.</summary>
    public float repairHealth = 50;
    public AudioClip? repairSound;

    public override bool CanRepair() => true;

    protected override void HitVehicle(Vector3 direction, RayHit hit)
    {
        try
        {
            if (hit.Collider.GetInParents<Vehicle>() is { IsAlive: true } vehicle)
                WorkOn(vehicle);
        }
        catch (Exception failure)
        {
            ModManager.HandleModException(failure);
        }
    }

    private void WorkOn(Vehicle vehicle)
    {
        if (vehicle.HasDriver() && vehicle.ownerTeam != user!.team)
        {
            vehicle.Damage(user, repairHealth);
            return;
        }
        if (vehicle.Repair(repairHealth))
            PlaySound(repairSound);
        if (UserIsPlayer())
            MatchEvents.Raise(new PlayerMendedVehicle(vehicle));
    }
}
