/*
 * Tints and brightens the scene for goggles, and undoes it. Both directions start from what
 * StartGame recorded, the current atmosphere and each light's intensity, so StartGame must fill
 * these before its probe setup calls ApplyNightvision and ResetAtmosphere. Colours and lights
 * therefore do not build up over repeated calls.
 */
namespace Game;

/// <summary>Changes the light when the player looks through night-vision goggles.</summary>
public sealed partial class TimeOfDay
{
    public void ApplyNightvision()
    {
        BlendAtmosphereColor(new Color(0, 1, 0), NIGHT_VISION_AMOUNT, NIGHT_VISION_EXTRA_EXPOSURE);
        if (ReflectionProber.instance)
            ReflectionProber.instance.SwitchToNightVision();
        // Unlike the colours, this scales the present density, so a second call without
        // ResetAtmosphere between thins the fog again, to 0.64.
        RenderSettings.FogDensity *= NIGHT_VISION_FOG_DENSITY_MULTIPLIER;
        RenderSettings.AmbientMode = AmbientMode.ThreeColors;
        // A lamp of intensity 1 gets 2 * 1 + 0.2 = 2.2.
        SetLights(static intensity => NIGHT_VISION_LIGHT_MULTIPLIER * intensity + NIGHT_VISION_LIGHT_BASE);
    }

    public void ResetAtmosphere()
    {
        // Restores colours and fog density, and replaces the tinted sky with a new copy.
        SetCurrentAtmosphere(atmosphere);
        if (ReflectionProber.instance)
            ReflectionProber.instance.Reset();
        RenderSettings.AmbientMode = defaultAmbience;
        SetLights(static intensity => intensity);
    }

    /// <summary>Blends the light, the haze and the sky with a colour.</summary>
    /// <param name="amount">0 leaves the colours as they are, 1 replaces them.</param>
    /// <param name="extraExposure">How much brighter everything gets; 1 doubles the light.</param>
    public void BlendAtmosphereColor(Color target, float amount, float extraExposure)
    {
        RenderSettings.AmbientSky = Blend(atmosphere.sky);
        RenderSettings.AmbientEquator = Blend(atmosphere.equator);
        RenderSettings.AmbientGround = Blend(atmosphere.ground);
        RenderSettings.FogColor = Color.Lerp(atmosphere.fog, target, amount);
        if (atmosphere.skyboxMaterial is not { } sky || !RenderSettings.Sky.Has("_SkyTint"))
            return;
        // Only the copy in RenderSettings is written; the atmosphere's own material stays the
        // untouched source.
        RenderSettings.Sky.SetColor("_SkyTint", Color.Lerp(sky.GetColor("_SkyTint"), target, amount));
        RenderSettings.Sky.SetFloat("_Exposure", sky.GetFloat("_Exposure") + extraExposure);

        Color Blend(Color color)
        {
            var (blended, factor) = (Color.Lerp(color, target, amount), 1 + extraExposure);
            return blended * new Color(factor, factor, factor, factor);
        }
    }

    private void SetLights(Func<float, float> change)
    {
        // Lights may have been destroyed since the match began, hence the check.
        foreach (var (light, intensity) in lightIntensity)
            if (light)
                light.Intensity = change(intensity);
    }
}
