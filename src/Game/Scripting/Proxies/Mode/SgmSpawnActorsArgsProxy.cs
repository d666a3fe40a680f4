namespace Game;

/// <summary>The soldiers of one team who are about to spawn. The script of a game mode may change the list.</summary>
[Proxy("SgmSpawnActorsArgs")]
public static class SgmSpawnActorsArgsProxy
{
    extension(SgmSpawnActorsArgs self)
    {
        public List<Actor> actorsToSpawn { get => self.actorsToSpawn; set => self.actorsToSpawn = value; }
        public WTeam team { get => self.team; set => self.team = value; }
    }
}
