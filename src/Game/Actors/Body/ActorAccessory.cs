namespace Game;

/// <summary>Something worn over a soldier's body, on the same bones.</summary>
public sealed class ActorAccessory
{
    public Mesh mesh = null!;
    public Material[] materials = [];
}
