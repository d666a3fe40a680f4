namespace Game;

/// <summary>The soldiers whom a scripted game mode can let spawn now.</summary>
public sealed class SgmSpawnActorsArgs
{
    public List<Actor> actorsToSpawn = [];
    public WTeam team;
}
