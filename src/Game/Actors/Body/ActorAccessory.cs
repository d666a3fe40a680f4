namespace Game;

/// <summary>Something worn over a soldier's body, on the same bones.</summary>
public sealed class ActorAccessory(Mesh mesh, Material[] materials)
{
    public readonly Mesh mesh = mesh;
    public readonly Material[] materials = materials;
}
