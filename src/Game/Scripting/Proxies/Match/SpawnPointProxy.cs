using MoonSharp.Interpreter;

namespace Game;

/// <summary>A place where soldiers spawn. Most of them can be captured.</summary>
[Proxy("SpawnPoint")]
public static class SpawnPointProxy
{
    extension(SpawnPoint self)
    {
        /// <summary>
        /// The short name of the point in the level, often in Chinese. <c>tostring(point)</c> returns the name that players read on the map.
        /// </summary>
        public string name => self.shortName;
        [Name("ToString")] public string Text() => FlagArrow.NameOf(self);
        public WTeam owner => (WTeam)self.owner;
        public WTeam defaultOwner => (WTeam)self.defaultOwner;
        /// <summary>
        /// All neighbouring points. neighoursIncoming has those from which this point can be attacked, neighoursOutgoing those that can be attacked
        /// from here.
        /// </summary>
        public List<SpawnPoint> neighours => self.allNeighbors;
        public List<SpawnPoint> neighoursIncoming => self.incomingNeighbors;
        public List<SpawnPoint> neighoursOutgoing => self.outgoingNeighbors;
        public List<TurretSpawner> turretSpawners => self.turretSpawners;
        public List<VehicleSpawner> vehicleSpawners => self.vehicleSpawners;
        /// <summary>A position at which a soldier can spawn. It is different each time.</summary>
        public Vector3 spawnPosition => self.GetSpawnPosition();
        public bool isCapturePoint => self is CapturePoint;
        public CapturePoint capturePoint => self is CapturePoint point ? point : throw new ScriptRuntimeException("not a CapturePoint");
    }
}
