using System.Buffers;

namespace Engine;

/// <summary>
/// The living particles of one system, as plain records side by side: when one dies the last takes its place. Their array is borrowed from a
/// pool, since a battle is full of flashes and puffs that fly only for a moment.
/// </summary>
internal sealed class ParticleFlight
{
    private Particle[] particles = [];

    public int Count { get; private set; }
    public Vector3 SourceVelocity { get; set; }
    /// <summary>The sphere around all particles, in the world: its centre and its radius.</summary>
    public Vector4 Sphere { get; private set; }

    public ReadOnlySpan<Particle> All => particles.AsSpan(0, Count);

    public void Clear()
    {
        (Count, SourceVelocity) = (0, default);
        if (particles.Length == 0)
            return;
        ArrayPool<Particle>.Shared.Return(particles);
        particles = [];
    }

    public void Add(ParticleSystem system, Dice dice, float life, Vector3? position, Quaternion? rotation)
    {
        if (Count == particles.Length)
            MakeRoom();
        ref var p = ref particles[Count++];
        var (from, way) = Start(system, dice);
        var place = system.Transform;
        p = new Particle
        {
            Life = life,
            Position = from,
            Velocity = way * dice.Range(system.Speed.X, system.Speed.Y),
            Size = dice.Range(system.Size.X, system.Size.Y),
            Angle = dice.Range(system.Rotation.X, system.Rotation.Y) * Maths.DegreesToRadians,
            Spin = dice.Range(system.Spin.X, system.Spin.Y) * Maths.DegreesToRadians,
            Color = Vector4.Lerp(system.StartColor.ToVector(), system.StartColorMax.ToVector(), dice.Value),
            Chance = dice.Value,
            Lies = rotation,
        };
        if (!system.IsLocal)
        {
            p.Position = place.ToWorldPoint(from);
            p.Velocity = place.ToWorldDirection(p.Velocity) + SourceVelocity * system.InheritVelocity;
        }
        p.Position = position ?? p.Position;
        if (system.IsFlat)
            p.Lies ??= Quaternion.CreateFromAxisAngle(Vector3.UnitY, p.Angle);
        Grow(system, p.Position, p.Size);
    }

    /// <summary>
    /// Spreads the newest particles along the path that their source has travelled in this frame, as if each had been born at its own
    /// moment. So they are evenly spaced at any speed and frame rate.
    /// </summary>
    /// <param name="owed">How much of the first particle was due before this frame.</param>
    /// <param name="due">How many particles came due in this frame.</param>
    public void Spread(int first, float owed, float due, Vector3 way, float seconds)
    {
        for (var i = first; i < Count; i++)
        {
            ref var p = ref particles[i];
            var since = 1 - (i - first + 1 - owed) / due;
            p.Position -= way * since;
            p.Age = seconds * since;
            p.Way = way / due;
        }
    }

    public void Advance(ParticleSystem system, float seconds)
    {
        var pull = new Vector3(0, -9.81f * system.Gravity, 0);
        var wind = RenderSettings.Wind * system.Wind;
        var slowing = MathF.Exp(-system.Drag * seconds);
        var floor = system.Floor;
        if (!system.IsLocal && float.IsFinite(floor))       // most particles have no floor, so the height of their object need not be looked up
            floor += system.Transform.Position.Y;
        Vector3 low = new(float.MaxValue), high = new(float.MinValue);
        for (var i = 0; i < Count; i++)
        {
            ref var p = ref particles[i];
            p.Age += seconds;
            if (p.Age >= p.Life)
            {
                p = particles[--Count];
                i--;
                continue;
            }
            p.Velocity = (p.Velocity - wind) * slowing + wind + pull * seconds;
            var step = p.Velocity;
            if (system.Turbulence > 0)
            {
                var t = p.Age * 1.3f + p.Chance * 40;
                step += new Vector3(MathF.Sin(t * 1.7f), MathF.Sin(t * 1.1f + 2) * 0.6f, MathF.Cos(t * 1.4f)) * system.Turbulence;
            }
            p.Position += step * seconds;
            p.Angle += p.Spin * seconds;
            if (p.Position.Y < floor)
            {
                p.Position.Y = floor;
                p.Velocity = new Vector3(p.Velocity.X * 0.6f, MathF.Abs(p.Velocity.Y) * 0.3f, p.Velocity.Z * 0.6f);
                p.Spin *= 0.5f;
            }
            low = Vector3.Min(low, p.Position);
            high = Vector3.Max(high, p.Position);
        }
        if (Count == 0)
        {
            Clear();
            return;
        }
        if (system.IsLocal)
            (low, high) = (system.Transform.ToWorldPoint(low), system.Transform.ToWorldPoint(high));
        Sphere = new Vector4((low + high) / 2, Vector3.Distance(low, high) / 2 + system.Size.Y * 3 + particles[0].Way.Length());
    }

