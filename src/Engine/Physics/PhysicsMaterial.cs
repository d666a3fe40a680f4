namespace Engine;

/// <summary>The friction and the bounciness of a surface. Where two surfaces touch, the higher value of each counts.</summary>
[SharedRecord]
public sealed record PhysicsMaterial
{
    public static readonly PhysicsMaterial Default = new();

    public float Friction = 0.6f;
    public float Bounce;
}
