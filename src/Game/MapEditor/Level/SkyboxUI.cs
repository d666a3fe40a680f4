/*
 * Passes colours, angles and fog density between the input fields and the level's two lights and
 * two atmospheres. The helpers named Load and Apply come in pairs that convert in opposite
 * directions, so a change to one needs its counterpart in the other. LoadValues runs when the tab
 * is shown, with write-back held off by the base class; ApplyValues runs after a field changes,
 * followed by a counted change to the map.
 */
namespace Game;

/// <summary>The map editor's settings for sun and moon, ambient light and fog.</summary>
public sealed class SkyboxUI : LiveSettingsUI
{
    /// <summary>
    /// Density of the fog for one unit on the slider: a density of 0.02 is shown as 0.4, and 0.4 is
    /// stored as 0.02.
    /// </summary>
    private const float FOG_DENSITY_MULTIPLIER = 0.05f;

    public ColorPicker? sunlightColor, moonlightColor;
    public SliderWithInput? sunDirection, sunPitch, moonDirection, moonPitch;
    public ColorPicker? daySkyColor, dayEquatorColor, dayGroundColor, dayFogColor;
    public SliderWithInput? dayFogDensity;
    public ColorPicker? nightSkyColor, nightEquatorColor, nightGroundColor, nightFogColor;
    public SliderWithInput? nightFogDensity;

    private static TimeOfDay Time => MapEditorAssistant.instance!.timeOfDay!;

    protected override void OnInitialize()
    {
        base.OnInitialize();
        foreach (var direction in (ReadOnlySpan<SliderWithInput>)[sunDirection!, moonDirection!])
            direction.SetRange(0, 360);
        foreach (var pitch in (ReadOnlySpan<SliderWithInput>)[sunPitch!, moonPitch!])
            pitch.SetRange(0, 90);
    }

    protected override void LoadValues()
    {
        Load(Time.GetSunlight()!, sunlightColor!, sunDirection!, sunPitch!);
        Load(Time.GetMoonlight()!, moonlightColor!, moonDirection!, moonPitch!);
        Load(Time.editorDayAtmosphere, daySkyColor!, dayEquatorColor!, dayGroundColor!, dayFogColor!, dayFogDensity!);
        Load(Time.nightAtmosphere, nightSkyColor!, nightEquatorColor!, nightGroundColor!, nightFogColor!, nightFogDensity!);
    }

    /// <summary>
    /// One changed field writes back all of them. The time of day is applied again last, when
    /// lights and atmospheres hold the new values.
    /// </summary>
    protected override void ApplyValues()
    {
        Apply(Time.GetSunlight()!, sunlightColor!, sunDirection!, sunPitch!);
        Apply(Time.GetMoonlight()!, moonlightColor!, moonDirection!, moonPitch!);
        Apply(Time.editorDayAtmosphere, daySkyColor!, dayEquatorColor!, dayGroundColor!, dayFogColor!, dayFogDensity!);
        Apply(Time.nightAtmosphere, nightSkyColor!, nightEquatorColor!, nightGroundColor!, nightFogColor!, nightFogDensity!);
        MapEditor.instance!.ReapplyTimeOfDay();
    }

    private static void Load(Light light, ColorPicker color, SliderWithInput direction, SliderWithInput pitch)
    {
        var angles = light.Transform.Angles;
        color.SetColor(light.Color);
        // Brings a negative angle into the slider's range of 0 to 360: -90 becomes 270, 30 stays
        // 30, and 360 becomes 0.
        direction.SetValue((angles.Y + 360) % 360);
        pitch.SetValue(angles.X);
    }

    private static void Apply(Light light, ColorPicker color, SliderWithInput direction, SliderWithInput pitch)
    {
        light.Color = color.GetColor();
        // Pitch turns the light about X and direction about Y. The roll is set to 0, so a roll
        // that the light had before is lost.
        light.Transform.Rotation = Maths.FromAngles(pitch.GetValue(), direction.GetValue(), 0);
    }

    private static void Load(TimeOfDay.Atmosphere air, ColorPicker sky, ColorPicker equator, ColorPicker ground, ColorPicker fog, SliderWithInput density)
    {
        sky.SetColor(air.sky);
        equator.SetColor(air.equator);
        ground.SetColor(air.ground);
        fog.SetColor(air.fog);
        density.SetValue(air.fogDensity / FOG_DENSITY_MULTIPLIER);
    }

    private static void Apply(TimeOfDay.Atmosphere air, ColorPicker sky, ColorPicker equator, ColorPicker ground, ColorPicker fog, SliderWithInput density)
    {
        (air.sky, air.equator, air.ground, air.fog) = (sky.GetColor(), equator.GetColor(), ground.GetColor(), fog.GetColor());
        air.fogDensity = density.GetValue() * FOG_DENSITY_MULTIPLIER;
    }
}