    /// <summary>
    /// Sorts the particles for drawing, the farthest first. From one frame to the next hardly any particle changes its place in the order.
    /// </summary>
    public void Sort(Vector3 eye)
    {
        for (var i = 1; i < Count; i++)
        {
            var away = Vector3.DistanceSquared(particles[i].Position, eye);
            var place = i;
            while (place > 0 && Vector3.DistanceSquared(particles[place - 1].Position, eye) < away)
                place--;
            if (place == i)
                continue;
            var moved = particles[i];
            Array.Copy(particles, place, particles, place + 1, i - place);
            particles[place] = moved;
        }
    }

    private void MakeRoom()
    {
        var (old, larger) = (particles, ArrayPool<Particle>.Shared.Rent(Math.Max(Count * 2, 16)));
        All.CopyTo(larger);
        particles = larger;
        if (old.Length > 0)
            ArrayPool<Particle>.Shared.Return(old);
    }

    private void Grow(ParticleSystem system, Vector3 position, float size)
    {
        if (system.IsLocal)
            position = system.Transform.ToWorldPoint(position);
        var middle = new Vector3(Sphere.X, Sphere.Y, Sphere.Z);
        Sphere = Count == 1 ? new Vector4(position, size * 3) : Sphere with { W = MathF.Max(Sphere.W, Vector3.Distance(middle, position) + size * 3) };
    }

    private static (Vector3 From, Vector3 Way) Start(ParticleSystem system, Dice dice)
    {
        var around = dice.Range(0, MathF.Tau);
        var (sin, cos) = MathF.SinCos(around);
        switch (system.Source)
        {
            case ParticleSource.Point:
                return (Vector3.Zero, Vector3.UnitZ);
            case ParticleSource.Cone:
                var share = MathF.Sqrt(dice.Value);
                var (slope, straight) = MathF.SinCos(system.Angle * share * Maths.DegreesToRadians);
                return (new Vector3(cos, sin, 0) * system.Radius * share, new Vector3(cos * slope, sin * slope, straight));
            case ParticleSource.Ring:
                return (new Vector3(cos, 0, sin) * system.Radius, new Vector3(cos, 0, sin));
            case ParticleSource.Box:
                return (new Vector3(dice.Range(-0.5f, 0.5f), dice.Range(-0.5f, 0.5f), dice.Range(-0.5f, 0.5f)) * system.Box, Vector3.UnitZ);
            default:
                var way = dice.OnSphere;
                if (system.Source == ParticleSource.HalfBall)
                    way.Y = MathF.Abs(way.Y);
                return (way * system.Radius * MathF.Cbrt(dice.Value), way);
        }
    }
}

internal struct Particle
{
    public Vector3 Position, Velocity;
    /// <summary>How far the source moved between the birth of the previous particle and that of this one.</summary>
    public Vector3 Way;
    public float Age, Life, Size, Angle, Spin, Chance;
    public Vector4 Color;
    /// <summary>The rotation of a particle that does not turn to the camera; null for all others.</summary>
    public Quaternion? Lies;
}
