/*
 * Shows scripts a seat with its occupant and weapons; cameraType alone can be written.
 */
namespace Game;

[Proxy("Seat")]
public static class SeatProxy
{
    extension(Seat self)
    {
        public Vehicle? vehicle => self.vehicle;
        public Actor? occupant => self.occupant;
        public bool isDriverSeat => self.IsDriverSeat();
        public bool isOccupied => self.IsOccupied();
        public bool isEnclosed => self.enclosed;
        public bool hasWeapons => self.HasAnyMountedWeapons();
        public bool hasActiveWeapon => self.HasActiveWeapon();
        // Null when no weapon is active or the active one is not a MountedWeapon.
        public MountedWeapon? activeWeapon => self.activeWeapon as MountedWeapon;
        public MountedWeapon[] weapons => self.weapons;
        /// <summary>How freely the soldier in this seat can look around, and whether he may use his own weapons.</summary>
        public Seat.Type cameraType
        {
            get => self.type;
            set
            {
                // Set before the call below, which gets just the seat and so finds the new type
                // there. Empty seats, dead soldiers and other controllers get no call.
                self.type = value;
                if (self.occupant is { IsAlive: true, controller: FpsActorController player })
                    player.OnSeatCameraUpdated(self);
            }
        }
    }
}
