namespace Game;

/// <summary>Puts the player's settings into effect.</summary>
public sealed partial class Options
{
    /// <summary>The draw distance of the player's cameras, in metres.</summary>
    public static float maxDrawDistance = 400;
    private static List<SceneObject> weatherObjects = [];

    /// <summary>Puts the settings into effect.</summary>
    /// <param name="startup">True for a new scene. Its weather is then looked up and its terrain simplified, which must happen only once.</param>
    public static void Apply(bool startup)
    {
        SetVolume("Effects", GetSlider(OptionSlider.Id.SfxVolume));
        SetVolume("Music", GetSlider(OptionSlider.Id.MusicVolume));
        SetVolume("MusicSting", GetSlider(OptionSlider.Id.MusicStingVolume));
        Quality.Level = GetDropdown(OptionDropdown.Id.Quality);
        Quality.Bloom = GetDropdown(OptionDropdown.Id.Bloom) > 0;
        Quality.ContactShade = GetDropdown(OptionDropdown.Id.AmbientOcclusion) > 0;
        Quality.SmoothEdges = GetDropdown(OptionDropdown.Id.AntiAliasing) > 0;
        Quality.HighRange = GetToggle(OptionToggle.Id.HDR);
        maxDrawDistance = GetDropdown(OptionDropdown.Id.DrawDistance) == 0 ? 200 : 400;
        KestinInput.AXIS_BUTTON_DEADZONE = Math.Clamp(GetSlider(OptionSlider.Id.JoystickDeadzone), 0, 0.99f);
        AiActorController.LoadParameters(GetDropdown(OptionDropdown.Id.Difficulty));
        if (startup)
            weatherObjects = Scenes.FindObjectsWithTag("Weather");
        foreach (var weather in weatherObjects)
            weather.Switch(GetToggle(OptionToggle.Id.WeatherEffects));
        KestinInput.SetJoystickBindingEnabled(GetToggle(OptionToggle.Id.AllowJoystickBinds));
        MuzzleFlashManager.UpdateIntensity();
        foreach (var eyes in Scenes.FindAll<VehicleFov>())
            eyes.Apply();
        if (startup)
            foreach (var terrain in Terrain.Active)
                Simplify(terrain);
        GameManager.OnOptionsApplied();
    }

    /// <summary>Puts the settings into effect in a new scene, once everything in it is there.</summary>
    public static void ApplyAtEndOfFrame()
    {
        GameManager.instance.Run(Wait());

        static IEnumerator<Wait> Wait()
        {
            yield return Engine.Wait.EndOfFrame;
            Apply(startup: true);
        }
    }

    /// <summary>Converts the value of a volume slider into decibels: 0 at its upper end, and −79, which is inaudible, at its lower end.</summary>
    public static float VolumeDB(float volume) => 1 - MathF.Pow(80, 1 - volume);

    private static void SetVolume(string mixer, float volume)
    {
        if (SoundMixer.Find(mixer) is { } found)
            found.Volume = VolumeDB(volume);
    }

    private static void Simplify(Terrain terrain)
    {
        terrain.PixelError = GetDropdown(OptionDropdown.Id.TerrainQuality) switch
        {
            0 => Math.Max(terrain.PixelError, 20) * 3,
            1 => Math.Max(terrain.PixelError, 10) * 2,
            _ => terrain.PixelError,
        };
        terrain.DetailDensity *= GetDropdown(OptionDropdown.Id.VegetationDensity) switch { 0 => 0, 1 => 0.1f, 2 => 0.6f, _ => 1 };
        terrain.DetailDistance *= GetDropdown(OptionDropdown.Id.VegetationDensity) == 0 ? 0
            : GetDropdown(OptionDropdown.Id.VegetationDrawDistance) switch { 0 => 0.15f, 1 => 0.5f, _ => 1 };
    }
}
