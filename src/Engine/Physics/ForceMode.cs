namespace Engine;

/// <summary>The unit of a push, and how long it lasts.</summary>
public enum ForceMode
{
    /// <summary>Metres per second², for the length of the next step; heavy and light things react alike.</summary>
    Acceleration,
    /// <summary>Newtons, for the length of the next step.</summary>
    Force,
    /// <summary>Newton seconds, at once.</summary>
    Impulse,
    /// <summary>Metres per second, at once; heavy and light things react alike.</summary>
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
