namespace Game;

/// <summary>The colours of the picture and of the sky.</summary>
public sealed class AtmosphereDataV1
{
    public int colorGradingPreset;
    public int serializedVersion;
    public SkyParameters day = new(), night = new();

    /// <summary>What the sky's material is told.</summary>
    public sealed class SkyParameters
    {
        public float exposure, thickness, sunSize;
        public ColorDataV1 tint = new(), ground = new();

        public void CopyTo(Material sky)
        {
            sky.SetFloat("_Exposure", exposure);
            sky.SetFloat("_AtmosphereThickness", thickness);
            sky.SetFloat("_SunSize", sunSize);
            sky.SetColor("_SkyTint", tint.ToColor());
            sky.SetColor("_GroundColor", ground.ToColor());
        }
    }

    public void CopyTo(LevelColorGrading grading, TimeOfDay timeOfDay)
    {
        grading.preset = serializedVersion == 0 ? LevelColorGrading.Preset.Default : (LevelColorGrading.Preset)colorGradingPreset;
        if (serializedVersion == 0)
            return;
        timeOfDay.InstantiateSkyboxes();
        day.CopyTo(timeOfDay.editorDayAtmosphere.skyboxMaterial!);
        night.CopyTo(timeOfDay.nightAtmosphere.skyboxMaterial!);
    }
}
