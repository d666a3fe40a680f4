namespace Game;

/// <summary>Squads that travel in one convoy with their host.</summary>
public sealed class SquadCluster(Squad host)
{
    public readonly Squad host = host;
    public readonly HashSet<Squad> children = [];

    public void Update() { }
    public void Destroy() => host.hostCluster = null;
}
