/*
 * Keeps the settings in three static stores, for dropdowns, toggles and sliders. The first read of
 * an id takes its value from Preferences and caches it; a later change is seen at once by the
 * getters, but reaches Preferences only with a save. Save writes the stores and the resolution,
 * then hands over to Apply, which passes the values on to sound, picture and input. Reset empties
 * the same static state.
 */
namespace Game;

/// <summary>The player's settings, which the whole game reads here. This works even when the options screen is not there.</summary>
public sealed partial class Options : FrontScreen
{
    /// <summary>The name under which the graphics quality is saved: 0, 1 or 2. The services that measure the machine use it, too.</summary>
    public const string QUALITY_LEVEL = "QualityLv";

    /// <summary>
    /// Each id needs an entry here: reading one without a default throws. A stored −1 for Quality
    /// fails the check and gives 0.
    /// </summary>
    public static readonly StoredOptions<OptionDropdown.Id, int> dropdowns = new(static id => id == OptionDropdown.Id.Quality ? QUALITY_LEVEL : $"d_{id}", Preferences.Get, Preferences.Set, new()
    {
        [OptionDropdown.Id.Quality] = 0,
        [OptionDropdown.Id.TerrainQuality] = 2,
        [OptionDropdown.Id.VegetationDensity] = 3,
        [OptionDropdown.Id.VegetationDrawDistance] = 2,
        [OptionDropdown.Id.Difficulty] = 1,
        [OptionDropdown.Id.BotNames] = 0,
        [OptionDropdown.Id.DrawDistance] = 1,
        [OptionDropdown.Id.Bloom] = 1,
        [OptionDropdown.Id.AmbientOcclusion] = 1,
        [OptionDropdown.Id.AntiAliasing] = 1,
        [OptionDropdown.Id.MuzzleFlashLight] = 2,
    }, static (_, choice) => choice >= 0);

    /// <summary>
    /// Preferences holds a toggle as 1 or 0, and any other stored number reads as off. Both results
    /// are valid, so the check accepts everything.
    /// </summary>
    public static readonly StoredOptions<OptionToggle.Id, bool> toggles = new(static id => $"t_{id}",
        (key, otherwise) => Preferences.Get(key, otherwise ? 1 : 0) == 1, (key, on) => Preferences.Set(key, on ? 1 : 0), new()
    {
        [OptionToggle.Id.Hitmarkers] = true,
        [OptionToggle.Id.AutoReload] = true,
        [OptionToggle.Id.ToggleAim] = false,
        [OptionToggle.Id.ToggleCrouch] = true,
        [OptionToggle.Id.BoxMen] = false,
        [OptionToggle.Id.FullScreen] = false,
        [OptionToggle.Id.WeatherEffects] = true,
        [OptionToggle.Id.HDR] = true,
        [OptionToggle.Id.ColorCorrection] = true,
        [OptionToggle.Id.AllowJoystickBinds] = false,
        [OptionToggle.Id.ClothPhysics] = true,
        [OptionToggle.Id.AutoLoadLastVehicleMod] = false,
        [OptionToggle.Id.KillIndicator] = true,
        [OptionToggle.Id.LimitFramerate] = true,
        [OptionToggle.Id.NeverendingBattles] = false,
    }, static (_, _) => true);

    /// <summary>
    /// The two fields of view must lie in 10 to 170, the other sliders in 0 to 10. A stored 5 thus
    /// becomes 90 for Fov, but stands for MouseSensitivity.
    /// </summary>
    public static readonly StoredOptions<OptionSlider.Id, float> sliders = new(static id => $"s_{id}", Preferences.Get, Preferences.Set, new()
    {
        [OptionSlider.Id.SfxVolume] = 1,
        [OptionSlider.Id.MusicVolume] = 0.8f,
        [OptionSlider.Id.Fov] = 90,
        [OptionSlider.Id.MouseSensitivity] = 0.5f,
        [OptionSlider.Id.SniperSensitivity] = 0.5f,
        [OptionSlider.Id.HelicopterSensitivity] = 0.5f,
        [OptionSlider.Id.PlaneSensitivity] = 0.5f,
        [OptionSlider.Id.VehicleFov] = 65,
        [OptionSlider.Id.MusicStingVolume] = 0.8f,
        [OptionSlider.Id.JoystickDeadzone] = 0.3f,
    }, static (id, value) => id is OptionSlider.Id.Fov or OptionSlider.Id.VehicleFov ? value is >= 10 and <= 170 : value is >= 0 and <= 10);

    public static int GetDropdown(OptionDropdown.Id id) => dropdowns[id];
    public static bool GetToggle(OptionToggle.Id id) => toggles[id];
    public static float GetSlider(OptionSlider.Id id) => sliders[id];
    /// <summary>
    /// The range is checked only when a stored value is read, not here.
    /// </summary>
    public static void SetSlider(OptionSlider.Id id, float value) => sliders[id] = value;

    /// <summary>
    /// The mouse sensitivity for the position of a slider. It is the position squared, so that low sensitivities can be set more precisely.
    /// </summary>
    public static float GetScaledMouseSensitivity(OptionSlider.Id id) => GetSlider(id) * GetSlider(id);

    /// <summary>Saves all settings and applies them.</summary>
    public static void Save()
    {
        KestinInput.SaveConfiguration();
        var inMatch = GameManager.IsIngame();
        // Must be worked out before the saves below, which clear the change marks. During a match
        // it is false, so a new resolution is stored but the window stays as it is.
        var pictureChanged = !inMatch && (toggles.HasChanged(OptionToggle.Id.FullScreen) || resolutionChanged);
        var qualityChanged = !inMatch && dropdowns.HasChanged(OptionDropdown.Id.Quality);
        // Writes every setting, changed or not, so untouched defaults become stored values too.
        dropdowns.Save();
        toggles.Save();
        sliders.Save();
        SaveResolution();
        Preferences.Save();
        if (pictureChanged)
            ApplyResolution();
        // Only the log depends on this; Apply sets the quality level in any case.
        if (qualityChanged)
            Log.Info("Applying quality change");
        // With true, terrain would be simplified again: a density factor of 0.1 would become 0.01.
        Apply(startup: false);
        if (instance)
            instance.LeaveAfterSave();
    }

    [ResetsStatics]
    private static void Reset()
    {
        // Load only empties the cache; the next read of each id goes back to Preferences.
        dropdowns.Load();
        toggles.Load();
        sliders.Load();
        resolution = null;
        resolutionChanged = false;
        maxDrawDistance = 400;
        weatherObjects = [];
    }
}
