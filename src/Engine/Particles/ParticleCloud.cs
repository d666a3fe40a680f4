namespace Engine;

/// <summary>
/// The puffs of one system as a whole: they are lit by where they lie in it, so that neighbours look alike. Those that come and go hardly
/// count, and its light never jumps.
/// </summary>
internal struct ParticleCloud
{
    private Vector3 places;
    private float squares, radii, all;

    /// <summary>A puff, seen from the eye; <paramref name="life"/> is 0 at its birth and 1 at its end.</summary>
    public void Add(Vector3 place, float radius, float life)
    {
        var share = life * (1 - life) + 0.001f;
        places += place * share;
        squares += place.LengthSquared() * share;
        radii += radius * share;
        all += share;
    }

    /// <summary>Its middle in the world, and 1 / the radius of what is thick.</summary>
    public readonly Vector4 Shape(Vector3 eye)
    {
        var middle = places / all;
        var spread = MathF.Sqrt(MathF.Max(squares / all - middle.LengthSquared(), 0));
        return new Vector4(eye + middle, 1 / MathF.Max(spread * 0.9f + radii / all * 0.4f, 0.001f));
    }
}
