namespace Engine;

/// <summary>How a surface rubs and bounces. Two that touch use the higher friction and the higher bounce.</summary>
[SharedRecord]
public sealed record PhysicsMaterial
{
    public static readonly PhysicsMaterial Default = new();

    public float Friction = 0.6f;
    public float Bounce;
}
