namespace Game;

/// <summary>A wrench that repairs vehicles, and damages those with an enemy driver. It hurts soldiers like any other melee weapon.</summary>
[ForAuthors("Weapons and shots")]
public class Wrench : MeleeWeapon
{
    /// <summary>How much health one stroke gives to a vehicle, or takes from an enemy's.</summary>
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
