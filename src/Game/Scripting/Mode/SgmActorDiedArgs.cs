namespace Game;

/// <summary>Tells a scripted mode that somebody died.</summary>
public sealed class SgmActorDiedArgs
{
    public Actor? actor;
    public Vector3 position;
    public bool silentKill;
}
