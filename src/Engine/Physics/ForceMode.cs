namespace Engine;

/// <summary>The unit in which a push is given, and whether it acts over the next physics step or at once.</summary>
public enum ForceMode
{
    /// <summary>An acceleration in metres per second², until the end of the next step. The body's mass makes no difference.</summary>
    Acceleration,
    /// <summary>A force in newtons, until the end of the next step.</summary>
    Force,
    /// <summary>An impulse in newton seconds, which changes the velocity at once.</summary>
    Impulse,
    /// <summary>A change of velocity in metres per second, at once. The body's mass makes no difference.</summary>
    VelocityChange,
}

/// <summary>Axes along which a body cannot move, or around which it cannot turn.</summary>
[Flags]
public enum BodyConstraints
{
    None = 0,
    FreezePositionX = 2, FreezePositionY = 4, FreezePositionZ = 8, FreezePosition = 14,
    FreezeRotationX = 16, FreezeRotationY = 32, FreezeRotationZ = 64, FreezeRotation = 112,
    FreezeAll = 126,
}
