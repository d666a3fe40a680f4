namespace Game;

/// <summary>A damped spring that pulls an offset, such as that of the player's view, back to zero and keeps it within a box.</summary>
public sealed class Spring(float spring, float drag, float minX, float minY, float minZ, float maxX, float maxY, float maxZ, int iterations)
{
    public float spring = spring, drag = drag;
    public Vector3 position, velocity;
    public Vector3 min = new(minX, minY, minZ), max = new(maxX, maxY, maxZ);
    /// <summary>The number of steps into which each update is divided. Stiff springs need more, or their swings would grow.</summary>
    public int iterations = iterations;

    /// <summary>Makes a spring whose box extends equally far on all sides.</summary>
    /// <param name="reach">Half the width of the box on each axis.</param>
    public Spring(float spring, float drag, float reach, int iterations) : this(spring, drag, -reach, -reach, -reach, reach, reach, reach, iterations) { }

    public void AddVelocity(Vector3 delta) => velocity += delta;

    public void Update()
    {
        var dt = Clock.FrameTime / iterations;
        for (var i = 0; i < iterations; i++)
        {
            velocity -= dt * (position * spring + velocity * drag);
            position = Vector3.Clamp(position + dt * velocity, min, max);
        }
    }

    public void Reset() => position = velocity = Vector3.Zero;
}
