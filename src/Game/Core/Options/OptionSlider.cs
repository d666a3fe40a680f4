namespace Game;

/// <summary>A setting with a range.</summary>
public sealed partial class OptionSlider : Component
{
    public enum Id
    {
        SfxVolume, MusicVolume, Fov, MouseSensitivity, SniperSensitivity, HelicopterSensitivity, PlaneSensitivity, VehicleFov,
        MusicStingVolume, JoystickDeadzone,
    }

    public Id id;
}
