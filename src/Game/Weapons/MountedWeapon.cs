namespace Game;

/// <summary>A weapon that belongs to a seat and fires along its barrel.</summary>
public class MountedWeapon : Weapon
{
    public Seat? seat;
    public float vehicleRigidbodyRecoilForce;

    public override bool IsMountedWeapon() => true;
    public override bool CanUseEyeAsMuzzle() => false;
}
