namespace Game;

/// <summary>Spins a picture as fast as a rotor.</summary>
public sealed class SplashRotor : Component
{
    /// <summary>Speed of the rotation, in degrees a second.</summary>
    public const float ROTOR_SPEED = 1000;

    protected override void OnLateFrame() => Transform.LocalAngles = new Vector3(0, 0, Clock.Time * ROTOR_SPEED);
}
