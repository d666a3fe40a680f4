namespace Engine;

/// <summary>
/// Smoke, fire, dust, sparks: many small pictures that are born, fly and fade. Everything about them is data, so that an effect is a
/// template. Where two numbers stand, each particle gets a value between them. Nothing that the game decides by depends on a particle.
/// </summary>
[UsedAgain]
public sealed partial class ParticleSystem : Component
{
    /// <summary>Seconds of emission; a looping one begins again.</summary>
    public float Duration { get; set; } = 1;
    public bool Loops { get; set; }
    public bool PlaysAtStart { get; set; } = true;
    /// <summary>Seconds before the first particle.</summary>
    public float Delay { get; set; }
    /// <summary>Particles a second.</summary>
    public float Rate { get; set; }
    /// <summary>Particles for each metre that the object moves.</summary>
    public float RateOverDistance { get; set; }
    /// <summary>Particles at the very beginning, at least and at most.</summary>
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
    /// <summary>Degrees around the line of sight at birth, and degrees a second.</summary>
    public Vector2 Rotation { get; set; } = new(0, 360);
    public Vector2 Spin { get; set; }
    public Color StartColor { get; set; } = Color.White;
    /// <summary>Other end of the range of colours at birth.</summary>
    public Color StartColorMax { get; set; } = Color.White;

    /// <summary>Factor for the size over a life from 0 to 1.</summary>
    public Curve? SizeOverLife { get; set; }
    /// <summary>Factor for the colour over a life; without keys particles fade out over their last third.</summary>
    public ColorKey[] Colors { get; set; } = [];
    /// <summary>Share of the world's gravity; negative rises.</summary>
    public float Gravity { get; set; }
    /// <summary>Part of the speed that is lost in a second.</summary>
    public float Drag { get; set; }
    /// <summary>Share of the wind that carries them.</summary>
    public float Wind { get; set; }
    /// <summary>Metres a second by which they stray.</summary>
    public float Turbulence { get; set; }
    /// <summary>Share of the object's own speed at birth.</summary>
    public float InheritVelocity { get; set; }
    /// <summary>Height above the object below which they don't fall; nothing to fall on unless set.</summary>
    public float Floor { get; set; } = float.NegativeInfinity;
    /// <summary>Stay with the object when it moves.</summary>
    public bool IsLocal { get; set; }

    public ParticlePicture Picture { get; set; } = ParticlePicture.Puff;
    /// <summary>0 covers what is behind, as smoke; 1 only adds light, as fire.</summary>
    public float Glow { get; set; }
    /// <summary>How bright it shines by itself; things below 0 are lit by the scene.</summary>
    public float Brightness { get; set; } = -1;
    /// <summary>Seconds of flight by which the picture is drawn out.</summary>
    public float Stretch { get; set; }
    /// <summary>Each is drawn out over the way that the object has come since the one before: together they are one trail, and round where it stands still.</summary>
    public bool IsTrail { get; set; }
    /// <summary>Lie on water or floor, and do not turn to the camera.</summary>
    public bool IsFlat { get; set; }
    /// <summary>Metres over which it fades into walls.</summary>
    public float Softness { get; set; } = 0.5f;
}
