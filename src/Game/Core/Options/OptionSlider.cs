namespace Game;

/// <summary>A setting with a range on the options screen.</summary>
public sealed partial class OptionSlider : Component
{
    public enum Id
    {
        SfxVolume, MusicVolume, Fov, MouseSensitivity, SniperSensitivity, HelicopterSensitivity, PlaneSensitivity, VehicleFov,
        MusicStingVolume, JoystickDeadzone,
    }

    public Id id;
}
