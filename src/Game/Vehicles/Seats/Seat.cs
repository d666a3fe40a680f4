namespace Game;

/// <summary>
/// A place in a vehicle: who sits there, how well it protects him, what he can fire from it, and what the player sees from it. How a soldier
/// gets in and out is the business of <see cref="Sitting"/>.
/// </summary>
[ForAuthors("Vehicles and their guns")]
public sealed partial class Seat : Component
{
    public const int LAYER = 11;

    public enum Type { FreelookUnarmed, LockedAllowFreelookUnarmed, AlwaysLockedUnarmed, FreelookArmed }
    public enum SitAnimation { Chair, Quad, Standing, ChairRelaxed }
    public enum SoundMuffle { Auto, On, Off }

    /// <summary>Whether one looks about from it, and fires one's own weapons.</summary>
    public Type type;
    /// <summary>How one sits.</summary>
    public SitAnimation animation;
    /// <summary>The world sounds dull from there.</summary>
    public SoundMuffle soundMuffle;
    /// <summary>Neither blasts nor bullets hurt who sits there; with the second only blasts do not.</summary>
    public bool enclosed, enclosedDamagedByDirectFire;
    public bool allowLean, allowUnderwater;
    /// <summary>Metres from the seat to where its occupant gets out.</summary>
    public Vector3 exitOffset;
    /// <summary>Guns that he fires.</summary>
    public MountedWeapon[] weapons = [];
    /// <summary>What his hands hold.</summary>
    public Transform? handTargetL, handTargetR;
    /// <summary>He is shaken so much that he can keep no more balance than this.</summary>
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

    /// <summary>What the player points at to get in, for templates that say nothing else: the chair, or the gun before a standing man.</summary>
    private BoxCollider Door() => new()
    {
        IsTrigger = true, Size = new Vector3(0.9f, 1.4f, 1),
        Center = animation == SitAnimation.Standing ? new Vector3(0, 1, 0.5f) : new Vector3(0, 0.35f, 0),
    };

    /// <summary>Sets everybody who sits on something on his feet before it is destroyed: he would be gone with it.</summary>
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
    /// <summary>−1 without one.</summary>
    public int ActiveWeaponSlot() => activeWeapon ? Array.FindIndex(weapons, weapon => weapon == activeWeapon) : -1;
    public bool HasHandIkTargets() => handTargetL || handTargetR;

    /// <summary>Sounds from outside reach him through walls.</summary>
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
