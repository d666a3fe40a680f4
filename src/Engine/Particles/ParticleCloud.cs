namespace Engine;

/// <summary>
/// The cloud that the puffs of smoke or dust of one particle system form together. Each puff is lit by where it lies in the cloud, so that
/// neighbours look alike. Puffs that have just appeared or will soon vanish hardly count, so the light never jumps.
/// </summary>
internal struct ParticleCloud
{
    private Vector3 places;
    private float squares, radii, all;

    /// <summary>
    /// Adds a puff to the cloud. Its place is given relative to the eye; its <paramref name="life"/> is 0 at its birth and 1 at its end.
    /// </summary>
    public void Add(Vector3 place, float radius, float life)
    {
        var share = life * (1 - life) + 0.001f;
        places += place * share;
        squares += place.LengthSquared() * share;
        radii += radius * share;
        all += share;
    }

    /// <summary>The middle of the cloud in the world, and 1 / the radius of its thick part.</summary>
    public readonly Vector4 Shape(Vector3 eye)
    {
        var middle = places / all;
        var spread = MathF.Sqrt(MathF.Max(squares / all - middle.LengthSquared(), 0));
        return new Vector4(eye + middle, 1 / MathF.Max(spread * 0.9f + radii / all * 0.4f, 0.001f));
    }
}
