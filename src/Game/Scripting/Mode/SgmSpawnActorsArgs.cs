namespace Game;

/// <summary>Offers a scripted mode those who may come back to life.</summary>
public sealed class SgmSpawnActorsArgs
{
    public List<Actor> actorsToSpawn = [];
    public WTeam team;
}
