namespace Game;

/// <summary>Tells a scripted mode who may come back to life.</summary>
[Proxy("SgmSpawnActorsArgs")]
public static class SgmSpawnActorsArgsProxy
{
    extension(SgmSpawnActorsArgs self)
    {
        public List<Actor> actorsToSpawn { get => self.actorsToSpawn; set => self.actorsToSpawn = value; }
        public WTeam team { get => self.team; set => self.team = value; }
    }
}
