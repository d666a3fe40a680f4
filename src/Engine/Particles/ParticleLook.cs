namespace Engine;

/// <summary>The forms that a particle can have; they lie in this order in textures/particles.png, four in a row from the upper left.</summary>
public enum ParticlePicture { Dot, Puff, Cloud, Flame, Flash, Spark, Splash, Shard, Foam, Trail }

/// <summary>Where new particles begin and fly to, in the space of the object, which looks along z; the half ball and the ring have y for their up.</summary>
public enum ParticleSource { Point, Cone, Ball, HalfBall, Ring, Box }

/// <summary>A colour at a part of a particle's life, 0 to 1.</summary>
[SharedRecord]
public sealed record ColorKey
{
    public float Time;
    public Color Color = Color.White;
}
