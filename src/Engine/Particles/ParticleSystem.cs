namespace Engine;

/// <summary>
/// An effect made of many small flat images that appear, fly and fade, such as smoke, fire, dust or sparks. All its settings can be written in a
/// template. For settings with two numbers, each particle gets a random value between them. Particles never affect the game itself.
/// </summary>
[UsedAgain]
public sealed partial class ParticleSystem : Component
{
    /// <summary>For how many seconds new particles are made. After that, a looping effect starts again.</summary>
    public float Duration { get; set; } = 1;
    public bool Loops { get; set; }
    public bool PlaysAtStart { get; set; } = true;
    /// <summary>How many seconds pass before the first particle appears.</summary>
    public float Delay { get; set; }
    /// <summary>How many particles are made per second.</summary>
    public float Rate { get; set; }
    /// <summary>How many particles are made for each metre that the object moves.</summary>
    public float RateOverDistance { get; set; }
    /// <summary>How many particles are made at once whenever the effect starts or repeats: the smallest and the greatest number.</summary>
    public Vector2 Burst { get; set; }
    public int MaxCount { get; set; } = 500;

    public ParticleSource Source { get; set; } = ParticleSource.Cone;
    public float Radius { get; set; } = 0.1f;
    /// <summary>The angle, in degrees, between the middle of the cone in which particles fly and its edge.</summary>
    public float Angle { get; set; } = 20;
    public Vector3 Box { get; set; } = Vector3.One;

    public Vector2 Lifetime { get; set; } = new(1, 1);
    public Vector2 Speed { get; set; } = new(1, 1);
    public Vector2 Size { get; set; } = new(0.5f, 0.5f);
    /// <summary>
    /// How many degrees a new particle is turned around the line of sight. <see cref="Spin"/> turns it further, in degrees per second.
    /// </summary>
    public Vector2 Rotation { get; set; } = new(0, 360);
    public Vector2 Spin { get; set; }
    public Color StartColor { get; set; } = Color.White;
    /// <summary>The other end of the range of colours: each particle gets a random colour between <see cref="StartColor"/> and this one.</summary>
    public Color StartColorMax { get; set; } = Color.White;

    /// <summary>
    /// A factor for the size of a particle during its life. The curve's time is 0 when the particle appears and 1 when it vanishes.
    /// </summary>
    public Curve? SizeOverLife { get; set; }
    /// <summary>Factors for the colour of a particle during its life. If there are none, particles fade out over the last third of it.</summary>
    public ColorKey[] Colors { get; set; } = [];
    /// <summary>How strongly gravity pulls the particles: 1 is normal, and below 0 they rise.</summary>
    public float Gravity { get; set; }
    /// <summary>How quickly particles lose their speed. At 1, about two thirds of it are gone after a second.</summary>
    public float Drag { get; set; }
    /// <summary>How strongly the wind carries the particles: 1 is at its full speed.</summary>
    public float Wind { get; set; }
    /// <summary>The speed, in metres per second, at which particles drift randomly from their path.</summary>
    public float Turbulence { get; set; }
    /// <summary>How much of the object's own velocity a new particle gets, from 0 to 1.</summary>
    public float InheritVelocity { get; set; }
    /// <summary>The height, relative to the object, at which particles land and bounce. If it is not set, they never land.</summary>
    public float Floor { get; set; } = float.NegativeInfinity;
    /// <summary>Whether existing particles move with the object.</summary>
    public bool IsLocal { get; set; }

    public ParticlePicture Picture { get; set; } = ParticlePicture.Puff;
    /// <summary>How particles are blended with what is behind them: at 0 they cover it, like smoke; at 1 they only add light, like fire.</summary>
    public float Glow { get; set; }
    /// <summary>How brightly particles shine by themselves. If it is below 0, they are lit by the scene instead.</summary>
    public float Brightness { get; set; } = -1;
    /// <summary>Stretches each particle into a line as long as its flight in this many seconds, as for sparks. 0 does not stretch it.</summary>
    public float Stretch { get; set; }
    /// <summary>
    /// Whether each particle is stretched back to the previous one, so that together they form an unbroken trail. While the object stands still,
    /// they are round.
    /// </summary>
    public bool IsTrail { get; set; }
    /// <summary>Whether the particles lie flat on water or on the ground, instead of facing the camera.</summary>
    public bool IsFlat { get; set; }
    /// <summary>The distance from a wall, in metres, within which particles fade, so that they show no hard edge there.</summary>
    public float Softness { get; set; } = 0.5f;
}
