namespace Game;

/// <summary>A seat of a vehicle: who sits there, how well it protects him, which weapons he can fire, and what the player sees from it.</summary>
[ForAuthors("Vehicles and their guns")]
public sealed partial class Seat : Component
{
    public const int LAYER = 11;

    public enum Type { FreelookUnarmed, LockedAllowFreelookUnarmed, AlwaysLockedUnarmed, FreelookArmed }
    public enum SitAnimation { Chair, Quad, Standing, ChairRelaxed }
    public enum SoundMuffle { Auto, On, Off }

    /// <summary>Whether somebody in this seat can look around freely, and whether he can use his own weapons.</summary>
    public Type type;
    /// <summary>The posture of somebody who sits there.</summary>
    public SitAnimation animation;
    /// <summary>Whether sounds from outside are muffled. Auto muffles them in seats that bullets cannot reach.</summary>
    public SoundMuffle soundMuffle;
    /// <summary>
    /// Whether the seat protects from blasts and bullets. With <see cref="enclosedDamagedByDirectFire"/> as well it protects only from
    /// blasts; that setting alone does nothing.
    /// </summary>
    public bool enclosed, enclosedDamagedByDirectFire;
    /// <summary>Whether somebody in this seat can lean to the sides.</summary>
    public bool allowLean;
    /// <summary>Whether somebody stays in this seat when water reaches his chest. Seats of vehicles that swim need this.</summary>
    public bool allowUnderwater;
    /// <summary>Where somebody who gets out stands, in metres from the seat.</summary>
    public Vector3 exitOffset;
    /// <summary>The weapons that are fired from this seat.</summary>
    public MountedWeapon[] weapons = [];
    /// <summary>The places that the left and the right hand of somebody in this seat hold.</summary>
    public Transform? handTargetL, handTargetR;
    /// <summary>The greatest balance of somebody in this seat. With less he falls over sooner when he is hit.</summary>
    public float maxOccupantBalance = 200;

    public Vehicle? vehicle;
    public Actor? occupant;
    public Weapon? activeWeapon;

    protected override void OnCreated()
    {
        vehicle = GetInParents<Vehicle>(includeInactive: true);
        Object.Layer = LAYER;
        foreach (var weapon in weapons)
            weapon.seat = this;
        SetupCameras();
        if (!Get<Collider>())
            Object.Add(Door());
    }

    /// <summary>
    /// Makes the box at which the player points to get in, for seats whose template has none. It lies around the chair, or around the gun
    /// in front of a standing man.
    /// </summary>
    private BoxCollider Door() => new()
    {
        IsTrigger = true, Size = new Vector3(0.9f, 1.4f, 1),
        Center = animation == SitAnimation.Standing ? new Vector3(0, 1, 0.5f) : new Vector3(0, 0.35f, 0),
    };

    /// <summary>Makes everybody get out who sits on an object that is about to be destroyed, so that he is not destroyed with it.</summary>
    public static void EmptyAllOn(SceneObject thing)
    {
        foreach (var seat in thing.GetAllInChildren<Seat>(includeInactive: true))
            if (seat.occupant)
                seat.occupant.LeaveSeat(forcedByFallingOver: false);
    }

    public bool IsOccupied() => occupant;
    public bool IsDriverSeat() => vehicle && vehicle.seats.Count > 0 && vehicle.seats[0] == this;
    public bool CanUsePersonalWeapons() => type == Type.FreelookArmed;
    public bool HasAnyMountedWeapons() => weapons.Length > 0;
    public bool HasActiveWeapon() => activeWeapon;
    public bool HasActiveWeaponNonHorn() => activeWeapon && activeWeapon is not CarHorn;
    /// <summary>The number of the active weapon among the seat's weapons; −1 for none.</summary>
    public int ActiveWeaponSlot() => activeWeapon ? Array.FindIndex(weapons, weapon => weapon == activeWeapon) : -1;
    public bool HasHandIkTargets() => handTargetL || handTargetR;

    /// <summary>Whether the player hears sounds from outside muffled by walls.</summary>
    public bool UseMuffledSoundMix()
    {
        if (soundMuffle == SoundMuffle.Auto)
            soundMuffle = enclosed && !enclosedDamagedByDirectFire ? SoundMuffle.On : SoundMuffle.Off;
        return soundMuffle == SoundMuffle.On;
    }

    public void SetOccupant(Actor actor)
    {
        occupant = actor;
        foreach (var weapon in weapons)
            weapon.user = actor;
        if (Player is { IsAlive: true } player)
            ShowTo(player);
        if (!vehicle)
            return;
        vehicle.OccupantEntered(this);
        MatchEvents.Raise(new VehicleBoarded(vehicle, this, actor));
    }

    public void OccupantLeft()
    {
        if (!occupant)
            return;
        var leaver = occupant;
        occupant = null;
        if (activeWeapon)
            activeWeapon.Holster();
        foreach (var weapon in weapons)
            weapon.user = null;
        hud.Switch(false);
        ShowOutsideHud(false);
        if (!vehicle)
            return;
        vehicle.OccupantLeft(this, leaver);
        MatchEvents.Raise(new VehicleLeft(vehicle, this, leaver));
    }
}
