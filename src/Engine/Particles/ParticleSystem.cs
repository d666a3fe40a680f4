namespace Engine;

/// <summary>
/// Smoke, fire, dust, sparks: many small flat images that appear, fly and fade. Everything about them is data, so that an effect is a
/// template. Where there are two numbers, each particle gets a value between them. Particles are only for show: nothing in the game depends on
/// them.
/// </summary>
[UsedAgain]
public sealed partial class ParticleSystem : Component
{
    /// <summary>Seconds for which new particles are made; then a looping effect begins again.</summary>
    public float Duration { get; set; } = 1;
    public bool Loops { get; set; }
    public bool PlaysAtStart { get; set; } = true;
    /// <summary>Seconds before the first particle appears.</summary>
    public float Delay { get; set; }
    /// <summary>How many particles are made in a second.</summary>
    public float Rate { get; set; }
    /// <summary>How many particles are made for each metre that the object moves.</summary>
    public float RateOverDistance { get; set; }
    /// <summary>How many particles are made at the very beginning, at least and at most.</summary>
    public Vector2 Burst { get; set; }
    public int MaxCount { get; set; } = 500;

    public ParticleSource Source { get; set; } = ParticleSource.Cone;
    public float Radius { get; set; } = 0.1f;
    /// <summary>Degrees from the middle of a cone to its edge.</summary>
    public float Angle { get; set; } = 20;
    public Vector3 Box { get; set; } = Vector3.One;

    public Vector2 Lifetime { get; set; } = new(1, 1);
    public Vector2 Speed { get; set; } = new(1, 1);
    public Vector2 Size { get; set; } = new(0.5f, 0.5f);
    /// <summary>Degrees by which a particle is turned around the line of sight at its birth. <see cref="Spin"/> is in degrees a second.</summary>
    public Vector2 Rotation { get; set; } = new(0, 360);
    public Vector2 Spin { get; set; }
    public Color StartColor { get; set; } = Color.White;
    /// <summary>Each particle gets a colour between <see cref="StartColor"/> and this one.</summary>
    public Color StartColorMax { get; set; } = Color.White;

    /// <summary>Factor for the size of a particle over its life: time 0 is its birth, 1 its end.</summary>
    public Curve? SizeOverLife { get; set; }
    /// <summary>Factors for the colour of a particle over its life; without any, particles fade out over their last third.</summary>
    public ColorKey[] Colors { get; set; } = [];
    /// <summary>Share of the world's gravity that pulls the particles; below 0 they rise.</summary>
    public float Gravity { get; set; }
    /// <summary>How quickly particles lose their speed; at 1 about two thirds are gone after a second.</summary>
    public float Drag { get; set; }
    /// <summary>Share of the wind that carries the particles.</summary>
    public float Wind { get; set; }
    /// <summary>Speed, in metres a second, at which particles stray from their path.</summary>
    public float Turbulence { get; set; }
    /// <summary>Share of the object's own velocity that a particle has at its birth.</summary>
    public float InheritVelocity { get; set; }
    /// <summary>Height above the object at which particles land and bounce; unless it is set they fall without end.</summary>
    public float Floor { get; set; } = float.NegativeInfinity;
    /// <summary>Whether the particles stay with the object when it moves.</summary>
    public bool IsLocal { get; set; }

    public ParticlePicture Picture { get; set; } = ParticlePicture.Puff;
    /// <summary>How particles mix with what is behind them: 0 covers it, as smoke does; 1 only adds light, as fire does.</summary>
    public float Glow { get; set; }
    /// <summary>How brightly particles shine by themselves; below 0 they are lit by the scene.</summary>
    public float Brightness { get; set; } = -1;
    /// <summary>Seconds of flight over which a particle is stretched into a line, as for sparks. 0 leaves it as it is.</summary>
    public float Stretch { get; set; }
    /// <summary>
    /// Whether each particle is stretched over the distance that the object has moved since the one before. Together they make one trail;
    /// where the object stands still they are round.
    /// </summary>
    public bool IsTrail { get; set; }
    /// <summary>Whether the particles lie flat on water or floor, instead of turning to the camera.</summary>
    public bool IsFlat { get; set; }
    /// <summary>Distance in metres from a wall within which a particle fades.</summary>
    public float Softness { get; set; } = 0.5f;
}
