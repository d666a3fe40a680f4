namespace Game;

/// <summary>A setting on the options screen that is on or off.</summary>
public sealed partial class OptionToggle : Component
{
    public enum Id
    {
        Hitmarkers, AutoReload, ToggleAim, ToggleCrouch, BoxMen, FullScreen, WeatherEffects, HDR, ColorCorrection, AllowJoystickBinds,
        ClothPhysics, AutoLoadLastVehicleMod, KillIndicator, LimitFramerate, NeverendingBattles,
    }

    public Id id;
}
