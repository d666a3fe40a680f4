namespace Game;

/// <summary>Which weapons, vehicles and turrets each technology gives a team. Groups without a technology are there from the start.</summary>
public sealed class CampaignTeamPrefabs : Component
{
    public WeaponGroup[] weaponGroups = [];
    public VehicleGroup[] vehicleGroups = [];
    public TurretGroup[] turretGroups = [];

    [SharedRecord]
    public sealed class WeaponGroup
    {
        public string techId = "";
        public string[] weaponEntryNames = [];
    }

    [SharedRecord]
    public sealed class VehicleGroup
    {
        public string techId = "";
        public VehicleEntry[] entries = [];
    }

    [SharedRecord]
    public sealed class VehicleEntry
    {
        /// <summary>The name of the vehicle that the technology puts into the slot; empty for the usual one.</summary>
        public string vehicleName = "";
        public VehicleSpawner.VehicleSpawnType slot;
        public int priority;
    }

    [SharedRecord]
    public sealed class TurretGroup
    {
        public string techId = "";
        public TurretEntry[] entries = [];
    }

    [SharedRecord]
    public sealed class TurretEntry
    {
        /// <summary>The name of the turret that the technology puts into the slot; empty for the usual one.</summary>
        public string turretName = "";
        public TurretSpawner.TurretSpawnType slot;
        public int priority;
    }
}
