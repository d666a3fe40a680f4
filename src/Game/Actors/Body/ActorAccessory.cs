namespace Game;

/// <summary>Something that is worn over a soldier's body and moves with the same bones.</summary>
public sealed class ActorAccessory
{
    public Mesh mesh = null!;
    public Material[] materials = [];
}
