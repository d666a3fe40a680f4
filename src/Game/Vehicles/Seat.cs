namespace Game;

/// <summary>A place in a vehicle: who sits there, how well it protects him and what he can fire from it.</summary>
public sealed class Seat : Component
{
    public const int LAYER = 11;

    public enum Type { FreelookUnarmed, LockedAllowFreelookUnarmed, AlwaysLockedUnarmed, FreelookArmed }
    public enum SitAnimation { Chair, Quad, Standing, ChairRelaxed }
    public enum SoundMuffle { Auto, On, Off }

    public Type type;
    public SitAnimation animation;
    public SoundMuffle soundMuffle;
    public bool enclosed, enclosedDamagedByDirectFire, allowLean, allowUnderwater;
    /// <summary>Where its occupant gets out, seen from the seat.</summary>
    public Vector3 exitOffset;
    public MountedWeapon[] weapons = [];
    public Transform? handTargetL, handTargetR;
    public Camera? camera, thirdPersonCamera;
    public SceneObject? hud;
    public float maxOccupantBalance = 200;

    public Vehicle? vehicle;
    public Actor? occupant;
    public Weapon? activeWeapon;

    protected override void OnCreated()
    {
        vehicle = GetInParents<Vehicle>(includeInactive: true);
        Object.Layer = LAYER;
    }

    public bool IsOccupied() => occupant;
    public bool IsDriverSeat() => vehicle && vehicle.seats.Count > 0 && vehicle.seats[0] == this;
    public bool CanUsePersonalWeapons() => type == Type.FreelookArmed;
    public bool HasAnyMountedWeapons() => weapons.Length > 0;
    public bool HasActiveWeapon() => activeWeapon;
    public int ActiveWeaponSlot() => Array.FindIndex(weapons, weapon => weapon == activeWeapon);
    public bool HasHandIkTargets() => handTargetL || handTargetR;
    public bool UseMuffledSoundMix() => soundMuffle == SoundMuffle.On || soundMuffle == SoundMuffle.Auto && enclosed;

    public void SetOccupant(Actor actor)
    {
        occupant = actor;
        if (vehicle)
        {
            vehicle.OccupantEntered(this);
            MatchEvents.Raise(new VehicleBoarded(vehicle, this, actor));
        }
    }

    public void OccupantLeft()
    {
        var leaver = occupant;
        occupant = null;
        if (!vehicle || !leaver)
            return;
        vehicle.OccupantLeft(this, leaver);
        MatchEvents.Raise(new VehicleLeft(vehicle, this, leaver));
    }

    public void SwitchToDefaultCamera() { }
    public void SwitchToThirdPersonCamera() { }
}
