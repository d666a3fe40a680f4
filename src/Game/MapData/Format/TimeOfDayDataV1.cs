/*
 * Captures the light colours, light angles and atmospheres of a TimeOfDay and writes them back to
 * another. The constructor fills the record and marks it as version 1. CopyTo applies the whole
 * record only if its version is not 0; otherwise it applies just the light colours and the night
 * colours, and turns fog off.
 */
namespace Game;

/// <summary>The sun, moon, sky and fog of a map, by day and by night.</summary>
public sealed class TimeOfDayDataV1
{
    public ColorDataV1 sunlight = new(), moonlight = new();
    public float sunlightPitch, sunlightDirection, moonlightPitch, moonlightDirection;
    public ColorDataV1 daySkyLight = new(), dayEquatorLight = new(), dayGroundLight = new(), dayFogLight = new();
    public float dayFogDensity;
    public ColorDataV1 nightSkyLight = new(), nightEquatorLight = new(), nightGroundLight = new(), nightFogLight = new();
    public float nightFogDensity;
    public int serializedVersion;

    public TimeOfDayDataV1() { }

    public TimeOfDayDataV1(TimeOfDay source)
    {
        (sunlight, sunlightPitch, sunlightDirection) = Read(source.GetSunlight());
        (moonlight, moonlightPitch, moonlightDirection) = Read(source.GetMoonlight());
        var (day, night) = (source.editorDayAtmosphere, source.nightAtmosphere);
        (daySkyLight, dayEquatorLight, dayGroundLight, dayFogLight, dayFogDensity) = (new(day.sky), new(day.equator), new(day.ground), new(day.fog), day.fogDensity);
        (nightSkyLight, nightEquatorLight, nightGroundLight, nightFogLight, nightFogDensity) = (new(night.sky), new(night.equator), new(night.ground), new(night.fog), night.fogDensity);
        // The parameterless constructor leaves this at 0, which makes CopyTo take its shorter
        // path.
        serializedVersion = 1;

        // A missing light is saved as a default colour with both angles 0. Angles.Z is not saved,
        // and CopyTo sets it to 0.
        static (ColorDataV1, float, float) Read(Light? light) =>
            light ? (new(light.Color), light.Transform.Angles.X, light.Transform.Angles.Y) : (new(), 0, 0);
    }

    public void CopyTo(TimeOfDay target)
    {
        Light? sun = target.GetSunlight(), moon = target.GetMoonlight();
        if (sun)
            sun.Color = sunlight.ToColor();
        if (moon)
            moon.Color = moonlight.ToColor();
        Set(target.nightAtmosphere, nightSkyLight, nightEquatorLight, nightGroundLight, nightFogLight, nightFogDensity);
        // Version 0 keeps the target's own day colours and light angles. The density that Set has
        // just given to the night is overwritten here, so this must come after that call.
        if (serializedVersion == 0)
        {
            target.editorDayAtmosphere.fogDensity = target.nightAtmosphere.fogDensity = 0;
            return;
        }
        Set(target.editorDayAtmosphere, daySkyLight, dayEquatorLight, dayGroundLight, dayFogLight, dayFogDensity);
        if (sun)
            sun.Transform.Angles = new(sunlightPitch, sunlightDirection, 0);
        if (moon)
            moon.Transform.Angles = new(moonlightPitch, moonlightDirection, 0);
    }

    private static void Set(TimeOfDay.Atmosphere air, ColorDataV1 sky, ColorDataV1 equator, ColorDataV1 ground, ColorDataV1 fog, float density)
    {
        (air.sky, air.equator, air.ground, air.fog) = (sky.ToColor(), equator.ToColor(), ground.ToColor(), fog.ToColor());
        // Keeps the density within 0 to 1: a stored 1.5 becomes 1, and -0.2 becomes 0.
        air.fogDensity = Math.Clamp(density, 0, 1);
    }
}
