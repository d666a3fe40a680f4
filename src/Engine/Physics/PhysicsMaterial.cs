namespace Engine;

/// <summary>How a surface rubs and bounces. Two that touch use the higher friction and the higher bounce.</summary>
public sealed record PhysicsMaterial(float Friction = 0.6f, float Bounce = 0)
{
    public static readonly PhysicsMaterial Default = new();
}
