using MoonSharp.Interpreter;

namespace Game;

/// <summary>A place where soldiers come to life; most can be captured.</summary>
[Proxy("SpawnPoint")]
public static class SpawnPointProxy
{
    extension(SpawnPoint self)
    {
        /// <summary>Short name of the point in the level, often Chinese. <c>tostring(point)</c> is what players read on the map.</summary>
        public string name => self.shortName;
        [Name("ToString")] public string Text() => FlagArrow.NameOf(self);
        public WTeam owner => (WTeam)self.owner;
        public WTeam defaultOwner => (WTeam)self.defaultOwner;
        /// <summary>
        /// All neighbours. neighoursIncoming are those from which this point can be attacked, neighoursOutgoing those that can be attacked
        /// from here.
        /// </summary>
        public List<SpawnPoint> neighours => self.allNeighbors;
        public List<SpawnPoint> neighoursIncoming => self.incomingNeighbors;
        public List<SpawnPoint> neighoursOutgoing => self.outgoingNeighbors;
        public List<TurretSpawner> turretSpawners => self.turretSpawners;
        public List<VehicleSpawner> vehicleSpawners => self.vehicleSpawners;
        /// <summary>A place to come to life at, another one each time.</summary>
        public Vector3 spawnPosition => self.GetSpawnPosition();
        public bool isCapturePoint => self is CapturePoint;
        public CapturePoint capturePoint => self is CapturePoint point ? point : throw new ScriptRuntimeException("not a CapturePoint");
    }
}
