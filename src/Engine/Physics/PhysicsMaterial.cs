namespace Engine;

/// <summary>How slippery and how bouncy a surface is. Of two that touch, the higher friction and the higher bounce count.</summary>
[SharedRecord]
public sealed record PhysicsMaterial
{
    public static readonly PhysicsMaterial Default = new();

    public float Friction = 0.6f;
    public float Bounce;
}
