namespace Game;

/// <summary>A weapon that is fired from a seat.</summary>
[Proxy("MountedWeapon")]
public static class MountedWeaponProxy
{
    extension(MountedWeapon self)
    {
        public Seat? seat { get => self.seat; set => self.seat = value; }
        /// <summary>The camera through which the gunner looks; aimCamera is the one while he aims.</summary>
        public Camera? overrideCamera { get => self.overrideCamera; set => self.overrideCamera = value; }
        public Camera? aimCamera { get => self.aimCamera; set => self.aimCamera = value; }
        public float aimChangeSpeed { get => self.aimChangeSpeed; set => self.aimChangeSpeed = value; }
        /// <summary>How hard a shot pushes the vehicle.</summary>
        public float vehicleRigidbodyRecoilForce { get => self.vehicleRigidbodyRecoilForce; set => self.vehicleRigidbodyRecoilForce = value; }
        public bool CanFire() => self.CanFire();
        public bool IsMountedWeapon() => self.IsMountedWeapon();
        public bool IsClampedTurret() => self.IsClampedTurret();
        public Vector3 GetClampedTurretRandomLookDirection() => self.GetClampedTurretRandomLookDirection();
        public void Fire(Vector3 direction, bool useMuzzleDirection) => self.Fire(direction, useMuzzleDirection);
        public void OnWeaponFire(Vector3 muzzlePosition, Vector3 fireDirection) => self.OnWeaponFire(muzzlePosition, fireDirection);
        public void Unholster() => self.Unholster();
        public void Holster() => self.Holster();
        public void Show() => self.Show();
        public void Hide() => self.Hide();
        /// <summary>
        /// Mixes the weapon's sounds for the gunner. AssignPlayerVehicleAudioMix does so for all in the vehicle, ResetAudioMix for
        /// everybody else.
        /// </summary>
        public void AssignFpVehicleAudioMix() => self.AssignFpVehicleAudioMix();
        public void AssignPlayerVehicleAudioMix() => self.AssignPlayerVehicleAudioMix();
        public void ResetAudioMix() => self.ResetAudioMix();
    }

    [Constructor] public static MountedWeapon New() => new();
}
