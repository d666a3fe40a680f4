/*
 * Carries the look of the sky and the grading preset between a level and its map file. One
 * constructor captures them from the level, and CopyTo puts them back, with SkyParameters doing
 * the work for one material each way. Both directions call InstantiateSkyboxes before they touch a
 * sky material, and that order must stay.
 */
namespace Game;

/// <summary>The colours of the sky, and the colour grading of the whole view.</summary>
public sealed class AtmosphereDataV1
{
    public int colorGradingPreset;
    /// <summary>
    /// Stays 0 when the file holds no sky, since only capturing from a level sets it to 1; CopyTo
    /// decides by it.
    /// </summary>
    public int serializedVersion;
    public SkyParameters day = new(), night = new();

    public AtmosphereDataV1() { }

    public AtmosphereDataV1(LevelColorGrading grading, TimeOfDay timeOfDay)
    {
        (colorGradingPreset, serializedVersion) = ((int)grading.preset, 1);
        timeOfDay.InstantiateSkyboxes();
        (day, night) = (new(timeOfDay.editorDayAtmosphere.skyboxMaterial!), new(timeOfDay.nightAtmosphere.skyboxMaterial!));
    }

    /// <summary>Values of the material that draws the sky.</summary>
    public sealed class SkyParameters
    {
        public float exposure, thickness, sunSize;
        public ColorDataV1 tint = new(), ground = new();

        public SkyParameters() { }

        public SkyParameters(Material sky)
        {
            (exposure, thickness, sunSize) = (sky.GetFloat("_Exposure"), sky.GetFloat("_AtmosphereThickness"), sky.GetFloat("_SunSize"));
            (tint, ground) = (new(sky.GetColor("_SkyTint")), new(sky.GetColor("_GroundColor")));
        }

        public void CopyTo(Material sky)
        {
            sky.SetFloat("_Exposure", exposure);
            sky.SetFloat("_AtmosphereThickness", thickness);
            sky.SetFloat("_SunSize", sunSize);
            // ToColor limits each channel, so a saved red of 1.5 reaches the material as 1.
            sky.SetColor("_SkyTint", tint.ToColor());
            sky.SetColor("_GroundColor", ground.ToColor());
        }
    }

    public void CopyTo(LevelColorGrading grading, TimeOfDay timeOfDay)
    {
        grading.preset = serializedVersion == 0 ? LevelColorGrading.Preset.Default : (LevelColorGrading.Preset)colorGradingPreset;
        // Without saved values day and night hold only zeros, and copying them would turn the sky
        // black.
        if (serializedVersion == 0)
            return;
        timeOfDay.InstantiateSkyboxes();
        day.CopyTo(timeOfDay.editorDayAtmosphere.skyboxMaterial!);
        night.CopyTo(timeOfDay.nightAtmosphere.skyboxMaterial!);
    }
}
