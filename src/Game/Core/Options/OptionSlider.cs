namespace Game;

/// <summary>A setting on the options screen that is a number within a range.</summary>
public sealed partial class OptionSlider : Component
{
    public enum Id
    {
        SfxVolume, MusicVolume, Fov, MouseSensitivity, SniperSensitivity, HelicopterSensitivity, PlaneSensitivity, VehicleFov,
        MusicStingVolume, JoystickDeadzone,
    }

    public Id id;
}
