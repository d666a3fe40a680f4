namespace Engine;

/// <summary>
/// The cloud that all puffs of smoke or dust of one particle system form together. Each puff is lit according to its position in the cloud, so that
/// neighbours look alike. Puffs that have just appeared or will soon vanish hardly count, so that the light changes smoothly.
/// </summary>
internal struct ParticleCloud
{
    private Vector3 places;
    private float squares, radii, all;

    /// <summary>Adds a puff to the cloud. Its position is relative to the camera; its <paramref name="life"/> goes from 0 to 1.</summary>
    public void Add(Vector3 place, float radius, float life)
    {
        var share = life * (1 - life) + 0.001f;
        places += place * share;
        squares += place.LengthSquared() * share;
        radii += radius * share;
        all += share;
    }

    /// <summary>The middle of the cloud in the world (x, y, z), and 1 divided by the radius of its dense part (w).</summary>
    public readonly Vector4 Shape(Vector3 eye)
    {
        var middle = places / all;
        var spread = MathF.Sqrt(MathF.Max(squares / all - middle.LengthSquared(), 0));
        return new Vector4(eye + middle, 1 / MathF.Max(spread * 0.9f + radii / all * 0.4f, 0.001f));
    }
}
