namespace Engine;

/// <summary>The images that a particle can have. They lie in this order in textures/particles.png, four in a row from the upper left.</summary>
public enum ParticlePicture { Dot, Puff, Cloud, Flame, Flash, Spark, Splash, Shard, Foam, Trail }

/// <summary>
/// The shape from which new particles start; they fly away from its middle, or ahead. It lies in the space of their object: z is ahead, and
/// for the half ball and the ring y is up.
/// </summary>
public enum ParticleSource { Point, Cone, Ball, HalfBall, Ring, Box }

/// <summary>The colour at one moment of a particle's life, from 0 at its birth to 1 at its end.</summary>
[SharedRecord]
public sealed record ColorKey
{
    public float Time;
    public Color Color = Color.White;
}
